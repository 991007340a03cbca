import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'

const PATIENCE = 200

/** Shows that the map is on its way, unless it comes at once. */
export function MapLoading({ on, chip }: { on: boolean; chip?: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const { bottom } = useSafeAreaInsets()
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(on), on ? PATIENCE : 0)
    return () => clearTimeout(timer)
  }, [on])
  if (!isLate || !on) return null
  return (
    <Animated.View
      entering={FadeIn.duration(200)}
      exiting={FadeOut.duration(150)}
      pointerEvents="none"
      style={chip ? [styles.chip, { bottom: bottom + 14 }] : [StyleSheet.absoluteFill, styles.middle]}
    >
      <ActivityIndicator aria-label="Map loading" size={chip ? 16 : 'small'} color={palette.textMuted} />
    </Animated.View>
  )
}

const useStyles = makeStyles((palette) => ({
  middle: { alignItems: 'center', justifyContent: 'center' },
  chip: {
    position: 'absolute',
    left: 14,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.card,
  },
}))
