import { gzipSync } from 'node:zlib'
import { fromGeojsonVt } from '@maplibre/vt-pbf'
import ClipperLib from 'clipper-lib'
import type { MultiPolygon } from 'geojson'
import GeoJSONVT, { type LegacyFeature } from 'geojson-vt'
import { TILE_LAYERS, type TileLayer } from '@/lib/map/tiles'
import { MAX_ZOOM, type DrawnFeature } from './layers'
import type { Tile } from './mbtiles'

const EXTENT = 4096
const BUFFER = 64
const OPTIONS = {
  maxZoom: 14,
  indexMaxZoom: MAX_ZOOM,
  indexMaxPoints: 0,
  tolerance: 2.2,
  extent: EXTENT,
  buffer: BUFFER,
}

type Ring = [number, number][]

/** The tiles of the map. Water is what the land leaves free. */
export function vectorTiles(layers: Record<TileLayer, DrawnFeature[]>, land: MultiPolygon): Tile[] {
  const sources = TILE_LAYERS.map((name) => ({
    name,
    index: new GeoJSONVT(
      {
        type: 'FeatureCollection',
        features:
          name === 'water'
            ? [{ type: 'Feature', properties: {}, geometry: land }]
            : layers[name].map(({ from, to, ...feature }) => ({
                ...feature,
                properties: { ...feature.properties, from, to },
              })),
      },
      OPTIONS,
    ),
  }))
  const tiles: Tile[] = []
  for (let z = 0; z <= MAX_ZOOM; z++)
    for (let x = 0; x < 2 ** z; x++)
      for (let y = 0; y < 2 ** z; y++) {
        const content: Record<string, { features: LegacyFeature[] }> = {}
        for (const { name, index } of sources) {
          const cut = index.getTile(z, x, y)?.features ?? []
          const shown = name === 'water' ? waterBeside(cut) : shownAt(z, cut)
          const features = name === 'areas' ? pastTheEdge(shown, x === 0, x === 2 ** z - 1) : shown
          if (features.length) content[name] = { features }
        }
        const data = fromGeojsonVt(content as never, { version: 2, extent: EXTENT })
        tiles.push({ z, x, y, data: gzipSync(data, { level: 9 }) })
      }
  return tiles
}

function shownAt(zoom: number, features: LegacyFeature[]): LegacyFeature[] {
  return features.flatMap((feature) => {
    const { from, to, ...tags } = feature.tags as { from: number; to: number }
    if (zoom < from || zoom > to) return []
    const given = Object.entries(tags).filter(([, value]) => value !== undefined)
    return { ...feature, tags: Object.fromEntries(given) }
  })
}

/** What goes on where the map ends has no border there: its outline is moved out of sight. */
function pastTheEdge(areas: LegacyFeature[], isFirst: boolean, isLast: boolean): LegacyFeature[] {
  if (!isFirst && !isLast) return areas
  const moved = (X: number) => (isFirst && X === 0 ? -BUFFER : isLast && X === EXTENT ? EXTENT + BUFFER : X)
  return areas.map(({ tags, geometry }) => ({
    type: 3,
    tags,
    geometry: (geometry as Ring[]).map((ring) => ring.map(([X, Y]) => [moved(X), Y])),
  }))
}

/**
 * The tile's square, with what lies around it, less the land. Cut tile by tile and as whole polygons: holes that touch
 * the edge of a tile fill wrongly.
 */
function waterBeside(land: LegacyFeature[]): LegacyFeature[] {
  const { Clipper, PolyTree, PolyType, ClipType, PolyFillType } = ClipperLib
  const toPath = (ring: Ring) => ring.map(([X, Y]) => ({ X, Y }))
  const [low, high] = [-BUFFER, EXTENT + BUFFER]
  const clipper = new Clipper()
  const square: Ring = [
    [low, low],
    [high, low],
    [high, high],
    [low, high],
  ]
  clipper.AddPath(toPath(square), PolyType.ptSubject, true)
  for (const { geometry } of land) clipper.AddPaths((geometry as Ring[]).map(toPath), PolyType.ptClip, true)
  const water = new PolyTree()
  clipper.Execute(ClipType.ctDifference, water, PolyFillType.pftNonZero, PolyFillType.pftEvenOdd)

  const polygons: Ring[][] = []
  const collect = (outlines: ReturnType<typeof water.Childs>) => {
    for (const outline of outlines) {
      const holes = outline.Childs()
      polygons.push([closed(outline.Contour(), 1), ...holes.map((hole) => closed(hole.Contour(), -1))])
      for (const hole of holes) collect(hole.Childs())
    }
  }
  collect(water.Childs())
  return polygons.map((geometry) => ({ type: 3, geometry, tags: {} }))
}

/** Tiles tell outlines from holes by their sense of rotation. */
function closed(corners: { X: number; Y: number }[], sense: 1 | -1): Ring {
  const ring = corners.map(({ X, Y }): [number, number] => [X, Y])
  ring.push(ring[0]!)
  let area = 0
  for (let i = 1; i < ring.length; i++) area += ring[i - 1]![0] * ring[i]![1] - ring[i]![0] * ring[i - 1]![1]
  return Math.sign(area) === sense ? ring : ring.reverse()
}
