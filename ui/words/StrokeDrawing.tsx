import { useEffect, useId, useMemo, type ReactNode } from 'react'
import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedProps,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { ClipPath, Defs, G, Path, Svg } from 'react-native-svg'
import { scheduleOnRN } from 'react-native-worklets'
import type { StrokeData } from '@/lib/database/strokes'

const STROKE_MS = 400
const PAUSE_MS = 300
/** Wider than any stroke, in the units of the drawing. */
const BRUSH = 200

const AnimatedPath = Animated.createAnimatedComponent(Path)

type Props = {
  data: StrokeData
  size: number
  color: string
  /** Of the whole character, faint under the strokes that are being written. */
  outline?: string
  /** Writes the character stroke by stroke and calls this at the end; without it, the character stands still. */
  onWritten?: () => void
}

/** A character drawn from its strokes. */
export function StrokeDrawing({ data, size, color, outline, onWritten }: Props) {
  const still = (fill: string) => data.strokes.map((path, i) => <Path key={i} d={path} fill={fill} />)
  return (
    <StrokeBox size={size}>
      {onWritten && outline && still(outline)}
      {onWritten ? <Writing data={data} color={color} onWritten={onWritten} /> : still(color)}
    </StrokeBox>
  )
}

/** The square of 1024 units that strokes are drawn in. Their y axis points up. */
export const StrokeBox = ({ size, children }: { size: number; children: ReactNode }) => (
  <Svg width={size} height={size} viewBox="0 0 1024 1024">
    <G transform="translate(0, 900.48) scale(1, -1)">{children}</G>
  </Svg>
)

type WritingProps = Pick<Props, 'data' | 'color' | 'onWritten'>

/** A broad brush follows the middle of each stroke, whose outline cuts off what is too much. */
export function Writing({ data, color, onWritten }: WritingProps) {
  const clip = useId()
  const time = useSharedValue(0)
  const duration = data.strokes.length * (STROKE_MS + PAUSE_MS) - PAUSE_MS

  useEffect(() => {
    const written = (finished?: boolean) => {
      'worklet'
      if (finished && onWritten) scheduleOnRN(onWritten)
    }
    // It was asked for, so it also moves where other animations are reduced
    const timing = { duration, easing: Easing.linear, reduceMotion: ReduceMotion.Never }
    time.set(0)
    time.set(withTiming(duration, timing, written))
  }, [time, duration, onWritten])

  return data.strokes.map((outline, i) => (
    <G key={i}>
      <Defs>
        <ClipPath id={`${clip}${i}`}>
          <Path d={outline} />
        </ClipPath>
      </Defs>
      <BrushStroke
        median={data.medians[i] ?? []}
        clip={`${clip}${i}`}
        color={color}
        time={time}
        start={i * (STROKE_MS + PAUSE_MS)}
      />
    </G>
  ))
}

type BrushStrokeProps = {
  median: [x: number, y: number][]
  clip: string
  color: string
  time: SharedValue<number>
  start: number
}

function BrushStroke({ median, clip, color, time, start }: BrushStrokeProps) {
  const { path, length } = useMemo(() => brushPath(median), [median])
  const drawn = useAnimatedProps(() => {
    const part = Math.min(Math.max((time.get() - start) / STROKE_MS, 0), 1)
    return { strokeDashoffset: length * (1 - part) }
  })
  return (
    <AnimatedPath
      d={path}
      clipPath={`url(#${clip})`}
      fill="none"
      stroke={color}
      strokeWidth={BRUSH}
      strokeLinecap="butt"
      strokeLinejoin="round"
      strokeDasharray={[length, length]}
      animatedProps={drawn}
    />
  )
}

/** The middle of a stroke begins and ends inside its outline: the brush starts before it and goes on after it. */
function brushPath(median: [x: number, y: number][]): { path: string; length: number } {
  if (median.length < 2) return { path: '', length: 0 }
  const points = [beyond(median[1]!, median[0]!), ...median, beyond(median.at(-2)!, median.at(-1)!)]
  let length = 0
  for (let i = 1; i < points.length; i++) length += distance(points[i - 1]!, points[i]!)
  return { path: `M${points.map((point) => point.join(' ')).join('L')}`, length }
}

const distance = ([x1, y1]: number[], [x2, y2]: number[]) => Math.hypot(x2! - x1!, y2! - y1!)

function beyond(from: [number, number], end: [number, number]): [number, number] {
  const stretch = BRUSH / 2 / (distance(from, end) || 1)
  return [end[0] + (end[0] - from[0]) * stretch, end[1] + (end[1] - from[1]) * stretch]
}
