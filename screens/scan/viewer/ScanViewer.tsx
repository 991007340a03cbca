import { memo, useState } from 'react'
import { View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useDerivedValue } from 'react-native-reanimated'
import { charAt, linePatch, pointInPolygon } from '@/lib/picture-text/line-frame'
import type { AiUnit, DisplayLine, LineBands, OcrLine, Point } from '@/lib/picture-text/records'
import { rotatedSize, unrotatePoint } from '@/lib/picture-text/rotation'
import type { TextRange } from '@/lib/picture-text/selection'
import { wordTargets, type WordPlace } from '@/lib/picture-text/taps'
import { makeStyles } from '@/ui/make-styles'
import { useSize } from '@/ui/use-size'
import { LineButtons } from './LineButtons'
import { PhotoCanvas } from './PhotoCanvas'
import { useFrames } from './use-frames'
import { useOverlays } from './use-overlays'
import { usePatches } from './use-patches'
import { useIsDrawn, usePhoto } from './use-photo'
import { useSelected } from './use-selected'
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

/** A photo with its words underlined, with their pinyin, or with the English painted over the lines. */
export const ScanViewer = memo(function ScanViewer(props: ScanViewerProps) {
  const { width, height, rotation, lines, mode, peek } = props
  const styles = useStyles()
  const { size: box, ...measured } = useSize()
  const photo = usePhoto(props.uri)
  const isDrawn = useIsDrawn(photo)
  const [rest, setRest] = useState<ZoomPlace>({ scale: 1 })

  const [shownWidth, shownHeight] = rotatedSize(width, height, rotation)
  const fit = Math.min(box.width / shownWidth, box.height / shownHeight)
  const base = { width: shownWidth * fit, height: shownHeight * fit }
  const restingPerPixel = fit * rest.scale

  const { readFrames, frames } = useFrames(photo, props)
  const english = usePatches(props)
  const { selected, ends, drag, dragEnd } = useSelected(props, { readFrames, frames })

  const toPhoto = (x: number, y: number): Point => {
    const { x: baseX, y: baseY } = spotAt(x, y)
    return unrotatePoint([baseX / fit, baseY / fit], width, height, rotation)
  }
  const wordAt = (point: Point) => wordTargets(lines, frames).find(({ poly }) => pointInPolygon(point, poly))
  const lineAt = (point: Point, isMeant: (line: DisplayLine) => boolean) =>
    lines.find((line) => {
      const frame = frames[line.index]
      return frame && isMeant(line) && pointInPolygon(point, linePatch(frame).points)
    })?.index
  const tap = (x: number, y: number, nearHandle: boolean) => {
    const point = toPhoto(x, y)
    const covered = lineAt(point, english.isPatched)
    if (covered !== undefined) return english.lift(covered)
    const target = wordAt(point)
    if (target) props.onWordTap({ line: target.line, word: target.word })
    else props.onEmptyTap(point, fit * place.get().scale, nearHandle)
  }
  const hold = (x: number, y: number) => {
    const point = toPhoto(x, y)
    const line = lineAt(point, ({ hidden, words }) => !hidden && words.length > 0) ?? wordAt(point)?.line
    if (line === undefined) return
    const frame = frames[line]
    props.onLineHold?.(line, frame ? charAt(frame, point) : 0)
  }
  const { gesture, place, knobs, spotAt, centre } = useZoom(
    measured.ref,
    box,
    base,
    { ends, fit },
    {
      onTap: tap,
      onHold: hold,
      onDrag: (handle, x, y) => drag(handle, toPhoto(x, y)),
      onDragEnd: dragEnd,
      onSettle: setRest,
    },
  )
  const corner = useDerivedValue(() => cornerOf(box, base, place.value))
  const perPixel = useDerivedValue(() => fit * place.value.scale)

  const overlays = useOverlays(isDrawn && photo ? photo : null, props, frames, english, fit, restingPerPixel)
  const { hint, touch } = useZoomHint(overlays.isPartial && !peek, mode, rest.scale)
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
          {fit > 0 && photo && (
            <PhotoCanvas
              photo={photo}
              width={width}
              height={height}
              rotation={rotation}
              view={box}
              corner={corner}
              perPixel={perPixel}
              restingPerPixel={restingPerPixel}
              overlays={peek ? null : overlays}
              selected={selected}
              knobs={ends && knobs}
            />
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
          perPixel={restingPerPixel}
          corner={cornerOf(box, base, rest)}
          view={box}
          onOpen={props.onLineHold}
          onFarFocus={(x, y) => centre(x * fit, y * fit)}
        />
      )}
    </View>
  )
})

const useStyles = makeStyles(() => ({ view: { flex: 1, overflow: 'hidden' } }))
