import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import { listFullName } from '@/lib/study/learn-lists'
import { libraryMeta, type LearnListRow } from '@/lib/study/list-rows'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { LearnListBadge, listRowName } from '../LearnListBadge'
import { toneColor, useLearnListStyles } from './learn-list-styles'

type Props = {
  row: LearnListRow
  hasBadge: boolean
  /** Of the badge's column; as wide as the badge unless given. */
  badgeWidth?: number
  onOpen: () => void
  onToggle: () => void
}

/** A list in the library, with the button that follows it. */
export function LibraryRow({ row, hasBadge, badgeWidth, onOpen, onToggle }: Props) {
  const palette = useTheme()
  const styles = useLearnListStyles()
  const followed = row.state !== undefined
  const motion = useFollowMotion(followed)
  const name = listFullName(row.def)
  const meta = libraryMeta(row)
  return (
    <View style={styles.row}>
      <Animated.View
        style={[own.wash, { backgroundColor: palette.tint('accent', WASH) }, motion.wash]}
        pointerEvents="none"
      />
      <Pressable
        role="button"
        aria-label={`${name}, ${meta.text}, shows its words`}
        onPress={onOpen}
        style={({ pressed }) => [styles.open, pressed && styles.pressed]}
      >
        <View style={[styles.badge, { width: badgeWidth }]}>
          {hasBadge && <LearnListBadge def={row.def} />}
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {listRowName(row.def)}
        </Text>
        <Text numberOfLines={1} style={[styles.meta, { color: toneColor(palette, meta.tone) }]}>
          {meta.text}
        </Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${followed ? 'Stop learning' : 'Learn'} ${name}`}
        hitSlop={{ top: 10, bottom: 10, left: 8, right: 8 }}
        onPress={onToggle}
        style={styles.action}
      >
        <Animated.View style={motion.plus}>
          <Icon name="add-circle-outline" size={23} color={palette.textFaint} />
        </Animated.View>
        <Animated.View style={[own.check, motion.check]}>
          <Icon name="checkmark-circle" size={23} color={palette.text} />
        </Animated.View>
      </Pressable>
      <View style={styles.rowEnd} />
    </View>
  )
}

/** The opacity of a followed row's wash, and what it flashes up by when the row is tapped. */
const WASH = 0.2
const RESTING = 0.07 / WASH
const FLASH = 0.18 / WASH

const softly = (duration: number) => ({ duration, easing: Easing.inOut(Easing.quad) })
const braking = (duration: number) => ({ duration, easing: Easing.out(Easing.cubic) })

function useFollowMotion(followed: boolean) {
  const still = useReducedMotion()
  const on = useSharedValue(followed ? 1 : 0)
  const pop = useSharedValue(1)
  const flash = useSharedValue(0)
  const shown = useRef(followed)

  useEffect(() => {
    if (shown.current === followed) return
    shown.current = followed
    const moves = followed && !still
    pop.set(
      moves
        ? withSequence(
            withTiming(0.6, { duration: 0 }),
            withTiming(1.15, braking(110)),
            withTiming(1, softly(110)),
          )
        : 1,
    )
    flash.set(moves ? withSequence(withTiming(1, softly(70)), withTiming(0, braking(180))) : 0)
    if (still) on.set(followed ? 1 : 0)
    else on.set(followed ? withTiming(1, softly(70)) : withTiming(0, braking(180)))
  }, [followed, still, on, pop, flash])

  return {
    wash: useAnimatedStyle(() => ({ opacity: RESTING * on.get() + FLASH * flash.get() })),
    plus: useAnimatedStyle(() => ({ opacity: 1 - on.get() })),
    check: useAnimatedStyle(() => ({ opacity: on.get(), transform: [{ scale: pop.get() }] })),
  }
}

const own = StyleSheet.create({
  // over the line above the row, too
  wash: { ...StyleSheet.absoluteFill, top: -1 },
  check: { position: 'absolute' },
})
