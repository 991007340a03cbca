import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { useEffect, type ReactNode } from 'react'
import { Pressable } from 'react-native'
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { Path, Svg } from 'react-native-svg'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'

const SWAP_MS = 220
const ARROW = 'M1 3H9V11M3.4 0.8L1 3L3.4 5.2M6.8 8.6L9 11L11.2 8.6'

type Props = { drawMode: boolean; onPress: () => void }

/** Changes between the keyboard and the drawing pad: the one in use lies over the other. */
export function HandwritingModeButton({ drawMode, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const drawing = useSharedValue(drawMode ? 1 : 0)
  useEffect(() => drawing.set(withTiming(drawMode ? 1 : 0, { duration: SWAP_MS })), [drawMode, drawing])
  return (
    <Pressable
      role="button"
      aria-label={drawMode ? 'Handwriting. Switch to keyboard' : 'Keyboard. Switch to handwriting'}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Layer front={drawing} whenFront={0}>
        <MaterialCommunityIcons
          name="keyboard-outline"
          size={20}
          color={drawMode ? palette.textFaint : palette.textMuted}
        />
      </Layer>
      <Layer front={drawing} whenFront={1}>
        <Ionicons
          name="brush-outline"
          size={17}
          color={drawMode ? palette.textSecondary : palette.textMuted}
        />
      </Layer>
      <Svg width={12} height={12} style={styles.arrow}>
        <Path
          d={ARROW}
          stroke={palette.textMuted}
          strokeWidth={1.3}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
      </Svg>
    </Pressable>
  )
}

type LayerProps = { front: SharedValue<number>; whenFront: 0 | 1; children: ReactNode }

function Layer({ front, whenFront, children }: LayerProps) {
  const styles = useStyles()
  const place = useAnimatedStyle(() => {
    const nearness = 1 - Math.abs(front.get() - whenFront)
    const offset = -8 + 13 * nearness
    return {
      zIndex: Math.round(nearness),
      transform: [{ translateX: offset }, { translateY: offset }, { scale: 0.75 + 0.25 * nearness }],
    }
  })
  return <Animated.View style={[styles.layer, place]}>{children}</Animated.View>
}

const useStyles = makeStyles(() => ({
  button: { width: 36, height: 36 },
  pressed: { opacity: 0.5 },
  layer: {
    position: 'absolute',
    top: 6,
    left: 6,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  arrow: { position: 'absolute', top: 0, right: 0, pointerEvents: 'none' },
}))
