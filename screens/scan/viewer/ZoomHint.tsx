import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { createZoomHint } from '@/lib/scan/zoom-hint'
import { useStore } from '@/lib/store'
import { makeStyles } from '@/ui/make-styles'
import { useReducedMotion } from '@/ui/use-reduced-motion'

/** Tells how to see labels that are left out of a small photo. `touch` is for whatever touches the photo. */
export function useZoomHint(isPartial: boolean, mode: string, zoom: number) {
  const [hint] = useState(createZoomHint)
  useEffect(() => hint.update(isPartial, mode, zoom), [hint, isPartial, mode, zoom])
  useEffect(() => hint.hide, [hint])
  const shown = useStore(hint)
  const labels = mode === 'pinyin' ? 'pinyin' : 'meanings'
  return {
    touch: hint.touch,
    hint: shown === 'card' ? <ZoomCoach what={labels} /> : shown && <ZoomLine what={labels} />,
  }
}

function ZoomLine({ what }: { what: string }) {
  const styles = useStyles()
  return (
    <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(400)} style={styles.top}>
      <View style={styles.pill}>
        <Text style={styles.pillText}>Zoom in to see all {what}</Text>
      </View>
    </Animated.View>
  )
}

/** Two fingertips that move apart. */
function ZoomCoach({ what }: { what: string }) {
  const styles = useStyles()
  const progress = useSpreading()
  return (
    <Animated.View entering={FadeIn.duration(250)} exiting={FadeOut.duration(250)} style={styles.middle}>
      <View accessible aria-label={`Pinch to zoom in to see all ${what}`} style={styles.card}>
        <View style={styles.stage}>
          <Fingertip progress={progress} side={1} />
          <Fingertip progress={progress} side={-1} />
        </View>
        <Text style={styles.title}>Pinch to zoom in</Text>
        <Text style={styles.text}>to see all {what}</Text>
      </View>
    </Animated.View>
  )
}

const STILL = 0.8

/** From 0 to 1, over and over. */
function useSpreading(): SharedValue<number> {
  const isStill = useReducedMotion()
  const progress = useSharedValue(isStill ? STILL : 0)
  useEffect(() => {
    if (isStill) return
    const spread = withTiming(1, { duration: 1100, easing: Easing.inOut(Easing.cubic) })
    const again = withDelay(350, withTiming(0, { duration: 0 }))
    progress.set(withRepeat(withSequence(withDelay(250, spread), again), -1))
    return () => cancelAnimation(progress)
  }, [isStill, progress])
  return progress
}

const TIP = 22
const STAGE = { width: 84, height: 64 }
const [NEAR, FAR] = [7, 26]

function Fingertip({ progress, side }: { progress: SharedValue<number>; side: 1 | -1 }) {
  const styles = useStyles()
  const moving = useAnimatedStyle(() => {
    const at = progress.value
    const distance = side * (NEAR + (FAR - NEAR) * at)
    return {
      opacity: Math.min(1, at / 0.08, (1 - at) / 0.15),
      transform: [{ translateX: distance * 0.8 }, { translateY: -distance * 0.6 }],
    }
  })
  return <Animated.View style={[styles.tip, moving]} />
}

const useStyles = makeStyles(({ photoUi }) => {
  const shadow = photoUi.shadow ? { boxShadow: photoUi.shadow } : {}
  return {
    top: { position: 'absolute', top: 10, left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
    pill: {
      paddingVertical: 6,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 14,
      borderColor: photoUi.buttonBorder,
      backgroundColor: photoUi.button,
      ...shadow,
    },
    pillText: { fontSize: 12, color: photoUi.captionText },
    middle: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'none',
    },
    card: {
      alignItems: 'center',
      paddingTop: 14,
      paddingBottom: 16,
      paddingHorizontal: 22,
      borderWidth: 1,
      borderRadius: 18,
      borderColor: photoUi.buttonBorder,
      backgroundColor: photoUi.toast,
      ...shadow,
    },
    stage: { ...STAGE, marginBottom: 6 },
    tip: {
      position: 'absolute',
      left: (STAGE.width - TIP) / 2,
      top: (STAGE.height - TIP) / 2,
      width: TIP,
      height: TIP,
      borderWidth: 2,
      borderRadius: TIP / 2,
      borderColor: photoUi.coachTip,
      backgroundColor: photoUi.coachTipFill,
    },
    title: { fontSize: 16, fontWeight: '700', color: photoUi.toastText },
    text: { marginTop: 2, fontSize: 13, color: photoUi.captionText },
  }
})
