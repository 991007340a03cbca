export type InkPoint = readonly [x: number, y: number]

/** The points of one touch in the order drawn; a tap has one. y grows downwards. */
export type Stroke = readonly InkPoint[]

/** The strokes of one character in the order drawn. */
export type Drawing = readonly Stroke[]

/** What is thinner than this is a line, and keeps its shape. */
const THIN = 0.02

const SHORTEST_INK = 0.05

export const inkDistance = ([x1, y1]: InkPoint, [x2, y2]: InkPoint): number => Math.hypot(x2 - x1, y2 - y1)

/**
 * Moves and stretches a drawing into the square from 0 to 1. Where most of the ink is counts as much as the outermost
 * points, so that one stroke that runs far out doesn't shrink all others; flat and narrow characters get rounder, as
 * people draw them in very different proportions.
 */
export function normalize(drawing: Drawing): InkPoint[][] {
  const { center, width, height } = extent(drawing)
  const longer = Math.max(width, height, 1e-6)
  const ratio = Math.min(width, height) / longer
  const stretched = Math.sqrt(Math.sin((Math.PI / 2) * ratio))
  const scaleOf = (side: number, isLonger: boolean) => (isLonger || ratio <= THIN ? longer : side / stretched)
  const scaleX = scaleOf(width, width >= height)
  const scaleY = scaleOf(height, height > width)
  return drawing.map((stroke) =>
    stroke.map(([x, y]): InkPoint => [(x - center[0]) / scaleX + 0.5, (y - center[1]) / scaleY + 0.5]),
  )
}

/** The middle and the size of a drawing: the mean of its bounding box and of how its ink is spread. */
function extent(drawing: Drawing) {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity]
  let [ink, sumX, sumY, squaresX, squaresY] = [0, 0, 0, 0, 0]
  for (const stroke of drawing) {
    for (const [i, point] of stroke.entries()) {
      const [x, y] = point
      left = Math.min(left, x)
      right = Math.max(right, x)
      top = Math.min(top, y)
      bottom = Math.max(bottom, y)
      if (i === 0) continue
      const before = stroke[i - 1]!
      const length = inkDistance(before, point)
      const [middleX, middleY] = [(before[0] + x) / 2, (before[1] + y) / 2]
      ink += length
      sumX += length * middleX
      sumY += length * middleY
      squaresX += length * middleX ** 2
      squaresY += length * middleY ** 2
    }
  }
  const box = {
    center: [(left + right) / 2, (top + bottom) / 2] as const,
    width: right - left,
    height: bottom - top,
  }
  if (ink === 0) return box
  const [inkX, inkY] = [sumX / ink, sumY / ink]
  const spread = (squares: number, mean: number) => 4 * Math.sqrt(Math.max(0, squares / ink - mean ** 2))
  return {
    center: [(box.center[0] + inkX) / 2, (box.center[1] + inkY) / 2] as const,
    width: (box.width + spread(squaresX, inkX)) / 2,
    height: (box.height + spread(squaresY, inkY)) / 2,
  }
}

/** Points at even distances along a stroke, its two ends included. */
export function resample(stroke: Stroke, step: number): InkPoint[] {
  if (stroke.length < 2) return [...stroke]
  const points = [stroke[0]!]
  let covered = 0
  for (let i = 1; i < stroke.length; i++) {
    const [from, to] = [stroke[i - 1]!, stroke[i]!]
    const length = inkDistance(from, to)
    if (length === 0) continue
    let at = step - covered
    for (; at <= length; at += step) {
      const part = at / length
      points.push([from[0] + part * (to[0] - from[0]), from[1] + part * (to[1] - from[1])])
    }
    covered = length - (at - step)
  }
  const [last, end] = [points.at(-1)!, stroke.at(-1)!]
  if (last[0] !== end[0] || last[1] !== end[1]) points.push(end)
  return points
}

/** How much was drawn, once the drawing has the size that all have. */
export function inkLength(drawing: Drawing): number {
  let length = 0
  for (const stroke of normalize(drawing)) {
    for (let i = 1; i < stroke.length; i++) length += inkDistance(stroke[i - 1]!, stroke[i]!)
  }
  return Math.max(length, SHORTEST_INK)
}
