import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { isLow, type UsageCount } from '@/lib/translation/allowance'
import type { UsageKind } from '@/lib/translation/usage'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { gaugeCutTop, gaugeLevel } from './gauge'

export const GAUGE_SLIDE_MS = 300

const GLYPHS = {
  translations: { outline: 'flash-outline', filled: 'flash' },
  photos: { outline: 'camera-outline', filled: 'camera' },
} as const

type Props = { kind: UsageKind; count: UsageCount | null; size: number }

/** An icon that is filled as far as the allowance is left. */
export function UsageGauge({ kind, count, size }: Props) {
  const palette = useTheme()
  const still = useReducedMotion()
  const line = gaugeCutTop(kind, count ? gaugeLevel(kind, count) : 0, size)
  const cut = useSharedValue(line)
  useEffect(() => {
    cut.set(still ? line : withTiming(line, { duration: GAUGE_SLIDE_MS }))
  }, [cut, line, still])

  const below = useAnimatedStyle(() => ({ top: cut.get() }))
  const backUp = useAnimatedStyle(() => ({ marginTop: -cut.get() }))
  const low = isLow(count)
  const { outline, filled } = GLYPHS[kind]
  return (
    <View aria-hidden style={[styles.box, { width: size, height: size }]}>
      <Icon
        name={outline}
        size={size}
        color={low ? palette.warning : palette.textMuted}
        style={styles.glyph}
      />
      {count && count.left > 0 && (
        <Animated.View style={[styles.window, below]}>
          <Animated.View style={backUp}>
            <Icon
              name={filled}
              size={size}
              color={low ? palette.warning : palette.tint('accent', 0.65)}
              style={styles.glyph}
            />
          </Animated.View>
        </Animated.View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  // Android would add room above the glyph
  glyph: { includeFontPadding: false },
  window: { position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden' },
})
