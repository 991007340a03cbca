import type { Point, Quad } from './records'

type Extent = [start: number, end: number, top: number, bottom: number]

/** A line of text with axes of its own: one along the text, one across it, in pixels from its first character. */
export interface LineFrame {
  /** Unit vectors along and across. */
  u: Point
  n: Point
  origin: Point
  chars: Extent[]
  /** Where the line's characters begin and end across it. */
  b0: number
  b1: number
  /** Median height of the characters. */
  height: number
  /** In degrees. */
  angle: number
}

const dot = (a: Point, b: Point) => a[0] * b[0] + a[1] * b[1]
const minus = (a: Point, b: Point): Point => [a[0] - b[0], a[1] - b[1]]

export const centreOf = (quad: Quad): Point => [
  quad.reduce((sum, [x]) => sum + x, 0) / 4,
  quad.reduce((sum, [, y]) => sum + y, 0) / 4,
]

export function lineFrame(quads: Quad[]): LineFrame | null {
  const [first] = quads
  if (!first) return null
  const origin = centreOf(first)
  const u = directionOf(quads.length > 1 ? minus(centreOf(quads.at(-1)!), origin) : minus(first[1], first[0]))
  const n: Point = [-u[1], u[0]]
  const chars = quads.map((quad): Extent => {
    const along = quad.map((corner) => dot(minus(corner, origin), u))
    const across = quad.map((corner) => dot(minus(corner, origin), n))
    return [Math.min(...along), Math.max(...along), Math.min(...across), Math.max(...across)]
  })
  return { u, n, origin, chars, ...bandOf(chars), angle: (Math.atan2(u[1], u[0]) * 180) / Math.PI }
}

function directionOf([x, y]: Point): Point {
  const length = Math.hypot(x, y)
  return length > 1 ? [x / length, y / length] : [1, 0]
}

/** What a frame tells about the height of its characters. */
export function bandOf(chars: Extent[]): Pick<LineFrame, 'b0' | 'b1' | 'height'> {
  const heights = chars.map(([, , top, bottom]) => bottom - top).sort((a, b) => a - b)
  return {
    b0: Math.min(...chars.map(([, , top]) => top)),
    b1: Math.max(...chars.map(([, , , bottom]) => bottom)),
    height: heights[Math.floor(heights.length / 2)]!,
  }
}

export const toPhoto = ({ origin, u, n }: LineFrame, a: number, b: number): Point => [
  origin[0] + a * u[0] + b * n[0],
  origin[1] + a * u[1] + b * n[1],
]

export function wordSpan({ chars }: LineFrame, s: number, e: number): [number, number] | null {
  const word = chars.slice(s, e)
  if (e <= s || word.length === 0) return null
  return [Math.min(...word.map(([start]) => start)), Math.max(...word.map(([, end]) => end))]
}

export function wordBand({ chars }: LineFrame, s: number, e: number): [number, number] | null {
  const word = chars.slice(s, e)
  if (e <= s || word.length === 0) return null
  return [Math.min(...word.map(([, , top]) => top)), Math.max(...word.map(([, , , bottom]) => bottom))]
}

/** Around a word, with more room below it: handles hang from the lower corners. */
export function wordPolygon(frame: LineFrame, s: number, e: number): Quad | null {
  const span = wordSpan(frame, s, e)
  const band = wordBand(frame, s, e)
  if (!span || !band) return null
  return rectangle(frame, span, [band[0] - 0.1 * frame.height, band[1] + 0.25 * frame.height])
}

const rectangle = (frame: LineFrame, [lo, hi]: [number, number], [top, bottom]: [number, number]): Quad => [
  toPhoto(frame, lo, top),
  toPhoto(frame, hi, top),
  toPhoto(frame, hi, bottom),
  toPhoto(frame, lo, bottom),
]

/** The place between two characters that is nearest to the point: 0 is before the first one. */
export function nearestBoundary({ chars, origin, u }: LineFrame, point: Point): number {
  const a = dot(minus(point, origin), u)
  const boundaries = [
    chars[0]![0],
    ...chars.slice(1).map(([start], i) => (chars[i]![1] + start) / 2),
    chars.at(-1)![1],
  ]
  return indexOfLeast(boundaries.map((boundary) => Math.abs(boundary - a)))
}

export function charAt({ chars, origin, u }: LineFrame, point: Point): number {
  const a = dot(minus(point, origin), u)
  return Math.max(0, indexOfLeast(chars.map(([start, end]) => Math.max(start - a, a - end, 0))))
}

const indexOfLeast = (values: number[]) => values.indexOf(Math.min(...values))

export function underline(frame: LineFrame, s: number, e: number): [Point, Point] | null {
  const span = wordSpan(frame, s, e)
  const band = wordBand(frame, s, e)
  if (!span || !band) return null
  const inset = Math.min(0.06 * frame.height, 0.15 * (span[1] - span[0]))
  const b = band[1] + 0.06 * frame.height
  return [toPhoto(frame, span[0] + inset, b), toPhoto(frame, span[1] - inset, b)]
}

/** Where the line's characters begin and end along it. */
export const lineSpan = (frame: LineFrame): [number, number] =>
  wordSpan(frame, 0, frame.chars.length) ?? [0, 0]

/** A rectangle around a whole line, with its middle and its length. */
export interface LinePatch {
  points: Quad
  centre: Point
  length: number
}

export function linePatch(frame: LineFrame): LinePatch {
  const [lo, hi] = lineSpan(frame)
  const { b0, b1 } = frame
  const margin = 0.12 * frame.height
  return {
    points: rectangle(frame, [lo - margin, hi + margin], [b0 - margin, b1 + margin]),
    centre: toPhoto(frame, (lo + hi) / 2, (b0 + b1) / 2),
    length: hi - lo + 2 * margin,
  }
}

export function pointInPolygon([x, y]: Point, polygon: readonly Point[]): boolean {
  let inside = false
  polygon.forEach(([xi, yi], i) => {
    const [xj, yj] = polygon.at(i - 1)!
    if (yi > y !== yj > y && x < xi + ((xj - xi) * (y - yi)) / (yj - yi)) inside = !inside
  })
  return inside
}
