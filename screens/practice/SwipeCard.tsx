import { useEffect, useState, type ReactNode } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  Easing,
  interpolate,
  ReduceMotion,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { swipeThresholdHaptic } from '@/lib/study/swipe-haptics'
import { makeStyles } from '@/ui/make-styles'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { useCardLook } from './card-look'

/** In points per second: a throw counts as an answer however short it was, if it was none by accident. */
const FLICK_VX = 800
const FLICK_MIN = 40
const STAMP_FROM = 24
/** In degrees. */
const MAX_TILT = 15
const SPRING_BACK = { damping: 20, stiffness: 260, mass: 1 }
const FLY_EASING = Easing.out(Easing.quad)
/** For users who want less motion. */
const PLAIN = { duration: 120, reduceMotion: ReduceMotion.Never }
/** The size of the card beneath, before the one on top is moved. */
const BENEATH = 0.96
const RISE_MS = 120

/** How far a card has to be dragged to count as answered. */
function commitDistance(cardWidth: number): number {
  'worklet'
  return Math.min(140, Math.max(96, 0.28 * cardWidth))
}

type Props = {
  /** Whether a drag answers the card. */
  armed: boolean
  /** False for the next card, which lies beneath. */
  onTop: boolean
  /** How far the card on top has come, from 0 to 1. The card beneath grows with it. */
  pull: SharedValue<number>
  /** Takes the answer of a card that has left: known to the right. False sends the card back. */
  onAnswer: (correct: boolean) => boolean
  children: ReactNode
}

/** A card that can be thrown to either side. */
export function SwipeCard({ armed, onTop, pull, onAnswer, children }: Props) {
  const { width: windowWidth } = useWindowDimensions()
  const still = useReducedMotion()
  const [flying, setFlying] = useState(false)
  const width = useSharedValue(0)
  const tx = useSharedValue(0)
  const ty = useSharedValue(0)
  const fade = useSharedValue(1)
  const scale = useSharedValue(onTop ? 1 : BENEATH)
  const leaving = useSharedValue(false)
  const overLine = useSharedValue(false)

  const goBack = () => {
    'worklet'
    tx.set(still ? withTiming(0, PLAIN) : withSpring(0, SPRING_BACK))
    ty.set(still ? withTiming(0, PLAIN) : withSpring(0, SPRING_BACK))
  }
  const land = (correct: boolean) => {
    if (onAnswer(correct)) return
    leaving.set(false)
    fade.set(withTiming(1, PLAIN))
    goBack()
    setFlying(false)
  }
  const leave = (velocity: number) => {
    'worklet'
    const x = tx.get()
    const arrive = (finished?: boolean) => {
      'worklet'
      if (finished) scheduleOnRN(land, x > 0)
    }
    leaving.set(true)
    scheduleOnRN(setFlying, true)
    if (still) return fade.set(withTiming(0, PLAIN, arrive))
    const target = Math.sign(x) * (windowWidth + width.get() / 2)
    const duration = (Math.abs(target - x) / Math.max(Math.abs(velocity), 1400)) * 1000
    tx.set(
      withTiming(target, { duration: Math.min(260, Math.max(140, duration)), easing: FLY_EASING }, arrive),
    )
  }

  const pan = Gesture.Pan()
    .enabled(onTop && !flying)
    .activeOffsetX([-12, 12])
    .failOffsetY([-16, 16])
    .onStart(() => overLine.set(false))
    .onUpdate(({ translationX, translationY }) => {
      if (!armed || leaving.get()) return
      tx.set(translationX)
      ty.set(0.2 * translationY)
      const over = Math.abs(translationX) >= commitDistance(width.get())
      if (over !== overLine.get()) {
        overLine.set(over)
        scheduleOnRN(swipeThresholdHaptic, over)
      }
    })
    .onEnd(({ velocityX }, success) => {
      if (!armed || leaving.get()) return
      const distance = Math.abs(tx.get())
      const outwards = velocityX * Math.sign(tx.get())
      const isFar = distance >= commitDistance(width.get()) && outwards > -FLICK_VX
      const isThrown = distance >= FLICK_MIN && outwards >= FLICK_VX
      if (success && (isFar || isThrown)) leave(velocityX)
      else goBack()
    })

  useAnimatedReaction(
    () => (onTop ? Math.min(1, Math.abs(tx.get()) / commitDistance(width.get())) : pull.get()),
    (part) => {
      if (onTop) pull.set(part)
      else scale.set(still ? 1 : BENEATH + (1 - BENEATH) * part)
    },
    [onTop, still],
  )
  useEffect(() => {
    if (onTop) scale.set(withTiming(1, { duration: RISE_MS }))
  }, [onTop, scale])
  const moved = useAnimatedStyle(() => {
    const tilt = still || width.get() === 0 ? 0 : (tx.get() / width.get()) * MAX_TILT
    return {
      opacity: fade.get(),
      transform: [
        { scale: scale.get() },
        { translateX: tx.get() },
        { translateY: ty.get() },
        { rotate: `${Math.min(MAX_TILT, Math.max(-MAX_TILT, tilt))}deg` },
      ],
    }
  })

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <Animated.View
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
        pointerEvents={onTop && !flying ? 'auto' : 'none'}
        style={[useCardLook().card, moved]}
      >
        {children}
        <Side side={1} label="Got it" tx={tx} width={width} />
        <Side side={-1} label="Again" tx={tx} width={width} />
      </Animated.View>
    </GestureDetector>
  )
}

type SideProps = { side: 1 | -1; label: string; tx: SharedValue<number>; width: SharedValue<number> }

/** Says what letting the card go on this side will mean. */
function Side({ side, label, tx, width }: SideProps) {
  const styles = useStyles()
  const shown = useAnimatedStyle(() => ({
    opacity: interpolate(side * tx.get(), [STAMP_FROM, commitDistance(width.get())], [0, 1], 'clamp'),
  }))
  const [wash, stamp, text] =
    side > 0
      ? [styles.knownWash, styles.knownStamp, styles.knownText]
      : [styles.missedWash, styles.missedStamp, styles.missedText]
  return (
    <Animated.View aria-hidden style={[styles.wash, wash, shown]}>
      <View style={[styles.stamp, stamp]}>
        <Animated.Text allowFontScaling={false} style={[styles.stampText, text]}>
          {label}
        </Animated.Text>
      </View>
    </Animated.View>
  )
}

const useStyles = makeStyles((palette) => ({
  wash: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  knownWash: { backgroundColor: palette.tint('success', 0.16) },
  missedWash: { backgroundColor: palette.tint('danger', 0.16) },
  stamp: {
    position: 'absolute',
    top: 56,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderWidth: 3,
    borderRadius: 10,
  },
  knownStamp: { left: 24, borderColor: palette.success, transform: [{ rotate: '-12deg' }] },
  missedStamp: { right: 24, borderColor: palette.danger, transform: [{ rotate: '12deg' }] },
  stampText: { fontSize: 26, fontWeight: '800', letterSpacing: 1, textTransform: 'uppercase' },
  knownText: { color: palette.success },
  missedText: { color: palette.danger },
}))
