import { useMemo, useRef } from 'react'
import { linePatch, wordPolygon } from '@/lib/picture-text/line-frame'
import type { DisplayLine, Point } from '@/lib/picture-text/records'
import { rotatePoint } from '@/lib/picture-text/rotation'
import {
  dragRange,
  readingOrder,
  sameRange,
  selectionPolygons,
  type TextRange,
} from '@/lib/picture-text/selection'
import type { Frames, WordPlace } from '@/lib/picture-text/taps'
import type { RangeEnds } from './handles'
import type { ScanViewerProps } from './ScanViewer'

/** What is lit, and the ends of a selection that can be dragged. */
export function useSelected(
  { lines, selection, heldRanges, range, onRangeDrag, width, height, rotation }: ScanViewerProps,
  { readFrames, frames }: { readFrames: Frames; frames: Frames },
) {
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
  const drag = (handle: 0 | 1, point: Point) => {
    const current = pending.current ?? range
    if (!current || !onRangeDrag) return
    const next = dragRange(current, handle, point, frames, order)
    if (sameRange(next, current)) return
    pending.current = next
    onRangeDrag(next, false)
  }
  const dragEnd = () => {
    if (pending.current) onRangeDrag?.(pending.current, true)
    pending.current = null
  }
  return { selected, ends, drag, dragEnd }
}

function wordRange(lines: DisplayLine[], { line, word }: WordPlace) {
  const { s, e } = lines[line]?.words[word] ?? { s: 0, e: 0 }
  return { line, s, e }
}
