import type { MapLayer, MapStyle } from '@/platform/map-view'
import type { MapFocus } from './focus'
import { MAP_LOOK, type MapScheme } from './look'
import type { MapIndex } from './map-index'
import type { MapPack } from './pack'
import type { MapShow } from './preferences'
import type { PickKind, TileLayer, TileProperties } from './tiles'

/** The parts of the pack that a style in one scheme reads. */
export interface MapSourceUrls {
  world: string
  relief: string
  tint: string
  glyphs: string
  sprite: string
}

export const sourceUrls = (pack: MapPack, scheme: MapScheme): MapSourceUrls => ({
  world: pack.world,
  relief: pack.relief,
  tint: pack.tint[scheme],
  glyphs: pack.glyphs,
  sprite: pack.sprite[scheme],
})

/** What is selected: an entry, or a name without one. */
export interface MapPick {
  key: string
  kind: PickKind
}

/** One of the highlights between which a selection fades. */
export interface PickSlot {
  pick: MapPick | null
  on: boolean
}

export const WORLD_BOUNDS = [-180, -85.0511, 180, 85.0511]
export const TINT_SOURCE = { type: 'raster', tileSize: 256, minzoom: 0, maxzoom: 3 }
export const RELIEF_SOURCE = { type: 'raster', tileSize: 128, minzoom: 0, maxzoom: 6 }
export const WORLD_SOURCE = { type: 'vector', minzoom: 0, maxzoom: 6 }

/** The layers that a tap finds lakes and areas in. */
export const SHAPE_LAYERS = ['lakes', 'hit-areas']

/** Changes evenly between zooms: `ramp(4, 0, 5.5, 1)` is 0 up to zoom 4 and 1 from 5.5 on. */
export const ramp = (...stops: unknown[]) => ['interpolate', ['linear'], ['zoom'], ...stops]
export const get = (property: keyof TileProperties) => ['get', property]
export const is = (property: keyof TileProperties, value: unknown) => ['==', get(property), value]

const ROUND = { 'line-cap': 'round', 'line-join': 'round' }
const ROUND_JOINS = { 'line-join': 'round' }
const FOCUS_WIDTH = ramp(1, 1.6, 4, 3, 8, 4.5)

type Rest = Partial<MapLayer>

export const worldLayer = (id: string, type: string, layer: TileLayer, rest: Rest): MapLayer => ({
  id,
  type,
  source: 'world',
  'source-layer': layer,
  ...rest,
})

const rasterSource = (address: string, settings: object) => ({
  ...settings,
  tiles: [`${address}?file={x}/{y}/{z}.webp`],
  scheme: 'xyz',
  bounds: WORLD_BOUNDS,
})

const point = (role: string, coordinates: number[]) => ({
  type: 'Feature',
  properties: { role },
  geometry: { type: 'Point', coordinates },
})

/** The map without names and without what can be switched off. */
export function buildMapStyle(
  urls: MapSourceUrls,
  scheme: MapScheme,
  focus: MapFocus | null,
  extraSources: Record<string, object>,
): MapStyle {
  const look = MAP_LOOK[scheme]
  const features = [
    ...(focus?.pin ? [point('pin', focus.pin)] : []),
    ...(focus?.at ? [point('chip', focus.at)] : []),
  ]
  const focusArea = (id: string, type: string, paint: object) =>
    focus?.area ? [worldLayer(id, type, 'areas', { filter: is('e', focus.entry), paint: { ...paint } })] : []
  return {
    version: 8,
    name: `kavlo ${scheme}`,
    glyphs: urls.glyphs,
    sprite: urls.sprite,
    sources: {
      world: { type: 'vector', url: urls.world },
      tint: rasterSource(urls.tint, TINT_SOURCE),
      relief: rasterSource(urls.relief, RELIEF_SOURCE),
      focus: { type: 'geojson', data: { type: 'FeatureCollection', features } },
      ...extraSources,
    },
    layers: [
      { id: 'bg', type: 'background', paint: { 'background-color': look.water } },
      {
        id: 'tint',
        type: 'raster',
        source: 'tint',
        paint: { 'raster-fade-duration': 0, 'raster-resampling': 'linear' },
      },
      worldLayer('urban', 'fill', 'urban', {
        minzoom: 4,
        paint: { 'fill-color': look.urban, 'fill-opacity': ramp(4, 0, 5.5, 1), 'fill-antialias': false },
      }),
      // under the water, which ends it at the coast
      ...focusArea('focus-fill', 'fill', {
        'fill-color': look.hl,
        'fill-opacity': look.hlFill,
        'fill-antialias': false,
      }),
      ...(focus?.within
        ? [
            worldLayer('within-edge', 'line', 'areas', {
              filter: is('e', focus.within),
              layout: ROUND_JOINS,
              paint: { 'line-color': look.outline, 'line-width': 1 },
            }),
          ]
        : []),
      worldLayer('water', 'fill', 'water', { paint: { 'fill-color': look.water, 'fill-antialias': false } }),
      worldLayer('coast', 'line', 'water', {
        layout: ROUND_JOINS,
        paint: { 'line-color': look.coast, 'line-width': ramp(0, 0.4, 4, 0.8, 8, 1.3), 'line-opacity': 0.8 },
      }),
      // all but invisible: renderers only find what they draw
      worldLayer('hit-areas', 'fill', 'areas', {
        paint: { 'fill-color': '#000000', 'fill-opacity': 0.004, 'fill-antialias': false },
      }),
      worldLayer('borders', 'line', 'borders', {
        layout: ROUND_JOINS,
        paint: { 'line-color': look.border, 'line-width': ramp(1, 0.45, 4, 0.9, 8, 1.4) },
      }),
      worldLayer('wall', 'line', 'wall', {
        minzoom: 3.5,
        layout: ROUND,
        paint: {
          'line-color': look.wall,
          'line-width': ramp(3.5, 0.9, 8, 2.2),
          'line-opacity': ramp(3.5, 0, 4, 0.85),
        },
      }),
      worldLayer('wall-teeth', 'line', 'wall', {
        minzoom: 4.5,
        layout: ROUND_JOINS,
        paint: {
          'line-color': look.wall,
          'line-width': ramp(4.5, 1.4, 8, 3),
          'line-offset': ramp(4.5, -1.3, 8, -2.6),
          'line-dasharray': [0.6, 1.2],
          'line-opacity': 0.85,
        },
      }),
      ...(focus?.line
        ? [
            worldLayer('focus-line', 'line', focus.line, {
              // the wall is one thing, whatever its pieces are called
              filter: is('e', focus.entry),
              layout: ROUND,
              paint: { 'line-color': look.hl, 'line-width': FOCUS_WIDTH, 'line-opacity': 0.8 },
            }),
          ]
        : []),
      ...focusArea('focus-edge', 'line', {
        'line-color': look.hl,
        'line-width': 1.2,
        'line-opacity': 0.75,
      }).map((layer) => ({ ...layer, layout: ROUND_JOINS })),
    ],
  }
}

/** By zoom: the widths of rivers of class 0, 1, 2 and of the others. */
const RIVER_WIDTHS = [
  [1, 0.7, 0.5, 0.35, 0.25],
  [3, 1.4, 1, 0.8, 0.45],
  [6, 2.4, 1.9, 1.4, 0.9],
  [9, 3.6, 2.9, 2.2, 1.6],
]

const riverWidth = (scale: number) =>
  ramp(
    ...RIVER_WIDTHS.flatMap(([zoom, ...widths]) => {
      const [first, second, third, other] = widths.map((width) => width * scale)
      return [zoom, ['match', ['coalesce', get('t'), -1], 0, first, 1, second, 2, third, other]]
    }),
  )

/** What can be switched off, and the opened lake or river, which can't. */
export function buildToggleLayers(
  scheme: MapScheme,
  show: MapShow,
  focus: MapFocus | null,
  { relief }: Pick<MapIndex, 'relief'>,
  { riverScale = 1 } = {},
): MapLayer[] {
  const look = MAP_LOOK[scheme]
  const { opacity, contrast = 0 } = relief[scheme === 'light' ? 'paper' : 'dark']
  const visibility = (isOn: boolean) => ({ visibility: isOn ? 'visible' : 'none' })
  return [
    {
      id: 'relief',
      type: 'raster',
      source: 'relief',
      under: 'urban',
      layout: visibility(show.relief),
      paint: {
        'raster-opacity': opacity,
        'raster-contrast': contrast,
        'raster-fade-duration': 0,
        'raster-resampling': 'linear',
      },
    },
    worldLayer('lakes', 'fill', 'lakes', {
      under: 'hit-areas',
      layout: visibility(show.water),
      paint: { 'fill-color': look.lake, 'fill-antialias': true, 'fill-outline-color': look.lakeRim },
    }),
    worldLayer('rivers', 'line', 'rivers', {
      under: 'hit-areas',
      layout: { ...visibility(show.water), ...ROUND },
      paint: {
        'line-color': ['case', ['has', 't'], look.river, look.riverMinor],
        'line-width': riverWidth(riverScale),
        ...(riverScale < 1 && { 'line-opacity': 0.75 }),
      },
    }),
    worldLayer('prov', 'line', 'prov', {
      under: 'borders',
      minzoom: 2,
      layout: { ...visibility(show.borders), ...ROUND_JOINS },
      paint: {
        'line-color': look.prov,
        'line-width': ramp(2, 0.4, 4, 0.8, 7, 1.2),
        'line-dasharray': [3, 2],
        'line-opacity': ramp(2, 0, 2.6, 1),
      },
    }),
    ...(focus?.lake
      ? [
          worldLayer('focus-lake', 'fill', 'lakes', {
            under: 'hit-areas',
            filter: is('e', focus.entry),
            paint: { 'fill-color': look.hl, 'fill-opacity': 2 * look.hlFill },
          }),
        ]
      : []),
    ...(focus?.river
      ? [
          worldLayer('focus-river', 'line', 'rivers', {
            under: 'hit-areas',
            filter: is('e', focus.entry),
            layout: ROUND,
            paint: { 'line-color': look.hl, 'line-width': FOCUS_WIDTH, 'line-opacity': 0.8 },
          }),
        ]
      : []),
  ]
}

/** The highlights of selected places. A slot that is switched fades in or out. */
export function buildPickLayers(scheme: MapScheme, slots: PickSlot[], duration = 150, first = 0): MapLayer[] {
  const look = MAP_LOOK[scheme]
  return slots.flatMap(({ pick, on }, i) => {
    const number = first + i
    const keyed = (property: 'e' | 'key', ...kinds: PickKind[]) =>
      pick && kinds.includes(pick.kind) ? is(property, pick.key) : is('key', '#none')
    const fading = (name: string, opacity: number) => ({
      [name]: on ? opacity : 0,
      [`${name}-transition`]: { duration, delay: 0 },
    })
    const line = (
      id: string,
      layer: TileLayer,
      width: unknown,
      opacity: number,
      filter: unknown,
      layout?: object,
    ) =>
      worldLayer(`${id}-${number}`, 'line', layer, {
        filter,
        ...(layout && { layout: { ...layout } }),
        paint: { 'line-color': look.hl, 'line-width': width, ...fading('line-opacity', opacity) },
      })
    return [
      worldLayer(`pick-fill-${number}`, 'fill', 'areas', {
        under: 'water',
        filter: keyed('e', 'area'),
        paint: { 'fill-color': look.hl, 'fill-antialias': false, ...fading('fill-opacity', look.pickFill) },
      }),
      line('pick-edge', 'areas', 3, 1, keyed('e', 'area'), ROUND_JOINS),
      line('pick-lake', 'lakes', 2.6, 1, keyed('key', 'lake', 'point'), ROUND_JOINS),
      line('pick-line', 'rivers', ramp(1, 2.4, 4, 3.6, 8, 5.4), 1, keyed('key', 'line'), ROUND),
      line('pick-range', 'ranges', 3, 0.7, keyed('key', 'line'), ROUND),
      worldLayer(`pick-ring-${number}`, 'circle', 'labels', {
        filter: ['all', keyed('key', 'point', 'name'), ['in', get('k'), ['literal', ['t', 'm', 'k']]]],
        paint: {
          'circle-radius': 10,
          'circle-color': 'rgba(0,0,0,0)',
          'circle-stroke-color': look.hl,
          'circle-stroke-width': 2.6,
          ...fading('circle-stroke-opacity', 1),
        },
      }),
    ]
  })
}

/** One list of layers, each extra one beneath the layer that it names or else on top. */
export function assemble(base: MapLayer[], extra: MapLayer[]): MapLayer[] {
  const layers = [...base]
  for (const { under, ...layer } of extra) {
    const at = layers.findIndex(({ id }) => id === under)
    layers.splice(at < 0 ? layers.length : at, 0, layer)
  }
  return layers
}
