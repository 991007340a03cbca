import { useEffect, type ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { Inert } from '@/platform/inert'
import { makeStyles } from '@/ui/make-styles'
import { SHEET_PADDING } from '../BottomSheetModal'
import { dragDismisses, PANEL_ROW } from './geometry'
import { PANEL_MOTION } from './motion'

const GRAB = 20
const BORDER = 1
const COVERED_SCALE = 0.95
/** A panel that is pulled up follows the finger so much. */
const RUBBER = 0.2

type Props = {
  /** How far it has come: 0 below the sheet, 1 in place. */
  progress: SharedValue<number>
  /** The same of the panel that covers it. */
  above: SharedValue<number> | undefined
  /** How far below the row it begins, and how much of it lies below the sheet's edge therefore. */
  shift: number
  overhang: number
  /** From its place to below the sheet. */
  travel: number
  measured: boolean
  /** In place or on its way there. */
  open: boolean
  onTop: boolean
  scrolls: boolean
  bodyDrags: boolean
  bottomPadding: number
  onHeight: (height: number) => void
  /** Its lip was tapped. */
  onBackHere: () => void
  onDismiss: () => void
  children: ReactNode
}

/** One panel in a sheet, with the ways to leave it. */
export function PanelFrame({ progress, above, shift, travel, open, onTop, scrolls, ...props }: Props) {
  const styles = useStyles()
  const place = useSharedValue(shift)

  useEffect(() => {
    if (open) place.set(withTiming(shift, PANEL_MOTION))
  }, [place, shift, open])

  // Also after a drag that came to nothing
  useEffect(() => {
    if (props.measured) progress.set(withTiming(open ? 1 : 0, PANEL_MOTION))
  }, [progress, open, onTop, props.measured])

  const drop = (distance: number, velocity: number) => {
    if (dragDismisses(distance, velocity, travel)) props.onDismiss()
    else progress.set(withTiming(open ? 1 : 0, PANEL_MOTION))
  }
  const drag = (enabled: boolean) =>
    Gesture.Pan()
      .enabled(onTop && enabled)
      .activeOffsetY(8)
      .failOffsetX([-12, 12])
      .onUpdate(({ translationY }) => {
        progress.set(1 - (translationY > 0 ? translationY : translationY * RUBBER) / travel)
      })
      .onEnd(({ translationY, velocityY }, completed) => {
        scheduleOnRN(drop, completed ? translationY : 0, completed ? velocityY : 0)
      })

  const cover = () => {
    'worklet'
    return Math.min(Math.max(above?.get() ?? 0, 0), 1)
  }
  const moving = useAnimatedStyle(() => ({
    transform: [
      { translateY: place.get() + (1 - progress.get()) * travel },
      { scale: 1 - (1 - COVERED_SCALE) * cover() },
    ],
  }))
  const dimmed = useAnimatedStyle(() => ({ opacity: 0.45 * cover() }))
  return (
    <GestureDetector gesture={drag(props.bodyDrags)} touchAction="pan-x">
      <Animated.View style={[styles.panel, !props.measured && styles.unseen, moving]}>
        <Inert on={!onTop} style={styles.fill}>
          <GestureDetector gesture={drag(!props.bodyDrags)}>
            <View style={styles.grabZone}>
              <View style={styles.bar} />
            </View>
          </GestureDetector>
          <ScrollView
            scrollEnabled={scrolls}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={scrolls && { paddingBottom: props.overhang }}
          >
            <View
              onLayout={({ nativeEvent }) => props.onHeight(nativeEvent.layout.height + GRAB + BORDER)}
              style={[styles.content, { paddingBottom: props.bottomPadding }]}
            >
              {props.children}
            </View>
          </ScrollView>
        </Inert>
        <Animated.View style={[StyleSheet.absoluteFill, styles.dim, dimmed]} pointerEvents="none" />
        {above && (
          <Pressable aria-hidden tabIndex={-1} onPress={props.onBackHere} style={StyleSheet.absoluteFill} />
        )}
      </Animated.View>
    </GestureDetector>
  )
}

const useStyles = makeStyles((palette) => ({
  panel: {
    position: 'absolute',
    top: PANEL_ROW,
    left: 0,
    right: 0,
    bottom: 0,
    borderTopWidth: BORDER,
    borderTopLeftRadius: 18,
    borderTopRightRadius: 18,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    boxShadow: `0px -10px 28px 0px ${palette.sheetShadow}`,
    transformOrigin: 'top',
  },
  unseen: { opacity: 0.01 },
  fill: { flex: 1 },
  grabZone: { alignItems: 'center', justifyContent: 'center', height: GRAB },
  bar: { width: 36, height: 4, borderRadius: 2, backgroundColor: palette.cardBorder },
  content: { paddingHorizontal: SHEET_PADDING },
  dim: { borderTopLeftRadius: 18, borderTopRightRadius: 18, backgroundColor: palette.bg },
}))
