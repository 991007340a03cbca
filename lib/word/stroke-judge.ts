export type StrokePoint = readonly [x: number, y: number]

/** Lines are compared at this many points. */
const SAMPLES = 24

// How far a stroke may be off at a leniency of 1, in a square of 1024 units
const FARTHEST = 170
const MOST_TURNED = 0.35
const SHORTEST = 0.45
const LONGEST = 2.2

/** Less is a touch, not a stroke. */
const TOUCH = 12

/** What a learner has drawn in place of the stroke whose number is `next`; null when nothing was drawn at all. */
export function judgeStroke(
  drawn: StrokePoint[],
  medians: StrokePoint[][],
  next: number,
  leniency: number,
): 'right' | 'wrong' | null {
  if (lineLength(drawn) < TOUCH) return null
  const line = resample(drawn)
  const fit = compare(line, resample(medians[next]!))
  const isLike =
    fit.distance <= FARTHEST * leniency &&
    fit.turn <= MOST_TURNED * leniency &&
    fit.length >= SHORTEST &&
    fit.length <= LONGEST
  // parallel strokes lie close together: what fits a later one far better was meant for that one
  const isLater = medians
    .slice(next + 1)
    .some((median) => 2 * compare(line, resample(median)).distance < fit.distance)
  return isLike && !isLater ? 'right' : 'wrong'
}

/** How far apart two lines are, how differently they run, and how long the first is beside the second. */
function compare(line: StrokePoint[], model: StrokePoint[]) {
  let distance = 0
  let turn = 0
  for (let i = 0; i < SAMPLES; i++) {
    distance += gap(line[i]!, model[i]!)
    if (i > 0) turn += 1 - cosine(line[i - 1]!, line[i]!, model[i - 1]!, model[i]!)
  }
  return {
    distance: distance / SAMPLES,
    turn: turn / (SAMPLES - 1),
    length: lineLength(line) / (lineLength(model) || 1),
  }
}

/** The line as points at even distances, its two ends included. */
function resample(line: StrokePoint[]): StrokePoint[] {
  const step = lineLength(line) / (SAMPLES - 1)
  const points = [line[0]!]
  let left = step
  for (let i = 1; i < line.length; i++) {
    let from = line[i - 1]!
    const to = line[i]!
    for (let rest = gap(from, to); rest >= left && points.length < SAMPLES - 1; rest = gap(from, to)) {
      const part = left / rest
      from = [from[0] + part * (to[0] - from[0]), from[1] + part * (to[1] - from[1])]
      points.push(from)
      left = step
    }
    left -= gap(from, to)
  }
  while (points.length < SAMPLES) points.push(line.at(-1)!)
  return points
}

const gap = ([x1, y1]: StrokePoint, [x2, y2]: StrokePoint) => Math.hypot(x2 - x1, y2 - y1)

const lineLength = (line: StrokePoint[]) =>
  line.reduce((length, point, i) => length + (i > 0 ? gap(line[i - 1]!, point) : 0), 0)

function cosine(a1: StrokePoint, a2: StrokePoint, b1: StrokePoint, b2: StrokePoint): number {
  const lengths = gap(a1, a2) * gap(b1, b2)
  return lengths && ((a2[0] - a1[0]) * (b2[0] - b1[0]) + (a2[1] - a1[1]) * (b2[1] - b1[1])) / lengths
}
