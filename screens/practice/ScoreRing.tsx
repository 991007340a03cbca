import { useEffect } from 'react'
import { View } from 'react-native'
import Animated, { Easing, useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated'
import { Circle, Svg } from 'react-native-svg'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

const SIZE = 160
const RADIUS = 46
const CIRC = 2 * Math.PI * RADIUS

const AnimatedCircle = Animated.createAnimatedComponent(Circle)

type Props = {
  /** In percent. */
  accuracy: number
  color: string
  title: string
}

/** A score in a ring that fills up to it. */
export function ScoreRing({ accuracy, color, title }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const filled = useSharedValue(0)
  useEffect(() => {
    const part = Math.min(100, Math.max(0, accuracy)) / 100
    filled.set(withTiming(part, { duration: 600, easing: Easing.out(Easing.cubic) }))
  }, [accuracy, filled])
  const arc = useAnimatedProps(() => ({ strokeDashoffset: CIRC * (1 - filled.get()) }))

  const circle = { cx: 50, cy: 50, r: RADIUS, strokeWidth: 4, fill: 'none' }
  return (
    <View style={styles.ring}>
      <Svg width={SIZE} height={SIZE} viewBox="0 0 100 100" style={styles.circles}>
        <Circle {...circle} stroke={palette.ringTrack} />
        {/* a round cap would show as a dot where nothing is filled */}
        <AnimatedCircle
          {...circle}
          stroke={color}
          strokeLinecap={accuracy > 0 ? 'round' : 'butt'}
          strokeDasharray={[CIRC, CIRC]}
          animatedProps={arc}
        />
      </Svg>
      <ScaledText style={[styles.score, { color }]}>{accuracy}</ScaledText>
      <ScaledText style={[styles.title, { color }]}>{title}</ScaledText>
    </View>
  )
}

const useStyles = makeStyles(() => ({
  ring: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center', width: SIZE, height: SIZE },
  circles: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  score: { fontSize: 44, lineHeight: 50, fontWeight: '700', fontVariant: ['tabular-nums'] },
  title: {
    maxWidth: 120,
    fontSize: 11,
    fontWeight: '600',
    letterSpacing: 0.5,
    textAlign: 'center',
    textTransform: 'uppercase',
    opacity: 0.75,
  },
}))
