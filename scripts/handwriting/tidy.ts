import { inkDistance, type Drawing, type InkPoint } from '@/lib/handwriting/drawing'

const TOLERANCE = 0.025
const STRAIGHTEN_DEGREES = 24
const SNAP_DISTANCE = 0.1

/** The drawing as print would have it: straight lines that meet. */
export function tidy(drawing: Drawing): InkPoint[][] {
  const strokes = drawing.map((stroke) => straighten(simplify(stroke)))
  for (const stroke of strokes) {
    snap(stroke, 0, strokes)
    snap(stroke, stroke.length - 1, strokes)
  }
  return strokes
}

/** Leaves out the points that hardly bend a line (Ramer–Douglas–Peucker). */
function simplify(stroke: readonly InkPoint[]): InkPoint[] {
  if (stroke.length < 3) return [...stroke]
  const [first, last] = [stroke[0]!, stroke.at(-1)!]
  const chord = inkDistance(first, last) || 1e-9
  let [farthest, split] = [TOLERANCE, 0]
  for (let i = 1; i < stroke.length - 1; i++) {
    const [x, y] = stroke[i]!
    const area = (last[0] - first[0]) * (first[1] - y) - (first[0] - x) * (last[1] - first[1])
    const off = Math.abs(area) / chord
    if (off > farthest) [farthest, split] = [off, i]
  }
  if (!split) return [first, last]
  return [...simplify(stroke.slice(0, split + 1)).slice(0, -1), ...simplify(stroke.slice(split))]
}

/** Makes lines level or upright that nearly are. */
function straighten(stroke: InkPoint[]): InkPoint[] {
  const points = [...stroke]
  for (let i = 1; i < points.length; i++) {
    const [from, to] = [points[i - 1]!, points[i]!]
    const degrees = Math.abs((Math.atan2(to[1] - from[1], to[0] - from[0]) * 180) / Math.PI)
    if (degrees < STRAIGHTEN_DEGREES || degrees > 180 - STRAIGHTEN_DEGREES) {
      const y = (from[1] + to[1]) / 2
      points[i - 1] = [from[0], y]
      points[i] = [to[0], y]
    } else if (Math.abs(degrees - 90) < STRAIGHTEN_DEGREES) {
      const x = (from[0] + to[0]) / 2
      points[i - 1] = [x, from[1]]
      points[i] = [x, to[1]]
    }
  }
  return points
}

/** Moves an end of a stroke onto the stroke beside it; rather onto a corner of that than between two. */
function snap(stroke: InkPoint[], end: number, strokes: InkPoint[][]): void {
  const point = stroke[end]!
  let nearest = SNAP_DISTANCE
  let target = point
  for (const other of strokes) {
    if (other === stroke) continue
    for (let i = 1; i < other.length; i++) {
      const [from, to] = [other[i - 1]!, other[i]!]
      for (const corner of [from, to]) {
        const away = inkDistance(point, corner)
        if (away < 1.3 * nearest && away < nearest + 0.02) [nearest, target] = [away, corner]
      }
      const foot = footOn(from, to, point)
      const away = inkDistance(point, foot)
      if (away < nearest) [nearest, target] = [away, foot]
    }
  }
  stroke[end] = target
}

/** The point between two others that is nearest to a third. */
function footOn([x1, y1]: InkPoint, [x2, y2]: InkPoint, [x, y]: InkPoint): InkPoint {
  const [dx, dy] = [x2 - x1, y2 - y1]
  const along = ((x - x1) * dx + (y - y1) * dy) / (dx ** 2 + dy ** 2 || 1)
  const part = Math.min(Math.max(along, 0), 1)
  return [x1 + part * dx, y1 + part * dy]
}
