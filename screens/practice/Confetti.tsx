import { useEffect, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'

const PIECES = 24

/** Falls once over the whole page. */
export function Confetti() {
  const styles = useStyles()
  return (
    <View aria-hidden style={styles.area}>
      {Array.from({ length: PIECES }, (_, i) => (
        <Piece key={i} />
      ))}
    </View>
  )
}

function Piece() {
  const { confetti } = useTheme()
  const styles = useStyles()
  const window = useWindowDimensions()
  const [piece] = useState(() => ({
    left: Math.random() * window.width,
    fall: window.height + 100,
    drift: (Math.random() - 0.5) * 120,
    spin: Math.random() < 0.5 ? 360 : -360,
    width: 6 + Math.random() * 6,
    color: confetti[Math.floor(Math.random() * confetti.length)]!,
    delay: Math.random() * 800,
    duration: 2000 + Math.random() * 1500,
  }))
  const time = useSharedValue(0)
  useEffect(() => {
    const { delay, duration } = piece
    time.set(withDelay(delay, withTiming(1, { duration, easing: Easing.linear })))
  }, [piece, time])

  const { left, fall, drift, spin, width, color } = piece
  const falling = useAnimatedStyle(() => {
    const part = time.get()
    return {
      opacity: part > 0 ? 1 : 0,
      transform: [{ translateX: part * drift }, { translateY: part * fall }, { rotate: `${part * spin}deg` }],
    }
  })
  return (
    <Animated.View
      style={[styles.piece, { left, width, height: 1.5 * width, backgroundColor: color }, falling]}
    />
  )
}

const useStyles = makeStyles(() => ({
  area: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: 0, borderRadius: 2 },
}))
