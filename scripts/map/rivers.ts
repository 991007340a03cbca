import type { Position } from 'geojson'
import { boxOf, halfWay, joinLines, lengthOf, linesOf, smooth, soften } from './geometry'
import { MAX_ZOOM, type MapContents } from './layers'
import type { Space } from './name-boxes'
import type { NamePlace } from './names'
import { nameSpots, pointName, SOFTENED } from './river-names'
import type { MapData } from './sources'

const riverClass = (rank: number) => (rank <= 2 ? 0 : rank <= 4 ? 1 : rank <= 6 ? 2 : undefined)

/** Rivers with their names. A line is cut where a name follows it, and only that piece has the name. */
export function addRivers(map: MapContents, data: MapData, name: NamePlace, spaces: Space[]): void {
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

  for (const [zh, { en, rank, from, lines: pieces }] of [...rivers].sort(([, a], [, b]) => a.rank - b.rank)) {
    const river = name(zh, en, 'v')
    const lines = joinLines(pieces)
    const t = riverClass(rank)
    const mz = rank <= 3 ? 2 : rank <= 5 ? 3 : 5
    for (let zoom = from; zoom <= MAX_ZOOM; zoom++) {
      const bare: Position[][] = []
      const named: Position[] = []
      for (const line of lines) {
        const course = smooth(line, ((zoom === MAX_ZOOM ? 2 : 3.5) * 360) / (512 * 2 ** zoom))
        let start = 0
        for (const spot of nameSpots(course, river, zoom, mz, spaces, named)) {
          if (spot.start === spot.end) {
            map.layers.labels.push(pointName(river, course[spot.start]!, spot.mz))
            continue
          }
          if (spot.start > start) bare.push(course.slice(start, spot.start + 1))
          const coordinates = soften(course.slice(spot.start, spot.end + 1), SOFTENED)
          map.add('rivers', { t, ...river, mz: spot.mz }, { type: 'LineString', coordinates }, zoom, zoom)
          start = spot.end
        }
        if (start < course.length - 1) bare.push(course.slice(start))
      }
      const { e, key } = river
      if (bare.length)
        map.add('rivers', { t, e, key }, { type: 'MultiLineString', coordinates: bare }, zoom, zoom)
    }
    const longest = lines.reduce((a, b) => (lengthOf(b) > lengthOf(a) ? b : a))
    if (map.place(river, { b: boxOf(lines.flat()), c: halfWay(longest), k: 'v', ln: 'rivers' }))
      map.rivers.add(river.e!)
  }
}
