import type { LngLat, MapFeature } from '@/platform/map-view'
import { mercY, worldSize } from './camera'
import type { MapIndex } from './map-index'
import { hasFaded } from './name-layers'
import type { MapKind, PickKind, TileProperties } from './tiles'

/** How a place of the index lights up when it is selected. */
export function placeKind(entry: string, { where, areas, rivers }: MapIndex): PickKind {
  if (areas.includes(entry)) return 'area'
  if (rivers.includes(entry)) return 'line'
  return where[entry]?.k === 'a' ? 'lake' : 'point'
}

/** How a drawn name does. */
export function nameKind({ pk, k, e }: TileProperties): PickKind {
  if (!e) return 'name'
  if (pk) return pk
  if (k === 'c' || k === 'r') return 'area'
  return k === 'a' ? 'lake' : k ? 'point' : 'line'
}

/** So many points beside a name a tap still means it. */
export const TAP_MARGIN = 10

export type TileFeature = MapFeature & { properties: TileProperties }

/** What the renderer found around a tap, in its order. */
export interface TapHits {
  onLabel: TileFeature[]
  nearLabel: TileFeature[]
  /** Lakes and areas under it. */
  under: TileFeature[]
}

export type TapPick =
  | { kind: 'name'; feature: TileFeature }
  | { kind: 'shape'; feature: TileFeature; as: 'lake' | 'area' }
  | { kind: 'sea' }

function verticesOf({ geometry }: MapFeature): LngLat[] {
  if (geometry.type === 'Point') return [geometry.coordinates as LngLat]
  if (geometry.type === 'LineString') return geometry.coordinates as LngLat[]
  return geometry.type === 'MultiLineString' ? (geometry.coordinates as LngLat[][]).flat() : []
}

/** In points on the screen, to the nearest vertex of a feature. */
export function tapDistance(feature: MapFeature, [longitude, latitude]: LngLat, zoom: number): number {
  const distances = verticesOf(feature).map(([x, y]) =>
    Math.hypot((x - longitude) / 360, mercY(y) - mercY(latitude)),
  )
  return worldSize(zoom) * Math.min(Infinity, ...distances)
}

/** What a tap means: a name, or else the lake or the area under it. */
export function pickTap(
  { onLabel, nearLabel, under }: TapHits,
  at: LngLat,
  zoom: number,
  { regions, lit }: { regions: boolean; lit?: string },
): TapPick {
  const nearest = (features: TileFeature[]) =>
    features
      .filter(({ properties: { key } }) => key)
      .filter(({ properties }) => properties.key === lit || !hasFaded(properties, zoom))
      .map((feature) => ({ feature, distance: tapDistance(feature, at, zoom) }))
      .reduce<{ feature: TileFeature; distance: number } | null>(
        (best, each) => (best && best.distance <= each.distance ? best : each),
        null,
      )?.feature
  const name = nearest(onLabel) ?? nearest(nearLabel)
  if (name) return { kind: 'name', feature: name }

  const lake = under.find(({ properties: { key, e, sz } }) => key && e && sz !== undefined)
  if (lake) return { kind: 'shape', feature: lake, as: 'lake' }
  const area = (kind: MapKind) => under.find(({ properties: { k, e } }) => k === kind && e)
  const picked = (regions && area('r')) || area('c')
  return picked ? { kind: 'shape', feature: picked, as: 'area' } : { kind: 'sea' }
}
