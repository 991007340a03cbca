import type { MultiLineString, Position } from 'geojson'
import type { Area, Line } from './sources'

export type Box = [west: number, south: number, east: number, north: number]

export const linesOf = (line: Line): Position[][] =>
  line.type === 'LineString' ? [line.coordinates] : line.coordinates
export const polygonsOf = (area: Area): Position[][][] =>
  area.type === 'Polygon' ? [area.coordinates] : area.coordinates

/** Points of the map in pixels of tiles that are 512 wide. */
export function project(zoom: number, [longitude, latitude]: Position): [number, number] {
  const size = 512 * 2 ** zoom
  const sine = Math.sin((latitude! * Math.PI) / 180)
  return [((longitude! + 180) / 360) * size, (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * size]
}

export function boxOf(points: Position[]): Box {
  const box: Box = [180, 90, -180, -90]
  for (const [x, y] of points) {
    box[0] = Math.min(box[0], x!)
    box[1] = Math.min(box[1], y!)
    box[2] = Math.max(box[2], x!)
    box[3] = Math.max(box[3], y!)
  }
  return box
}

function ringArea(ring: Position[]): number {
  let sum = 0
  for (let i = 0, j = ring.length - 1; i < ring.length; j = i++)
    sum += (ring[j]![0]! - ring[i]![0]!) * (ring[j]![1]! + ring[i]![1]!)
  return Math.abs(sum / 2)
}

const SMALLEST_PART = 0.003
const NEAR = 4
const FAR = 12

/**
 * The extent of an area's mainland with what lies near it: France without Guiana, China with Hainan. A part that is as
 * large as half the mainland counts from farther away. It runs on past 180° where the area does.
 */
export function extentOf(area: Area): Box {
  const parts = polygonsOf(area)
    .map(([outline]) => ({ size: ringArea(outline!), box: boxOf(outline!) }))
    .sort((a, b) => b.size - a.size)
  const [main, ...others] = parts
  const extent = main!.box
  for (const { size, box } of others) {
    if (size < main!.size * SMALLEST_PART) break
    const [west, south, east, north] = box
    for (const turn of [0, 360, -360]) {
      const gap = Math.max(
        west + turn - extent[2],
        extent[0] - east - turn,
        south - extent[3],
        extent[1] - north,
      )
      if (gap > (size > main!.size / 2 ? FAR : NEAR)) continue
      extent[0] = Math.min(extent[0], west + turn)
      extent[1] = Math.min(extent[1], south)
      extent[2] = Math.max(extent[2], east + turn)
      extent[3] = Math.max(extent[3], north)
      break
    }
  }
  return extent
}

export const middleOf = ([west, south, east, north]: Box): Position => [
  (west + east) / 2,
  (south + north) / 2,
]

export function isInside([x, y]: Position, area: Area): boolean {
  return polygonsOf(area).some((rings) => {
    let inside = false
    for (const ring of rings)
      for (let i = 0, j = ring.length - 1; i < ring.length; j = i++) {
        const [a, b] = [ring[i]!, ring[j]!]
        const crosses = a[1]! > y! !== b[1]! > y!
        if (crosses && x! < ((b[0]! - a[0]!) * (y! - a[1]!)) / (b[1]! - a[1]!) + a[0]!) inside = !inside
      }
    return inside
  })
}

/** The same for many points. */
export function insideOf(area: Area): (at: Position) => boolean {
  const [west, south, east, north] = boxOf(polygonsOf(area).flat(2))
  return ([x, y]) => x! >= west && x! <= east && y! >= south && y! <= north && isInside([x!, y!], area)
}

const isSamePlace = (a: Position, b: Position) => Math.abs(a[0]! - b[0]!) + Math.abs(a[1]! - b[1]!) < 0.012

/** Makes one line of those that end where another begins: a name needs a long line to stand on. */
export function joinLines(lines: Position[][]): Position[][] {
  const joined = [...lines]
  for (let i = 0; i < joined.length; i++) {
    for (let j = 0; j < joined.length; j++) {
      const [a, b] = [joined[i]!, joined[j]!]
      const whole = i !== j && joinTwo(a, b)
      if (!whole) continue
      joined[i] = whole
      joined.splice(j, 1)
      if (j < i) i--
      j = -1
    }
  }
  return joined
}

function joinTwo(a: Position[], b: Position[]): Position[] | undefined {
  if (isSamePlace(a.at(-1)!, b[0]!)) return [...a, ...b.slice(1)]
  if (isSamePlace(a.at(-1)!, b.at(-1)!)) return [...a, ...b.slice(0, -1).reverse()]
  if (isSamePlace(a[0]!, b.at(-1)!)) return [...b, ...a.slice(1)]
  if (isSamePlace(a[0]!, b[0]!)) return [...b.slice(1).reverse(), ...a]
  return undefined
}

/** Goes along a line and calls for every stretch of it that is as long as the next length says. */
function cut(
  line: Position[],
  lengths: () => number,
  onCut: (at: Position) => void,
  onCorner: (at: Position) => void,
) {
  let left = lengths()
  for (let i = 1; i < line.length; i++) {
    let from = line[i - 1]!
    const to = line[i]!
    let distance = Math.hypot(to[0]! - from[0]!, to[1]! - from[1]!)
    while (distance > left) {
      const share = left / distance
      from = [from[0]! + (to[0]! - from[0]!) * share, from[1]! + (to[1]! - from[1]!) * share]
      distance -= left
      onCut(from)
      left = lengths()
    }
    left -= distance
    onCorner(to)
  }
}

export const lengthOf = (line: Position[]): number =>
  line.reduce((sum, [x, y], i) => (i ? sum + Math.hypot(x! - line[i - 1]![0]!, y! - line[i - 1]![1]!) : 0), 0)

export function halfWay(line: Position[]): Position {
  let left = lengthOf(line) / 2
  return line.find((at, i) => i > 0 && (left -= lengthOf([line[i - 1]!, at])) <= 0)!
}

/** Rounds the corners off, `times` over. */
export function soften(line: Position[], times: number): Position[] {
  let soft = line
  const between = (a: Position, b: Position, c: Position, axis: 0 | 1) =>
    (a[axis]! + 2 * b[axis]! + c[axis]!) / 4
  for (let i = 0; i < times; i++) {
    const last = soft
    soft = last.map((point, at) => {
      const [before, after] = [last[at - 1], last[at + 1]]
      if (!before || !after) return point
      return [between(before, point, after, 0), between(before, point, after, 1)]
    })
  }
  return soft
}

/** The same course in steps of one length, without sharp corners. */
export function smooth(line: Position[], step: number): Position[] {
  const points: Position[] = [line[0]!]
  cut(
    line,
    () => step,
    (at) => points.push(at),
    () => {},
  )
  return soften([...points, line.at(-1)!], 2)
}

/** Cuts a line into dashes of a length in degrees. */
export function dash(line: MultiLineString, length: number): MultiLineString {
  const dashes: Position[][] = []
  for (const part of line.coordinates) {
    let current: Position[] | undefined
    const turn = (at: Position) => {
      if (current) dashes.push([...current, at])
      current = current ? undefined : [at]
    }
    turn(part[0]!)
    cut(
      part,
      () => (current ? length : length * 0.8),
      turn,
      (corner) => current?.push(corner),
    )
    if (current && current.length > 1) dashes.push(current)
  }
  return { type: 'MultiLineString', coordinates: dashes }
}
