import type { TurnedBox } from '@/platform/reader/geometry'
import { inReadingOrder } from '@/platform/reader/reading-order'
import { centreOf, lineSpan, nearestBoundary, toPhoto, wordPolygon, type LineFrame } from './line-frame'
import type { DisplayLine, OcrLine, Point, Quad } from './records'
import { distanceToSegment, type Frames } from './taps'

/**
 * A selection: from `s` on its line to before `e` on the same line or, with `endLine`, on a later one in reading order.
 * It always holds a character.
 */
export interface TextRange {
  line: number
  s: number
  e: number
  endLine?: number
}

export interface RangePart {
  line: number
  s: number
  e: number
}

/** The lines with words, as somebody reads them. */
export function readingOrder(lines: DisplayLine[], frames: Frames): number[] {
  const shown = lines.flatMap(({ index, hidden, words }) => {
    const frame = frames[index]
    return !hidden && words.length > 0 && frame && frame.chars.length > 0 ? [{ index, frame }] : []
  })
  return inReadingOrder(shown, ({ frame }) => frameBox(frame)).map(({ index }) => index)
}

function frameBox(frame: LineFrame): TurnedBox {
  const [start, end] = lineSpan(frame)
  return {
    centre: toPhoto(frame, (start + end) / 2, (frame.b0 + frame.b1) / 2),
    along: frame.u,
    length: end - start,
    height: frame.height,
  }
}

/** The pieces of a selection, line by line. */
export function rangeParts(
  { line, s, e, endLine = line }: TextRange,
  order: number[],
  charCount: (line: number) => number,
): RangePart[] {
  if (endLine === line) return [{ line, s, e }]
  const [from, to] = [order.indexOf(line), order.indexOf(endLine)]
  const start = { line, s, e: charCount(line) }
  if (from < 0 || to <= from) return [start]
  const between = order.slice(from + 1, to).map((middle) => ({ line: middle, s: 0, e: charCount(middle) }))
  return [start, ...between, { line: endLine, s: 0, e }]
}

export function selectionPolygons(range: TextRange | null, frames: Frames, order: number[]): Quad[] {
  if (!range) return []
  return rangeParts(range, order, (line) => frames[line]?.chars.length ?? 0).flatMap(({ line, s, e }) => {
    const frame = frames[line]
    const polygon = frame && wordPolygon(frame, s, e)
    return polygon ? [polygon] : []
  })
}

/** The same characters where the picture was read anew, in other lines perhaps. */
export function moveRange(
  { line, s, e, endLine = line }: TextRange,
  from: OcrLine[],
  to: OcrLine[],
): TextRange {
  const chars = to.flatMap(({ chars }, line) =>
    chars.map((quad, at) => ({ line, at, centre: centreOf(quad) })),
  )
  const find = (quad: Quad) => {
    const [x, y] = centreOf(quad)
    const far = ({ centre }: (typeof chars)[number]) => Math.hypot(centre[0] - x, centre[1] - y)
    return chars.reduce((best, char) => (far(char) < far(best) ? char : best))
  }
  const [first, last] = [find(from[line]!.chars[s]!), find(from[endLine]!.chars[e - 1]!)]
  return {
    line: first.line,
    s: first.at,
    e: last.at + 1,
    ...(last.line !== first.line && { endLine: last.line }),
  }
}

export const sameRange = (a: TextRange, b: TextRange): boolean =>
  a.line === b.line && a.s === b.s && a.e === b.e && (a.endLine ?? a.line) === (b.endLine ?? b.line)

/** The level at which the handles hang. */
function distanceToLowerEdge(frame: LineFrame | null | undefined, point: Point): number {
  if (!frame || frame.chars.length === 0) return Infinity
  const [lo, hi] = lineSpan(frame)
  const level = frame.b1 + 0.25 * frame.height
  return distanceToSegment(point, toPhoto(frame, lo, level), toPhoto(frame, hi, level))
}

/** Moves the start (0) or the end (1) of a selection to where a finger drags it. Neither passes the other. */
export function dragRange(
  range: TextRange,
  handle: 0 | 1,
  point: Point,
  frames: Frames,
  order: number[],
): TextRange {
  const { line, s, e, endLine = line } = range
  const [from, to] = [order.indexOf(line), order.indexOf(endLine)]
  const reachable = from < 0 || to < 0 ? [] : handle === 0 ? order.slice(0, to + 1) : order.slice(from)

  let nearest = handle === 0 ? line : endLine
  let least = distanceToLowerEdge(frames[nearest], point)
  for (const candidate of reachable) {
    const distance = distanceToLowerEdge(frames[candidate], point)
    if (distance < least) [nearest, least] = [candidate, distance]
  }
  const frame = frames[nearest]
  if (!frame || frame.chars.length === 0) return range
  const boundary = nearestBoundary(frame, point)
  if (handle === 1)
    return nearest === line
      ? { line, s, e: Math.max(boundary, s + 1) }
      : { line, s, e: Math.max(boundary, 1), endLine: nearest }
  return nearest === endLine
    ? { line: endLine, s: Math.min(boundary, e - 1), e }
    : { line: nearest, s: Math.min(boundary, frame.chars.length - 1), e, endLine }
}

/** The selected text as the search takes it. */
export function rangeText(texts: string[], range: TextRange, order: number[]): string {
  const lines = texts.map((text) => [...text])
  const pieces = rangeParts(range, order, (line) => lines[line]?.length ?? 0).map(({ line, s, e }) =>
    (lines[line] ?? []).slice(s, e).join(''),
  )
  return searchText(pieces.join(' '))
}

const SPACE_BY_CHINESE =
  /(?<=[\u3400-\u4DBF\u4E00-\u9FFF\uF900-\uFAFF])\s+|\s+(?=[\u3400-\u4DBF\u4E00-\u9FFF\uF900-\uFAFF])/g

/** Chinese is written without spaces; other words keep one between them. */
export const searchText = (text: string): string =>
  text.replace(SPACE_BY_CHINESE, '').replace(/\s+/g, ' ').trim()
