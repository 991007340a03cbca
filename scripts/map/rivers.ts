import type { Point, Position } from 'geojson'
import { boxOf, joinLines, linesOf, project, smooth, soften, type Box } from './geometry'
import { MAX_ZOOM, type MapContents, type MapFeature } from './layers'
import type { NamePlace } from './names'
import type { MapData } from './sources'

const SIZE = 13.5
/** How far apart a river's names stand at least, in pixels. */
const BETWEEN_NAMES = 420
const WORST = 5

const riverClass = (rank: number) => (rank <= 2 ? 0 : rank <= 4 ? 1 : rank <= 6 ? 2 : undefined)

/**
 * Rivers, with places for their names: a name needs a calm stretch within one tile and free of other names. The line
 * is cut there, and only that piece has the name.
 */
export function addRivers(map: MapContents, data: MapData, name: NamePlace): void {
  const rivers = new Map<string, { en: string; rank: number; from: number; lines: Position[][] }>()
  for (const { properties, geometry } of data.rivers) {
    const { zh, en, rank, z } = properties
    const from = Math.max(0, Math.floor(z) - (rank > 3 ? 1 : 2))
    if (!zh || !en) {
      map.add('rivers', { t: riverClass(rank) }, geometry, from)
      continue
    }
    const river = rivers.get(zh) ?? { en, rank, from, lines: [] }
    rivers.set(zh, {
      en,
      rank: Math.min(river.rank, rank),
      from: Math.min(river.from, from),
      lines: [...river.lines, ...linesOf(geometry)],
    })
  }

  const labels = map.layers.labels as MapFeature<Point>[]
  const taken = Array.from({ length: MAX_ZOOM + 1 }, (_, zoom) => takenBoxes(labels, zoom))
  for (const [zh, { en, rank, from, lines: pieces }] of rivers) {
    const river = name(zh, en, 'v')
    const lines = joinLines(pieces)
    const t = riverClass(rank)
    const mz = rank <= 3 ? 2 : rank <= 5 ? 3 : 5
    const length = SIZE * (1.04 * zh.length + 0.9 + 0.6 * river.py.length) + 12
    for (let zoom = from; zoom <= MAX_ZOOM; zoom++) {
      const bare: Position[][] = []
      for (const line of lines) {
        const course = smooth(line, ((zoom === MAX_ZOOM ? 2 : 3.5) * 360) / (512 * 2 ** zoom))
        let start = 0
        for (const spot of zoom < mz ? [] : nameSpots(course, zoom, length, taken[zoom]!)) {
          if (spot.start > start) bare.push(course.slice(start, spot.start + 1))
          const coordinates = soften(course.slice(spot.start, spot.end + 1), 6)
          map.add('rivers', { t, ...river, mz }, { type: 'LineString', coordinates }, zoom, zoom)
          start = spot.end
        }
        if (start < course.length - 1) bare.push(course.slice(start))
      }
      const { e, key } = river
      if (bare.length)
        map.add('rivers', { t, e, key }, { type: 'MultiLineString', coordinates: bare }, zoom, zoom)
    }
    const longest = lines.reduce((a, b) => (b.length > a.length ? b : a))
    const middle = longest[longest.length >> 1]!
    if (map.place(river, { b: boxOf(lines.flat()), c: middle, k: 'v', ln: 'rivers' }))
      map.rivers.add(river.e!)
  }

  // great rivers that have no calm stretch at a low zoom
  for (const { properties, geometry } of data.riverNames) {
    const { zh, en, z } = properties
    map.add('labels', { k: 'a', pk: 'line', r: 8, mz: z, ...name(zh, en, 'v') }, geometry, z, z)
  }
}

/** Roughly what the names at points cover. */
function takenBoxes(labels: MapFeature<Point>[], zoom: number): Box[] {
  return labels
    .filter(({ properties, from }) => Number(properties.mz) <= zoom + 0.5 && from <= zoom)
    .map(({ properties, geometry }) => {
      const [x, y] = project(zoom, geometry.coordinates)
      const width = Math.max(String(properties.zh).length * 13, String(properties.py).length * 5.5) * 0.75
      const standsBeside = properties.k === 't' || properties.k === 'm'
      return standsBeside
        ? [x - 6, y - 10, x + width + 8, y + 10]
        : [x - width / 2, y - 12, x + width / 2, y + 12]
    })
}

interface Spot {
  start: number
  end: number
  cost: number
}

function nameSpots(line: Position[], zoom: number, length: number, taken: Box[]): Spot[] {
  const points = line.map((point) => project(zoom, point))
  const tiles = points.map(([x, y]) => `${Math.floor(x / 512)}/${Math.floor(y / 512)}`)
  const covered = points.map(([x, y]) =>
    taken.findIndex(
      ([west, north, east, south]) => x > west - 4 && x < east + 4 && y > north - 4 && y < south + 4,
    ),
  )
  const distances = [0]
  const headings: number[] = []
  for (let i = 1; i < points.length; i++) {
    const [dx, dy] = [points[i]![0] - points[i - 1]![0], points[i]![1] - points[i - 1]![1]]
    distances.push(distances[i - 1]! + Math.hypot(dx, dy))
    headings.push(Math.atan2(dy, dx))
  }
  /** By how much the line turns at a point. */
  const turn = (i: number) => {
    const change = headings[i]! - headings[i - 1]!
    return Math.abs(Math.atan2(Math.sin(change), Math.cos(change)))
  }

  const found: Spot[] = []
  let end = 0
  for (let start = 0; start < points.length; start += 2) {
    while (end < points.length && distances[end]! - distances[start]! < length) end++
    if (end >= points.length) break
    const names = new Set<number>()
    let sharpest = 0
    let isWhole = true
    for (let i = start; i <= end && isWhole; i++) {
      isWhole = tiles[i] === tiles[start]
      if (covered[i]! >= 0) names.add(covered[i]!)
      if (i > start && i < end) sharpest = Math.max(sharpest, turn(i))
    }
    if (isWhole) found.push({ start, end, cost: names.size * 2 + sharpest * 3 })
  }
  const chosen: Spot[] = []
  for (const spot of found.sort((a, b) => a.cost - b.cost)) {
    const isFar = (other: Spot) => Math.abs(distances[spot.start]! - distances[other.start]!) > BETWEEN_NAMES
    if (spot.cost < WORST && chosen.every(isFar)) chosen.push(spot)
  }
  return chosen.sort((a, b) => a.start - b.start)
}
