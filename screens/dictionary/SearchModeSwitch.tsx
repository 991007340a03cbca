import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { useEffect, useRef } from 'react'
import { Pressable, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { INPUT_MODES, modeAfter, type SearchInputMode } from '@/lib/search/input-mode'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'
import { placeOnCarousel, turnTo } from './carousel'

const TURN_MS = 300
const LABELS: Record<SearchInputMode, string> = { keyboard: 'Typing', draw: 'Drawing', camera: 'Camera' }

type Props = { mode: SearchInputMode; onPress: () => void }

/** The ways to fill the search box stand on a carousel; a press turns the next one to the front. */
export function SearchModeSwitch({ mode, onPress }: Props) {
  const styles = useStyles()
  const index = INPUT_MODES.indexOf(mode)
  const target = useRef(index)
  const turn = useSharedValue(index)

  useEffect(() => {
    target.current = turnTo(index, target.current)
    turn.set(withTiming(target.current, { duration: TURN_MS, easing: Easing.inOut(Easing.cubic) }))
  }, [index, turn])

  const next = modeAfter(mode, [...INPUT_MODES])
  return (
    <Pressable
      role="button"
      aria-label={`${LABELS[mode]}. Switch to ${LABELS[next].toLowerCase()}`}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.slot, pressed && styles.pressed]}
    >
      {INPUT_MODES.map((each, i) => (
        <ModeIcon key={each} mode={each} index={i} turn={turn} />
      ))}
    </Pressable>
  )
}

function ModeIcon({
  mode,
  index,
  turn,
}: {
  mode: SearchInputMode
  index: number
  turn: SharedValue<number>
}) {
  const palette = useTheme()
  const styles = useStyles()
  const place = useAnimatedStyle(() => {
    const { x, y, depth } = placeOnCarousel(index - turn.get())
    return {
      zIndex: Math.round(100 * depth),
      transform: [{ translateX: x - 12 }, { translateY: y - 12 }, { scale: 0.64 + 0.36 * depth }],
    }
  })
  const outline = useAnimatedStyle(() => ({
    opacity: 0.4 + 0.6 * placeOnCarousel(index - turn.get()).depth,
  }))
  const color = mode === 'keyboard' ? palette.textMuted : palette.textSecondary
  return (
    <Animated.View style={[styles.icon, place]}>
      {/* hides the icons behind this one */}
      <View style={styles.layer}>{glyph(mode, 'filled', palette.bg)}</View>
      <Animated.View style={[styles.layer, outline]}>{glyph(mode, 'outline', color)}</Animated.View>
    </Animated.View>
  )
}

function glyph(mode: SearchInputMode, form: 'filled' | 'outline', color: string) {
  const filled = form === 'filled'
  switch (mode) {
    case 'keyboard':
      return (
        <MaterialCommunityIcons
          name={filled ? 'keyboard' : 'keyboard-outline'}
          size={filled ? 23 : 20}
          color={color}
        />
      )
    case 'draw':
      return <Ionicons name={filled ? 'brush' : 'brush-outline'} size={filled ? 19 : 17} color={color} />
    case 'camera':
      return <Ionicons name={filled ? 'camera' : 'camera-outline'} size={filled ? 21 : 19} color={color} />
  }
}

const useStyles = makeStyles(() => ({
  slot: { width: 36, height: 36 },
  pressed: { opacity: 0.5 },
  icon: { position: 'absolute', top: 0, left: 0, width: 24, height: 24 },
  layer: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
}))
