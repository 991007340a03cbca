import { memo, useEffect } from 'react'
import { Text, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedProps, useSharedValue, type SharedValue } from 'react-native-reanimated'
import { Circle, G, Path, Svg, Text as SvgText } from 'react-native-svg'
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets'
import type { Drawing, InkPoint, Stroke } from '@/lib/handwriting/drawing'
import { useTheme } from '@/lib/theme/theme'
import { afterTwoFrames } from '@/ui/after-two-frames'
import { makeStyles } from '@/ui/make-styles'

const LINE = { strokeWidth: 7, strokeLinecap: 'round', strokeLinejoin: 'round', fill: 'none' } as const
const BADGE_RADIUS = 8
const BADGE_OFFSET = 10

const AnimatedPath = Animated.createAnimatedComponent(Path)

type Props = {
  width: number
  height: number
  drawing: Drawing
  onStroke: (stroke: Stroke) => void
}

/** Where one character is drawn. */
export const Pad = memo(function Pad({ width, height, drawing, onStroke }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const colorOf = (i: number) => palette.padStrokes[i % palette.padStrokes.length]!
  const { pen, ink } = useInk(drawing, onStroke)
  const strokes = drawing.length
  return (
    <GestureDetector gesture={pen} touchAction="none">
      <View
        testID="handwriting-pad"
        accessible
        role="img"
        aria-label={`Drawing pad, ${strokeCount(strokes)}`}
        collapsable={false}
        style={[styles.pad, { width, height }]}
      >
        <Svg width={width} height={height}>
          <Guide width={width} height={height} />
          {drawing.map((stroke, i) => (
            <Path key={i} d={pathOf(stroke)} stroke={colorOf(i)} {...LINE} />
          ))}
          {palette.padStrokes.map((color, i) => (
            <LiveInk key={i} ink={ink} color={color} place={i} colors={palette.padStrokes.length} />
          ))}
          {drawing.map((stroke, i) => (
            <Badge key={i} start={stroke[0]!} number={i + 1} color={colorOf(i)} />
          ))}
        </Svg>
        <View style={[styles.note, strokes === 0 && styles.hint]} aria-hidden>
          <Text style={strokes === 0 ? styles.hintText : styles.count}>
            {strokes === 0 ? 'Draw one character here' : strokeCount(strokes)}
          </Text>
        </View>
      </View>
    </GestureDetector>
  )
})

const strokeCount = (strokes: number) => (strokes === 1 ? '1 stroke' : `${strokes} strokes`)

function pathOf(stroke: Stroke): string {
  'worklet'
  const line = stroke.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`)
  // a tap is a dot
  if (stroke.length === 1) line.push(`${(stroke[0]![0] + 0.1).toFixed(1)} ${stroke[0]![1].toFixed(1)}`)
  return `M${line.join('L')}`
}

/** What the animation side draws, so that the line keeps up with the finger however busy the app is. */
type Ink = {
  /** Strokes that the app hasn't drawn yet. The last may still be growing. */
  strokes: { id: number; points: InkPoint[] }[]
  /** How many the app has drawn. */
  drawn: number
}

function useInk(drawing: Drawing, onStroke: (stroke: Stroke) => void) {
  const ink = useSharedValue<Ink>({ strokes: [], drawn: 0 })
  const nextId = useSharedValue(1)
  /** The last one that the app knows of. */
  const lastId = useSharedValue(0)

  useEffect(
    () =>
      afterTwoFrames(() => {
        scheduleOnUI(handOver, ink, drawing.length, lastId)
      }),
    [drawing, ink, lastId],
  )
  const finish = (stroke: Stroke, id: number) => {
    lastId.set(id)
    onStroke(stroke)
  }
  const pen = Gesture.Pan()
    .minDistance(0)
    .maxPointers(1)
    .shouldCancelWhenOutside(false)
    .onBegin(({ x, y }) => {
      const { strokes, drawn } = ink.get()
      ink.set({ strokes: [...strokes, { id: nextId.get(), points: [[x, y]] }], drawn })
    })
    .onUpdate(({ x, y }) => {
      const { strokes, drawn } = ink.get()
      const live = strokes.at(-1)
      if (live?.id !== nextId.get()) return
      const longer = { id: live.id, points: [...live.points, [x, y] as const] }
      ink.set({ strokes: [...strokes.slice(0, -1), longer], drawn })
    })
    .onFinalize(() => {
      const live = ink.get().strokes.at(-1)
      if (live?.id !== nextId.get()) return
      nextId.set(live.id + 1)
      scheduleOnRN(finish, live.points, live.id)
    })
  return { pen, ink }
}

/** Leaves the strokes up to `lastId` to the app. */
function handOver(ink: SharedValue<Ink>, drawn: number, lastId: SharedValue<number>): void {
  'worklet'
  ink.set({ strokes: ink.get().strokes.filter(({ id }) => id > lastId.get()), drawn })
}

type LiveInkProps = { ink: SharedValue<Ink>; color: string; place: number; colors: number }

/** Those of the live strokes that have this colour. */
const LiveInk = memo(function LiveInk({ ink, color, place, colors }: LiveInkProps) {
  const path = useAnimatedProps(() => {
    const { strokes, drawn } = ink.get()
    const mine = strokes.filter((_, i) => (drawn + i) % colors === place)
    return { d: mine.map(({ points }) => pathOf(points)).join('') }
  })
  return <AnimatedPath animatedProps={path} stroke={color} {...LINE} />
})

type BadgeProps = { start: InkPoint; number: number; color: string }

const Badge = memo(function Badge({ start: [x, y], number, color }: BadgeProps) {
  const palette = useTheme()
  return (
    <G x={x - BADGE_OFFSET} y={y - BADGE_OFFSET}>
      <Circle r={BADGE_RADIUS} fill={color} />
      <SvgText y={3.5} fontSize={10} fontWeight="bold" textAnchor="middle" fill={palette.bg}>
        {number}
      </SvgText>
    </G>
  )
})

/** A square with its axes and diagonals. */
const Guide = memo(function Guide({ width, height }: { width: number; height: number }) {
  const palette = useTheme()
  const half = 0.45 * height
  const [x, y] = [width / 2, height / 2]
  const [left, right, top, bottom] = [x - half, x + half, y - half, y + half]
  const square = `M${left} ${top}H${right}V${bottom}H${left}Z`
  const axes = `M${x} ${top}V${bottom}M${left} ${y}H${right}`
  const diagonals = `M${left} ${top}L${right} ${bottom}M${right} ${top}L${left} ${bottom}`
  return <Path d={square + axes + diagonals} stroke={palette.divider} strokeDasharray="5 5" fill="none" />
})

const useStyles = makeStyles((palette) => ({
  pad: { overflow: 'hidden' },
  note: { position: 'absolute', top: 8, left: 10, pointerEvents: 'none' },
  count: { fontSize: 12, color: palette.textMuted },
  hint: { inset: 0, alignItems: 'center', justifyContent: 'center' },
  hintText: { fontSize: 15, color: palette.textMuted },
}))
