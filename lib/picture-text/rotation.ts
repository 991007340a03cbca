import type { Point } from './records'

// A picture of w × h pixels may be shown turned clockwise by quarter turns.

const quarterTurns = (rotation: number) => (((rotation % 360) + 360) % 360) / 90

export const rotatedSize = (w: number, h: number, rotation: number): [number, number] =>
  rotation % 180 === 0 ? [w, h] : [h, w]

/** From the stored picture to the turned one. */
export function rotatePoint([x, y]: Point, w: number, h: number, rotation: number): Point {
  const turned: Point[] = [
    [x, y],
    [h - y, x],
    [w - x, h - y],
    [y, w - x],
  ]
  return turned[quarterTurns(rotation)] ?? [x, y]
}

/** From the turned picture back. */
export function unrotatePoint([x, y]: Point, w: number, h: number, rotation: number): Point {
  const turned: Point[] = [
    [x, y],
    [y, h - x],
    [w - x, h - y],
    [w - y, x],
  ]
  return turned[quarterTurns(rotation)] ?? [x, y]
}
