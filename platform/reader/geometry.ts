/** x and y, in pixels of a picture */
export type Point = [number, number]

/**
 * The corners of a character or a line: where it starts at the top, ends at the top, ends at the bottom and starts at
 * the bottom. Vertical text runs downwards, so its first corner is the upper right one.
 */
export type Quad = [Point, Point, Point, Point]

/** The point that lies the share `t` of the way from `a` to `b`. */
export const between = (a: Point, b: Point, t: number): Point => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
]

export const distance = (a: Point, b: Point): number => Math.hypot(b[0] - a[0], b[1] - a[1])

export const halfTurn = ([a, b, c, d]: Quad): Quad => [c, d, a, b]

/** The part of a quad between two shares of its length. */
export const slice = ([a, b, c, d]: Quad, start: number, end: number): Quad => [
  between(a, b, start),
  between(a, b, end),
  between(d, c, end),
  between(d, c, start),
]

/** A rectangle at any angle: `along` is the direction of a side, `length` and `height` reach from end to end. */
export interface TurnedBox {
  centre: Point
  along: Point
  length: number
  height: number
}

/** The smallest rectangle around the points. One of its sides lies along a side of their hull. */
export function tightestBox(points: Point[]): TurnedBox {
  const hull = convexHull(points)
  let best: TurnedBox = { centre: points[0]!, along: [1, 0], length: 0, height: 0 }
  let area = Infinity
  hull.forEach((p, i) => {
    const q = hull[(i + 1) % hull.length]!
    const side = distance(p, q)
    if (side === 0) return
    const along: Point = [(q[0] - p[0]) / side, (q[1] - p[1]) / side]
    const box = boxAlong(hull, along)
    if (box.length * box.height >= area) return
    area = box.length * box.height
    best = box
  })
  return best
}

function boxAlong(points: Point[], along: Point): TurnedBox {
  const [ux, uy] = along
  let [a0, a1, b0, b1] = [Infinity, -Infinity, Infinity, -Infinity]
  for (const [x, y] of points) {
    const a = x * ux + y * uy
    const b = y * ux - x * uy
    a0 = Math.min(a0, a)
    a1 = Math.max(a1, a)
    b0 = Math.min(b0, b)
    b1 = Math.max(b1, b)
  }
  const [a, b] = [(a0 + a1) / 2, (b0 + b1) / 2]
  return { centre: [a * ux - b * uy, a * uy + b * ux], along, length: a1 - a0, height: b1 - b0 }
}

function convexHull(points: Point[]): Point[] {
  const sorted = [...points].sort((p, q) => p[0] - q[0] || p[1] - q[1])
  return [...halfHull(sorted), ...halfHull(sorted.reverse())]
}

function halfHull(sorted: Point[]): Point[] {
  const hull: Point[] = []
  for (const p of sorted) {
    while (hull.length > 1 && !turnsLeft(hull.at(-2)!, hull.at(-1)!, p)) hull.pop()
    hull.push(p)
  }
  return hull.slice(0, -1)
}

const turnsLeft = (a: Point, b: Point, c: Point) =>
  (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0]) > 0
