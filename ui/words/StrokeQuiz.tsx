import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated'
import { Path, Svg } from 'react-native-svg'
import { scheduleOnRN } from 'react-native-worklets'
import type { StrokeData } from '@/lib/database/strokes'
import { useTheme } from '@/lib/theme/theme'
import type { StrokePoint } from '@/lib/word/stroke-judge'
import { strokeQuiz } from '@/lib/word/stroke-quiz'
import { StrokeBox, Writing } from './StrokeDrawing'

/** What a character leaves free at each edge of the square that it is written in. */
export const STROKE_MARGIN = 1 / 15

const AnimatedPath = Animated.createAnimatedComponent(Path)

type Props = {
  data: StrokeData
  /** Of the square to write in. */
  size: number
  showOutline: boolean
  /** 1 is strict, more lets more pass. */
  leniency: number
  /** So many misses of one stroke, and it is shown; 0 for never. */
  hintAfterMisses: number
  onMistake?: () => void
  onStroke?: (written: number) => void
  onComplete: (mistakes: number) => void
}

/** A square to write a character in, stroke by stroke in the right order. */
export function StrokeQuiz({ data, size, showOutline, leniency, hintAfterMisses, ...events }: Props) {
  const palette = useTheme()
  const [quiz] = useState(() => strokeQuiz(data.medians, leniency))
  const [written, setWritten] = useState(0)
  const [misses, setMisses] = useState(0)

  const draw = (line: StrokePoint[]) => {
    const margin = size * STROKE_MARGIN
    const scale = 1024 / (size - 2 * margin)
    const now = quiz.draw(line.map(([x, y]) => [(x - margin) * scale, 900.48 - (y - margin) * scale]))
    setMisses(now.misses)
    setWritten(now.written)
    if (now.verdict === 'wrong') events.onMistake?.()
    if (now.verdict === 'right') events.onStroke?.(now.written)
    if (now.complete) events.onComplete(now.mistakes)
  }
  const next = { strokes: data.strokes.slice(written, written + 1), medians: [data.medians[written] ?? []] }
  return (
    <View
      testID="stroke-quiz"
      accessible
      role="img"
      aria-label={`${written} of ${data.strokes.length} strokes`}
      style={[styles.area, { width: size, height: size }]}
    >
      <StrokeBox size={size * (1 - 2 * STROKE_MARGIN)}>
        {showOutline && data.strokes.map((path, i) => <Path key={i} d={path} fill={palette.strokeOutline} />)}
        <StableQuizStrokes strokes={data.strokes.slice(0, written)} color={palette.text} />
        {hintAfterMisses > 0 && misses >= hintAfterMisses && (
          <Writing key={misses} data={next} color={palette.accent} />
        )}
      </StrokeBox>
      <Ink size={size} color={palette.accent} onLine={draw} />
    </View>
  )
}

/** The strokes that are done. Each fades in once, where the learner's own line fades out. */
const StableQuizStrokes = ({ strokes, color }: { strokes: string[]; color: string }) =>
  strokes.map((path, i) => <FadingStroke key={i} path={path} color={color} />)

function FadingStroke({ path, color }: { path: string; color: string }) {
  const opacity = useSharedValue(0)
  useEffect(() => opacity.set(withTiming(1, { duration: 300 })), [opacity])
  const faded = useAnimatedProps(() => ({ fillOpacity: opacity.get() }))
  return <AnimatedPath d={path} fill={color} animatedProps={faded} />
}

type InkProps = { size: number; color: string; onLine: (line: StrokePoint[]) => void }

/** Follows a finger or the mouse with a line, and hands the line over when it is lifted. */
function Ink({ size, color, onLine }: InkProps) {
  const line = useSharedValue<StrokePoint[]>([[0, 0]])
  const opacity = useSharedValue(0)
  const pen = Gesture.Pan()
    .minDistance(0)
    .maxPointers(1)
    .onBegin(({ x, y }) => {
      opacity.set(1)
      line.set([[x, y]])
    })
    .onUpdate(({ x, y }) => line.set([...line.get(), [x, y]]))
    .onFinalize((_, finished) => {
      opacity.set(withTiming(0, { duration: 250 }))
      if (finished) scheduleOnRN(onLine, line.get())
    })
  const inked = useAnimatedProps(() => ({
    d: `M${line
      .get()
      .map(([x, y]) => `${x} ${y}`)
      .join('L')}`,
    strokeOpacity: opacity.get(),
  }))
  return (
    <GestureDetector gesture={pen} touchAction="none">
      <View collapsable={false} style={StyleSheet.absoluteFill}>
        <Svg width={size} height={size}>
          <AnimatedPath
            animatedProps={inked}
            stroke={color}
            strokeWidth={(4 / 300) * size}
            strokeLinecap="round"
            strokeLinejoin="round"
            fill="none"
          />
        </Svg>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({ area: { alignItems: 'center', justifyContent: 'center' } })
