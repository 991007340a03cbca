import {
  Canvas,
  Circle,
  FilterMode,
  Group,
  Image,
  Line,
  MipmapMode,
  Path,
  Picture,
  useCanvasRef,
  type SkImage,
} from '@shopify/react-native-skia'
import { useEffect, useMemo } from 'react'
import { useDerivedValue, type SharedValue } from 'react-native-reanimated'
import type { Point } from '@/lib/picture-text/records'
import { palettes } from '@/lib/theme/palettes'
import { forgetCanvas } from '@/platform/drawing'
import { outline } from './drawings'
import { HANDLE_R, type Knob } from './handles'
import { drawUnderlines } from './underlines'
import type { Overlays } from './use-overlays'

const ACCENT = palettes.dark.accent

// How a photo is drawn, and one that is shrunk to a third or less
const SHARP = { B: 1 / 3, C: 1 / 3 }
const SHRUNK = { filter: FilterMode.Linear, mipmap: MipmapMode.Linear }

type Props = {
  photo: SkImage
  /** Of the photo, in pixels and degrees. */
  width: number
  height: number
  rotation: number
  view: { width: number; height: number }
  /** Where the turned photo begins in the view, and the points that each of its pixels takes, now … */
  corner: SharedValue<[x: number, y: number]>
  perPixel: SharedValue<number>
  /** … and where it rests. */
  restingPerPixel: number
  /** Null shows the photo alone. */
  overlays: Overlays | null
  selected: readonly (readonly Point[])[]
  /** Of a selection whose ends can be dragged. */
  knobs: SharedValue<Knob[]> | null
}

/** Draws a photo and what lies over it. */
export function PhotoCanvas(props: Props) {
  const { photo, width, height, rotation, corner, perPixel, overlays, selected, knobs } = props
  const canvas = useCanvasRef()
  useEffect(() => {
    const id = canvas.current!.getNativeId()
    return () => forgetCanvas(id)
  }, [canvas])

  const transform = useDerivedValue(() => {
    const [x, y] = corner.value
    return [{ translateX: x }, { translateY: y }, { scale: perPixel.value }]
  })
  return (
    <Canvas ref={canvas} style={props.view}>
      <Group transform={transform}>
        <Group transform={turns(width, height, rotation)}>
          <Image
            image={photo}
            width={width}
            height={height}
            fit="fill"
            sampling={props.restingPerPixel * 3 > 1 ? SHARP : SHRUNK}
          />
          {overlays && <ReadText overlays={overlays} selected={selected} perPixel={perPixel} />}
        </Group>
      </Group>
      {overlays && knobs && [0, 1].map((end) => <Handle key={end} knobs={knobs} end={end} />)}
    </Canvas>
  )
}

type TextProps = { overlays: Overlays } & Pick<Props, 'selected' | 'perPixel'>

function ReadText({ overlays: { strips, glyph, labels, patches }, selected, perPixel }: TextProps) {
  const underlines = useDerivedValue(() => drawUnderlines(strips, glyph, perPixel.value))
  const border = useDerivedValue(() => 1.5 / (perPixel.value || 1))
  const highlight = useMemo(() => (selected.length > 0 ? outline(selected) : null), [selected])
  return (
    <>
      {patches && <Picture picture={patches} />}
      {highlight && <Path path={highlight} color="rgba(249,115,22,0.26)" />}
      {highlight && <Path path={highlight} color={ACCENT} style="stroke" strokeWidth={border} />}
      <Picture picture={underlines} />
      {labels && <Picture picture={labels} />}
    </>
  )
}

function Handle({ knobs, end }: { knobs: SharedValue<Knob[]>; end: number }) {
  const from = useDerivedValue(() => toVector(knobs.value[end]?.anchor))
  const to = useDerivedValue(() => toVector(knobs.value[end]?.centre))
  return (
    <>
      <Line p1={from} p2={to} color={ACCENT} strokeWidth={2} />
      <Circle c={to} r={HANDLE_R} color={ACCENT} />
    </>
  )
}

/** Without a knob, out of sight. */
function toVector([x, y]: Point = [-100, -100]) {
  'worklet'
  return { x, y }
}

/** From the stored photo to the turned one. */
function turns(width: number, height: number, rotation: number) {
  const rotate = (rotation * Math.PI) / 180
  const [translateX, translateY] = { 90: [height, 0], 180: [width, height], 270: [0, width] }[rotation] ?? [
    0, 0,
  ]
  return [{ translateX: translateX! }, { translateY: translateY! }, { rotate }]
}
