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
} from '@shopify/react-native-skia'
import { memo, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useDerivedValue, type SharedValue } from 'react-native-reanimated'
import { withBands } from '@/lib/picture-text/glyph-bands'
import { charAt, lineFrame, linePatch, pointInPolygon, wordPolygon } from '@/lib/picture-text/line-frame'
import type { AiUnit, DisplayLine, LineBands, OcrLine, Point } from '@/lib/picture-text/records'
import { rotatedSize, rotatePoint, unrotatePoint } from '@/lib/picture-text/rotation'
import {
  dragRange,
  readingOrder,
  sameRange,
  selectionPolygons,
  type TextRange,
} from '@/lib/picture-text/selection'
import { wordTargets, type WordPlace } from '@/lib/picture-text/taps'
import { palettes } from '@/lib/theme/palettes'
import { forgetCanvas } from '@/platform/drawing'
import { makeStyles } from '@/ui/make-styles'
import { useSize } from '@/ui/use-size'
import { outline } from './drawings'
import { HANDLE_R, type Knob, type RangeEnds } from './handles'
import { LineButtons } from './LineButtons'
import { measureBands } from './photo-pixels'
import { drawUnderlines } from './underlines'
import { useOverlays } from './use-overlays'
import { useIsDrawn, usePhoto } from './use-photo'
import { cornerOf, useZoom, type ZoomPlace } from './use-zoom'
import { useZoomHint } from './ZoomHint'

export type ViewMode = 'words' | 'pinyin' | 'english'

export interface ScanViewerProps {
  uri: string
  /** Of the stored photo, in pixels. */
  width: number
  height: number
  /** How far it is shown turned clockwise, in degrees. */
  rotation: number
  ocrLines: OcrLine[]
  /** Where the ink is; measured here, for `onBands` to keep, when that isn't known. */
  bands: LineBands[] | undefined
  onBands: (bands: LineBands[]) => void
  lines: DisplayLine[]
  units: AiUnit[]
  mode: ViewMode
  /** A short meaning, shown where no line has English. */
  gloss: (text: string) => string | null
  selection?: WordPlace | null
  /** Lit in place of the selection. Without `s` and `e` it is the whole line. */
  heldRanges?: { line: number; s?: number; e?: number }[]
  /** A selection that may run over several lines. With `onRangeDrag` its ends can be moved. */
  range?: TextRange | null
  onRangeDrag?: (range: TextRange, done: boolean) => void
  onLineHold?: (line: number, char: number) => void
  /** Shows the photo alone. */
  peek: boolean
  onWordTap: (place: WordPlace) => void
  /** `at` is a point of the photo, `dpPerPx` the points that one of its pixels takes now. */
  onEmptyTap: (at: Point, dpPerPx: number, nearHandle: boolean) => void
}

const ACCENT = palettes.dark.accent

// How a photo is drawn, and one that is shrunk to a third or less
const SHARP = { B: 1 / 3, C: 1 / 3 }
const SHRUNK = { filter: FilterMode.Linear, mipmap: MipmapMode.Linear }

/** A photo with its words underlined, with their pinyin, or with the English painted over the lines. */
export const ScanViewer = memo(function ScanViewer(props: ScanViewerProps) {
  const { width, height, rotation, ocrLines, bands, onBands, lines, units, mode, gloss } = props
  const { selection, heldRanges, range, onRangeDrag } = props
  const styles = useStyles()
  const { size: box, ...measured } = useSize()
  const photo = usePhoto(props.uri)
  const isDrawn = useIsDrawn(photo)

  const [shownWidth, shownHeight] = rotatedSize(width, height, rotation)
  const fit = Math.min(box.width / shownWidth, box.height / shownHeight)
  const [rest, setRest] = useState<ZoomPlace>({ scale: 1 })
  const zoom = rest.scale
  const [lifted, setLifted] = useState<ReadonlySet<number>>(new Set())

  const readFrames = useMemo(() => ocrLines.map(({ chars }) => lineFrame(chars)), [ocrLines])
  const frames = useMemo(
    () => readFrames.map((frame, i) => frame && withBands(frame, bands?.[i])),
    [readFrames, bands],
  )
  useEffect(() => {
    const found = photo && !bands && measureBands(photo, readFrames, ocrLines)
    if (found) onBands(found)
  }, [photo, bands, readFrames, ocrLines, onBands])

  const showsEnglish = mode === 'english' && lines.some(({ en }) => en)
  const unitOf = useCallback(
    (index: number) => units.find((unit) => unit.lines.includes(index))?.lines ?? [index],
    [units],
  )
  const isPatched = useCallback(
    ({ index, en, hidden }: DisplayLine) => {
      const unit = unitOf(index)
      return showsEnglish && !hidden && (unit.length > 1 || !!en) && !unit.some((line) => lifted.has(line))
    },
    [showsEnglish, unitOf, lifted],
  )

  const toPhoto = (x: number, y: number): Point => {
    const { x: baseX, y: baseY } = spotAt(x, y)
    return unrotatePoint([baseX / fit, baseY / fit], width, height, rotation)
  }
  const targetAt = (point: Point) =>
    wordTargets(lines, frames).find(({ poly }) => pointInPolygon(point, poly))
  const tap = (x: number, y: number, nearHandle: boolean) => {
    const point = toPhoto(x, y)
    const covered = lines.find((line) => {
      const frame = frames[line.index]
      return frame && isPatched(line) && pointInPolygon(point, linePatch(frame).points)
    })
    if (covered) return setLifted(new Set([...lifted, ...unitOf(covered.index)]))
    const target = targetAt(point)
    if (target) props.onWordTap({ line: target.line, word: target.word })
    else props.onEmptyTap(point, fit * place.get().scale, nearHandle)
  }
  const hold = (x: number, y: number) => {
    const point = toPhoto(x, y)
    const held = lines.find(({ index, hidden, words }) => {
      const frame = !hidden && words.length > 0 && frames[index]
      return frame && pointInPolygon(point, linePatch(frame).points)
    })
    const line = held?.index ?? targetAt(point)?.line
    if (line === undefined) return
    const frame = frames[line]
    props.onLineHold?.(line, frame ? charAt(frame, point) : 0)
  }

  const order = useMemo(
    () => (range || onRangeDrag ? readingOrder(lines, readFrames) : []),
    [range, onRangeDrag, lines, readFrames],
  )
  const selected = useMemo(() => {
    if (range) return selectionPolygons(range, frames, order)
    const ranges = heldRanges?.length ? heldRanges : selection ? [wordRange(lines, selection)] : []
    return ranges.flatMap(({ line, s, e }): (readonly Point[])[] => {
      const frame = frames[line]
      if (!frame) return []
      if (s === undefined || e === undefined) return [linePatch(frame).points]
      const polygon = wordPolygon(frame, s, e)
      return polygon ? [polygon] : []
    })
  }, [range, heldRanges, selection, lines, frames, order])
  const ends = useMemo(() => {
    const [first, last] = [selected[0], selected.at(-1)]
    if (!range || !onRangeDrag || !first || !last) return null
    const turned = (point: Point | undefined) => rotatePoint(point!, width, height, rotation)
    return {
      tops: [turned(first[0]), turned(last[1])],
      bottoms: [turned(first[3]), turned(last[2])],
    } satisfies RangeEnds
  }, [selected, range, onRangeDrag, width, height, rotation])

  /** The selection as it was dragged last: the caller's may lag behind. */
  const pending = useRef<TextRange>(null)
  const drag = (handle: 0 | 1, x: number, y: number) => {
    const current = pending.current ?? range
    if (!current || !onRangeDrag) return
    const next = dragRange(current, handle, toPhoto(x, y), frames, order)
    if (sameRange(next, current)) return
    pending.current = next
    onRangeDrag(next, false)
  }
  const dragEnd = () => {
    if (pending.current) onRangeDrag?.(pending.current, true)
    pending.current = null
  }
  const base = { width: shownWidth * fit, height: shownHeight * fit }
  const { gesture, place, knobs, spotAt, centre } = useZoom(
    measured.ref,
    box,
    base,
    { ends, fit },
    {
      onTap: tap,
      onHold: hold,
      onDrag: drag,
      onDragEnd: dragEnd,
      onSettle: setRest,
    },
  )

  const glyph = useMemo(() => {
    const heights = frames.flatMap((frame) => frame?.height ?? []).sort((a, b) => a - b)
    return heights[Math.floor(heights.length / 2)] ?? 20
  }, [frames])
  const transform = useDerivedValue(() => {
    const [x, y] = cornerOf(box, base, place.value)
    return [{ translateX: x }, { translateY: y }, { scale: fit * place.value.scale }]
  })
  const border = useDerivedValue(() => 1.5 / (fit * place.value.scale || 1))

  const uncovered = useMemo(
    () => lines.filter((line) => !line.hidden && !isPatched(line)),
    [lines, isPatched],
  )
  const { strips, labels, isPartial, patches } = useOverlays(
    isDrawn && photo ? photo : null,
    { lines, units, frames, glyph, uncovered, lifted },
    showsEnglish ? 'english' : mode === 'pinyin' ? 'pinyin' : mode === 'english' ? 'gloss' : null,
    gloss,
    fit,
    fit * zoom,
  )
  const underlines = useDerivedValue(() => drawUnderlines(strips, glyph, fit * place.value.scale))
  const highlight = useMemo(() => (selected.length > 0 ? outline(selected) : null), [selected])

  const canvas = useCanvasRef()
  const hasCanvas = fit > 0 && !!photo
  useEffect(() => {
    const id = hasCanvas ? canvas.current!.getNativeId() : null
    return () => {
      if (id !== null) forgetCanvas(id)
    }
  }, [canvas, hasCanvas])

  const { hint, touch } = useZoomHint(isPartial && !props.peek, mode, zoom)

  return (
    <View style={styles.view}>
      <GestureDetector gesture={gesture} touchAction="none">
        <View
          {...measured}
          collapsable={false}
          testID="scan-viewer"
          onStartShouldSetResponderCapture={() => {
            touch()
            return false
          }}
          style={styles.view}
        >
          {hasCanvas && (
            <Canvas ref={canvas} style={box}>
              <Group transform={transform}>
                <Group transform={turns(width, height, rotation)}>
                  <Image
                    image={photo}
                    width={width}
                    height={height}
                    fit="fill"
                    sampling={fit * zoom * 3 > 1 ? SHARP : SHRUNK}
                  />
                  {!props.peek && (
                    <>
                      {patches && <Picture picture={patches} />}
                      {highlight && <Path path={highlight} color="rgba(249,115,22,0.26)" />}
                      {highlight && (
                        <Path path={highlight} color={ACCENT} style="stroke" strokeWidth={border} />
                      )}
                      <Picture picture={underlines} />
                      {labels && <Picture picture={labels} />}
                    </>
                  )}
                </Group>
              </Group>
              {ends && !props.peek && [0, 1].map((end) => <Handle key={end} knobs={knobs} end={end} />)}
            </Canvas>
          )}
          {hint}
        </View>
      </GestureDetector>
      {/* Outside, where the gestures' own keys would count as a tap */}
      {fit > 0 && isDrawn && props.onLineHold && (
        <LineButtons
          lines={lines}
          frames={frames}
          width={width}
          height={height}
          rotation={rotation}
          perPixel={fit * zoom}
          corner={cornerOf(box, base, rest)}
          view={box}
          onOpen={props.onLineHold}
          onFarFocus={(x, y) => centre(x * fit, y * fit)}
        />
      )}
    </View>
  )
})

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

function wordRange(lines: DisplayLine[], { line, word }: WordPlace) {
  const { s, e } = lines[line]?.words[word] ?? { s: 0, e: 0 }
  return { line, s, e }
}

/** From the stored photo to the turned one. */
function turns(width: number, height: number, rotation: number) {
  const rotate = (rotation * Math.PI) / 180
  const [translateX, translateY] = { 90: [height, 0], 180: [width, height], 270: [0, width] }[rotation] ?? [
    0, 0,
  ]
  return [{ translateX: translateX! }, { translateY: translateY! }, { rotate }]
}

const useStyles = makeStyles(() => ({ view: { flex: 1, overflow: 'hidden' } }))
