import type { Feature, Geometry, Point, Position } from 'geojson'
import type { MapIndexEntry } from '@/lib/map/map-index'
import { TILE_LAYERS, type MapKind, type TileLayer, type TileProperties } from '@/lib/map/tiles'
import type { Box } from './geometry'
import type { PlaceName } from './names'

export const MAX_ZOOM = 6
/** The deepest tiles are drawn larger beyond their zoom, with the names that only show there. */
export const DEEPEST_NAMES = 8

/** A feature with the zooms that it is drawn at. */
export type DrawnFeature<Shape extends Geometry = Geometry> = Feature<Shape, TileProperties> & {
  from: number
  to: number
}

/** Gathers what the tiles draw, and where each word of the dictionary lies. */
export function createMap() {
  const layers = Object.fromEntries(TILE_LAYERS.map((name) => [name, []])) as unknown as Record<
    TileLayer,
    DrawnFeature[]
  >
  const where: Record<string, MapIndexEntry> = {}
  const round = (values: number[]) => values.map((value) => Number(value.toFixed(2)))

  return {
    layers,
    where,
    areas: new Set<string>(),
    rivers: new Set<string>(),

    add(layer: TileLayer, properties: TileProperties, geometry: Geometry, from = 0, to = MAX_ZOOM) {
      layers[layer].push({ type: 'Feature', properties, geometry, from, to })
    },

    /** A name at a point. Renderers compare its lowest zoom with the whole zoom of a tile, so it is a whole one. */
    addName(
      name: PlaceName,
      at: Position,
      { mz, ...rest }: TileProperties & { k: MapKind; r: number; mz: number },
      from = 0,
    ) {
      const geometry: Point = { type: 'Point', coordinates: at }
      this.add('labels', { ...rest, mz: Math.round(mz), ...name }, geometry, from)
    },

    /** False when the word has its place already: the more important one comes first. */
    place(
      { e, zh, py, en }: PlaceName,
      { b, c, ...rest }: { b?: Box; c: Position; k: MapKind; in?: string; ln?: TileLayer },
    ) {
      if (!e || where[e]) return false
      const inside = rest.in ? { in: rest.in } : {}
      where[e] = {
        ...(b && { b: round(b) as Box }),
        c: round(c) as [number, number],
        k: rest.k,
        ...inside,
        n: [zh, py, en],
        ...(rest.ln && { ln: rest.ln }),
      }
      return true
    },
  }
}

export type MapContents = ReturnType<typeof createMap>
