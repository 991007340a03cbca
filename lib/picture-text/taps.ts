import { pointInPolygon, wordPolygon, type LineFrame } from './line-frame'
import type { DisplayLine, Point, Quad } from './records'

// Which word a finger means. Fingers are measured in points of the screen, words in pixels of the picture.

/** A tap beside all words still means one that is as near as this. */
export const NEAR_WORD_DP = 12
/** A tap as near as this leaves the selection alone. */
export const NEAR_SELECTION_DP = 24

export interface PictureTap {
  at: Point
  /** Points of the screen for each pixel of the picture. */
  dpPerPx: number
}

export interface WordPlace {
  line: number
  /** Index among the line's words. */
  word: number
}

export interface WordTarget extends WordPlace {
  poly: Quad
}

/** Frames by the index of their line. */
export type Frames = readonly (LineFrame | null | undefined)[]

type Size = { width: number; height: number }

/** From a tap on a preview that the picture fills. */
export function previewTapToPicture([x, y]: Point, view: Size, picture: Size): PictureTap | null {
  if (!(Math.min(view.width, view.height, picture.width, picture.height) > 0)) return null
  const dpPerPx = Math.max(view.width / picture.width, view.height / picture.height)
  const at: Point = [
    (x - (view.width - picture.width * dpPerPx) / 2) / dpPerPx,
    (y - (view.height - picture.height * dpPerPx) / 2) / dpPerPx,
  ]
  const isInside = at[0] >= 0 && at[1] >= 0 && at[0] <= picture.width && at[1] <= picture.height
  return isInside ? { at, dpPerPx } : null
}

export function distanceToSegment([px, py]: Point, [ax, ay]: Point, [bx, by]: Point): number {
  const [dx, dy] = [bx - ax, by - ay]
  const length = dx * dx + dy * dy
  const t = length > 0 ? Math.min(1, Math.max(0, ((px - ax) * dx + (py - ay) * dy) / length)) : 0
  return Math.hypot(px - ax - t * dx, py - ay - t * dy)
}

/** 0 inside. */
export function distanceToPolygon(point: Point, polygon: readonly Point[]): number {
  if (pointInPolygon(point, polygon)) return 0
  return Math.min(...polygon.map((corner, i) => distanceToSegment(point, polygon.at(i - 1)!, corner)))
}

export function nearestWord(targets: WordTarget[], point: Point, within: number): WordPlace | null {
  let nearest: WordPlace | null = null
  let least = Infinity
  for (const { line, word, poly } of targets) {
    const distance = distanceToPolygon(point, poly)
    if (distance > within || distance >= least) continue
    least = distance
    nearest = { line, word }
  }
  return nearest
}

export const wordTargets = (lines: DisplayLine[], frames: Frames): WordTarget[] =>
  lines.flatMap(({ index, words, hidden }) => {
    const frame = frames[index]
    if (hidden || !frame) return []
    return words.flatMap(({ s, e }, word) => {
      const poly = wordPolygon(frame, s, e)
      return poly ? [{ line: index, word, poly }] : []
    })
  })

/** What a tap beside all words does: it picks a near one, or it keeps or clears the selection. */
export function emptyTap(
  at: Point,
  dpPerPx: number,
  targets: WordTarget[],
  selection: readonly (readonly Point[])[],
  nearHandle = false,
): WordPlace | 'keep' | 'clear' {
  if (!(dpPerPx > 0)) return 'keep'
  const word = nearestWord(targets, at, NEAR_WORD_DP / dpPerPx)
  if (word) return word
  if (selection.length === 0) return 'clear'
  const distance = Math.min(...selection.map((polygon) => distanceToPolygon(at, polygon)))
  return nearHandle || distance <= NEAR_SELECTION_DP / dpPerPx ? 'keep' : 'clear'
}
