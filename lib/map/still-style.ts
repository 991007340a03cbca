import type { MapStyle } from '@/platform/map-view'
import type { MapFocus } from './focus'
import type { MapScheme } from './look'
import type { MapIndex } from './map-index'
import { buildNameLayers } from './name-layers'
import { DEFAULT_SHOW, type MapNames, type MapShow } from './preferences'
import {
  assemble,
  buildMapStyle,
  buildToggleLayers,
  WORLD_BOUNDS,
  WORLD_SOURCE,
  type MapSourceUrls,
} from './style'

interface Options {
  show?: MapShow
  /** False leaves only the place's pin. */
  labels?: boolean
  riverScale?: number
}

/** The whole map in one style, for pictures. */
export function buildFullStyle(
  urls: MapSourceUrls,
  scheme: MapScheme,
  focus: MapFocus | null,
  index: Pick<MapIndex, 'relief'>,
  names: MapNames,
  { show = DEFAULT_SHOW, labels = true, riverScale }: Options = {},
): MapStyle {
  const base = buildMapStyle(urls, scheme, focus, {})
  const nameLayers = buildNameLayers(scheme, names, focus, show)
  const shown = labels ? nameLayers : nameLayers.filter(({ id }) => id === 'focus-pin')
  const toggles = buildToggleLayers(scheme, show, focus, index, { riverScale })
  const world = {
    ...WORLD_SOURCE,
    tiles: [`${urls.world}?file={x}/{y}/{z}.pbf`],
    scheme: 'xyz',
    bounds: WORLD_BOUNDS,
  }
  return {
    ...base,
    sources: { ...base.sources, world },
    layers: assemble(base.layers, [...toggles, ...shown]),
  }
}

/** Rivers are drawn thinner in small pictures. */
export const stillRiverScale = (width: number, height: number): number =>
  Math.max(0.35, Math.min(0.6, Math.min(width, height) / 400))
