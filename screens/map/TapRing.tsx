import { useEffect, useRef, useState, type ReactNode } from 'react'
import { View, type GestureResponderEvent } from 'react-native'
import Animated from 'react-native-reanimated'
import { useTheme } from '@/lib/theme/theme'

const SIZE = 36
const LONGEST = 300
const FARTHEST = 10
const SPREAD_MS = 420
const SPREADS = {
  animationName: {
    from: { opacity: 0.6, transform: [{ scale: 0.5 }] },
    to: { opacity: 0, transform: [{ scale: 1.15 }] },
  },
  animationDuration: SPREAD_MS,
  animationFillMode: 'forwards',
} as const

/** Answers every quick tap on what it surrounds with a ring, whatever was hit. */
export function TapRing({ children }: { children: ReactNode }) {
  const palette = useTheme()
  const [tap, setTap] = useState<{ x: number; y: number; at: number }>()
  const area = useRef<View>(null)
  const start = useRef<{ x: number; y: number; at: number }>(null)

  const touched = ({ nativeEvent: { touches, changedTouches } }: GestureResponderEvent) => {
    const { pageX: x, pageY: y } = changedTouches[0]!
    start.current = touches.length === 1 ? { x, y, at: Date.now() } : null
  }
  const left = ({ nativeEvent: { changedTouches } }: GestureResponderEvent) => {
    const began = start.current
    start.current = null
    const { pageX: x, pageY: y } = changedTouches[0]!
    const at = Date.now()
    if (!began || at - began.at >= LONGEST || Math.hypot(x - began.x, y - began.y) >= FARTHEST) return
    area.current?.measureInWindow((left, top) => setTap({ x: x - left, y: y - top, at }))
  }
  // one that stays would spread again whenever the map comes back into view
  useEffect(() => {
    if (!tap) return
    const timer = setTimeout(() => setTap(undefined), SPREAD_MS)
    return () => clearTimeout(timer)
  }, [tap])
  return (
    <View ref={area} style={{ flex: 1 }} onTouchStart={touched} onTouchEnd={left}>
      {children}
      {tap && (
        <Animated.View
          key={tap.at}
          pointerEvents="none"
          style={[
            {
              position: 'absolute',
              left: tap.x - SIZE / 2,
              top: tap.y - SIZE / 2,
              width: SIZE,
              height: SIZE,
              borderRadius: SIZE / 2,
              borderWidth: 2,
              borderColor: palette.textMuted,
              opacity: 0,
            },
            SPREADS,
          ]}
        />
      )}
    </View>
  )
}
