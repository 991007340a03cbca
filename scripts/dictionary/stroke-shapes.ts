export type StrokeLine = [x: number, y: number][]

/** How unlike the strokes of two drawings are, whatever the size of each: 0 for the same. */
export function unlikeness(some: StrokeLine[], others: StrokeLine[]): number {
  const [first, second] = [inUnitBox(some.flatMap(threePoints)), inUnitBox(others.flatMap(threePoints))]
  const distances = first.map(([x, y], i) => Math.hypot(x - second[i]![0], y - second[i]![1]))
  return distances.reduce((sum, distance) => sum + distance, 0) / distances.length
}

const threePoints = (line: StrokeLine): StrokeLine => [line[0]!, line[line.length >> 1]!, line.at(-1)!]

function inUnitBox(points: StrokeLine): StrokeLine {
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)]
  const [left, bottom] = [Math.min(...xs), Math.min(...ys)]
  const [width, height] = [Math.max(...xs) - left || 1, Math.max(...ys) - bottom || 1]
  return points.map(([x, y]) => [(x - left) / width, (y - bottom) / height])
}
