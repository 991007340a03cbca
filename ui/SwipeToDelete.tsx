import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from './Icon'
import { makeStyles } from './make-styles'

/** How far a row has to come to open, at half the finger's speed; beyond its action it hardly moves. */
const OPEN_AT = 60
const FRICTION = 2
const OVERSHOOT_FRICTION = 8
/** In seconds: a quick swipe counts as if it had gone on for so long. */
const TOSS = 0.05
const SPRING = { damping: 30, stiffness: 260, mass: 1, overshootClamping: true }

type Props = {
  children: ReactNode
  onSwipe: () => void
  /** Whether the confirmation that `onSwipe` opens is there: the row then stays open until it has gone. */
  modalOpen?: boolean
  actionStyle?: StyleProp<ViewStyle>
  actionAccessibilityLabel?: string
  actionIcon?: IconName
  actionTint?: string
}

/** A list row that is swiped to the left for one action. Lists have many: what a swipe uncovers is drawn with it. */
export function SwipeToDelete({
  children,
  onSwipe,
  modalOpen,
  actionStyle,
  actionAccessibilityLabel: label,
  actionIcon = 'trash-outline',
  actionTint,
}: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const x = useSharedValue(0)
  const room = useSharedValue(0)
  const [isMoved, setIsMoved] = useState(false)
  const [focused, setFocused] = useState(false)

  const slide = (to: number) => {
    'worklet'
    const arrive = (finished?: boolean) => {
      'worklet'
      if (finished && to === 0) scheduleOnRN(setIsMoved, false)
    }
    x.set(withSpring(to, SPRING, arrive))
  }
  const open = () => {
    if (modalOpen === undefined) slide(0)
    onSwipe()
  }
  const pan = Gesture.Pan()
    .activeOffsetX([-10, 10])
    .failOffsetY([-16, 16])
    .onStart(() => scheduleOnRN(setIsMoved, true))
    .onUpdate(({ translationX }) => {
      const pulled = Math.min(0, translationX / FRICTION)
      const beyond = Math.min(0, pulled + room.get())
      x.set(pulled - beyond + beyond / OVERSHOOT_FRICTION)
    })
    .onEnd(({ translationX, velocityX }, success) => {
      const opens = success && (translationX + TOSS * velocityX) / FRICTION < -OPEN_AT
      slide(opens ? -room.get() : 0)
      if (opens) scheduleOnRN(open)
    })
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }))

  const wasModalOpen = useRef(modalOpen)
  useEffect(() => {
    if (wasModalOpen.current && !modalOpen) slide(0)
    wasModalOpen.current = modalOpen
  })

  const tint = actionTint ?? palette.danger
  const wash = /^#[0-9a-f]{6}$/i.test(tint) ? `${tint}1a` : palette.tint('danger', 0.1)
  const action = (isMoved || focused) && (
    <View style={[styles.face, { backgroundColor: wash }]}>
      <Icon name={actionIcon} size={20} color={tint} />
    </View>
  )
  return (
    <View style={isMoved && styles.clipped}>
      {isMoved && (
        <View onLayout={({ nativeEvent }) => room.set(nativeEvent.layout.width)} style={styles.uncovered}>
          <View style={[styles.action, actionStyle]}>{action}</View>
        </View>
      )}
      <GestureDetector gesture={pan} touchAction="pan-y">
        <Animated.View style={moved}>{children}</Animated.View>
      </GestureDetector>
      {label && (
        // Keyboards and screen readers can't swipe: they find the action after the row
        <Pressable
          role="button"
          aria-label={label}
          onPress={onSwipe}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={focused ? [styles.action, styles.overRow, actionStyle] : styles.outOfSight}
        >
          {focused && action}
        </Pressable>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  clipped: { overflow: 'hidden' },
  uncovered: { position: 'absolute', top: 0, right: 0, bottom: 0 },
  action: { flex: 1, width: 80, marginLeft: 8, marginRight: 12, marginBottom: 8 },
  face: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  overRow: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    borderRadius: 12,
    backgroundColor: palette.bg,
  },
  outOfSight: { position: 'absolute', right: 0, bottom: 0, width: 1, height: 1, overflow: 'hidden' },
}))
