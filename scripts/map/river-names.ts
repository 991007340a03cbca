import type { Point, Position } from 'geojson'
import { project, soften, type Box } from './geometry'
import { DEEPEST_NAMES, MAX_ZOOM, type DrawnFeature } from './layers'
import { findRoom, lengthAlong, type Space } from './name-boxes'
import type { PlaceName } from './names'

/** How far apart a river's names are at least, in pixels: along its line, and at points. */
const APART = 240
const POINTS_APART = 280
/** A name covers so much on both sides of its river. */
const HALF = 8
/** The renderer leaves out a name whose line turns by more than 34° within about half a letter. */
const LETTER = 8
const SHARPEST = 0.45
/** The steps in which a piece with a name is rounded off. */
export const SOFTENED = 6

/** Where a river has its name: along a piece of its line, or at a point where it begins and ends. */
export interface Spot {
  start: number
  end: number
  /** From this zoom on. */
  mz: number
}

/**
 * Where the names of a river stand on a line of it: along calm stretches within one tile and free of other names, and in
 * the gaps between those at points. `named` is where the river has names already. The deepest tiles serve the zooms beyond, too, which have room for more.
 */
export function nameSpots(
  line: Position[],
  river: PlaceName,
  tileZoom: number,
  mz: number,
  spaces: Space[],
  named: Position[],
): Spot[] {
  const spots: Spot[] = []
  const last = tileZoom === MAX_ZOOM ? DEEPEST_NAMES : tileZoom
  for (let zoom = Math.max(tileZoom, mz); zoom <= last; zoom++) {
    const looks = spaces.filter(({ tileZoom }) => tileZoom === zoom)
    const points = soften(
      line.map((point) => project(looks[0]!.zoom, point)),
      SOFTENED,
    ) as [number, number][]
    const distances = [0]
    for (let i = 1; i < points.length; i++)
      distances.push(distances[i - 1]! + distance(points[i - 1]!, points[i]!))
    const isFar = (i: number, least: number) =>
      named.every((at) => distance(project(looks[0]!.zoom, at), points[i]!) > least)
    const addSpot = (start: number, end: number) => {
      spots.push({ start, end, mz: zoom })
      named.push(line[(start + end) >> 1]!)
    }

    const boxAt = (i: number, look: Space): Box => {
      const [x, y] = points[i]!.map((value) => value * 2 ** (look.zoom - looks[0]!.zoom)) as [number, number]
      return [x - HALF, y - HALF, x + HALF, y + HALF]
    }
    const isFree = points.map((_, i) =>
      looks.every((look) => look.isFree(boxAt(i, look)) && look.kept.isFree(boxAt(i, look))),
    )
    const length = lengthAlong(river) + 12
    const tile = 512 * 2 ** (looks[0]!.zoom - tileZoom)
    for (const [start, end] of calmStretches(points, distances, isFree, length, tile)) {
      if (!isFar((start + end) >> 1, APART)) continue
      addSpot(start, end)
      for (const look of looks) for (let i = start; i <= end; i++) look.take(boxAt(i, look))
    }

    const middle = distances.at(-1)! / 2
    const fromMiddle = [...points.keys()].sort(
      (a, b) => Math.abs(distances[a]! - middle) - Math.abs(distances[b]! - middle),
    )
    // where there is always room, then where there is at times
    for (const least of [looks.length, 1])
      for (const i of fromMiddle) {
        if (!isFar(i, POINTS_APART)) continue
        const label = pointName(river, line[i]!, zoom)
        const rooms = looks.map((look) => findRoom(label, look))
        if (rooms.filter(Boolean).length < least) continue
        if (!looks.every(({ kept }, at) => rooms[at]?.every(kept.isFree) ?? true)) continue
        addSpot(i, i)
        rooms.forEach((room, at) => room?.forEach(looks[at]!.take))
      }
  }
  return spots.sort((a, b) => a.start - b.start)
}

/** A river's name at a point shows as those of lakes do. */
export const pointName = (river: PlaceName, at: Position, zoom: number): DrawnFeature<Point> => ({
  type: 'Feature',
  properties: { k: 'a', pk: 'line', r: 45, mz: zoom, ...river },
  geometry: { type: 'Point', coordinates: at },
  from: Math.min(zoom, MAX_ZOOM),
  to: Math.min(zoom, MAX_ZOOM),
})

const distance = (a: [number, number], b: [number, number]) => Math.hypot(b[0] - a[0], b[1] - a[1])

/** Stretches of a length that a name can follow, the straightest first. */
function calmStretches(
  points: [number, number][],
  distances: number[],
  isFree: boolean[],
  length: number,
  tile: number,
): [start: number, end: number][] {
  const heading = (i: number) =>
    Math.atan2(points[i]![1] - points[i - 1]![1], points[i]![0] - points[i - 1]![0])
  /** By how much the line turns at a point. */
  const turns = points.map((_, i) => {
    if (i === 0 || i === points.length - 1) return 0
    const change = heading(i + 1) - heading(i)
    return Math.abs(Math.atan2(Math.sin(change), Math.cos(change)))
  })
  const isCalm = points.map((_, i) => {
    let sum = 0
    for (let j = i; j >= 0 && distances[i]! - distances[j]! < LETTER; j--) sum += turns[j]!
    return sum < SHARPEST
  })
  const tileOf = ([x, y]: [number, number]) => `${Math.floor(x / tile)}/${Math.floor(y / tile)}`
  const tiles = points.map(tileOf)
  const found: { start: number; end: number; turned: number }[] = []
  let end = 0
  for (let start = 0; start < points.length; start++) {
    while (end < points.length && distances[end]! - distances[start]! < length) end++
    if (end >= points.length) break
    let turned = 0
    for (let i = start; i <= end && turned < Infinity; i++)
      turned = isFree[i] && isCalm[i] && tiles[i] === tiles[start] ? turned + turns[i]! : Infinity
    if (turned < Infinity) found.push({ start, end, turned })
  }
  return found.sort((a, b) => a.turned - b.turned).map(({ start, end }) => [start, end])
}
