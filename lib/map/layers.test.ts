import { expect, test } from 'vitest'
import type { MapLayer } from '@/platform/map-view'
import { buildBubbleLayer } from './bubbles'
import type { MapFocus } from './focus'
import { litLayers, type LitName } from './lit-names'
import { buildNameLayers } from './name-layers'
import { DEFAULT_SHOW, type MapNames, type MapShow } from './preferences'
import { buildMapStyle, buildPickLayers, buildToggleLayers, type MapPick } from './style'
import { TILE_LAYERS } from './tiles'

/** The conditions that iOS loses: of a `case` with several it only keeps comparisons, and the renderer then crashes. */
function lostConditions(value: unknown): unknown[] {
  if (typeof value !== 'object' || value === null) return []
  const parts = Object.values(value)
  const isChoice = parts[0] === 'case' && parts.length > 4
  const conditions = isChoice ? parts.slice(1, -1).filter((_, i) => i % 2 === 0) : []
  const lost = conditions.filter(
    (condition) => !Array.isArray(condition) || /^(all|any|!)$/.test(condition[0]),
  )
  return [...lost, ...parts.flatMap(lostConditions)]
}

test('only comparisons are kept of several conditions', () => {
  const isArea = ['any', ['has', 'a'], ['has', 'b']]
  expect(lostConditions({ paint: ['+', ['case', ['has', 'a'], 1, isArea, 2, 3], 1] })).toEqual([isArea])
  expect(lostConditions(['case', isArea, 1, ['case', ['has', 'a'], 2, 3]])).toEqual([])
})

const place = {
  entry: 'x',
  zh: '长江',
  py: 'Chángjiāng',
  en: 'Yangtze',
  within: 'y',
  line: 'rivers' as const,
}
const FOCUSES: (MapFocus | null)[] = [
  null,
  { ...place, area: true, river: false, lake: true, pin: [0, 0], at: [0, 0] },
  { ...place, area: false, river: true, lake: false, pin: null, at: [0, 0] },
]
const ALL_NAMES: MapNames = { zh: true, py: true, en: true }
const SETTINGS: { names: MapNames; show: MapShow }[] = [
  { names: ALL_NAMES, show: DEFAULT_SHOW },
  ...Object.entries(DEFAULT_SHOW).map(([key, isOn]) => ({
    names: ALL_NAMES,
    show: { ...DEFAULT_SHOW, [key]: !isOn },
  })),
  ...['zh', 'py', 'en'].map((key) => ({ names: { ...ALL_NAMES, [key]: false }, show: DEFAULT_SHOW })),
]
const PICKS = (['area', 'lake', 'line', 'point', 'name'] as const).map((kind): MapPick => ({
  key: 'x',
  kind,
}))
/** One name lights up while another fades out, then it alone is lit. */
const LITS: LitName[][] = PICKS.flatMap(({ key, kind }) => {
  const lit = { key, t: 1, layers: litLayers(kind) }
  const fading = { ...lit, key: 'old', t: 0.5 }
  return [[{ ...lit, t: 0.5 }, fading], [lit]]
})

const relief = { paper: { opacity: 0.5 }, dark: { opacity: 0.5 } }
const urls = { world: '', relief: '', tint: '', glyphs: '', sprite: '' }

test.each(['light', 'dark'] as const)('no layer of the %s map has a condition that iOS loses', (scheme) => {
  const slots = PICKS.map((pick) => ({ pick, on: true }))
  const layers = FOCUSES.flatMap((focus) => [
    ...buildMapStyle(urls, scheme, focus, {}).layers,
    ...SETTINGS.flatMap(({ names, show }): MapLayer[] => [
      ...buildToggleLayers(scheme, show, focus, { relief }),
      ...[[], ...LITS].flatMap((lits) => buildNameLayers(scheme, names, focus, show, lits)),
      buildBubbleLayer(show.photos, ['a']),
    ]),
    ...buildPickLayers(scheme, slots),
  ])
  const lost = layers.flatMap((layer) =>
    lostConditions(layer).map((part) => `${layer.id}: ${JSON.stringify(part)}`),
  )
  expect([...new Set(lost)]).toEqual([])
})

const drawn = (show: MapShow) => [
  ...buildMapStyle(urls, 'light', null, {}).layers,
  ...buildToggleLayers('light', show, null, { relief }),
  ...buildNameLayers('light', ALL_NAMES, null, show),
  buildBubbleLayer(show.photos, ['a']),
]

test('each layer of the tiles is drawn, and each switch of the key changes the map', () => {
  const layers = drawn(DEFAULT_SHOW)
  const sources = new Set(layers.map((layer) => layer['source-layer']))
  expect(TILE_LAYERS.filter((layer) => !sources.has(layer))).toEqual([])

  const idle = Object.keys(DEFAULT_SHOW).filter((key) => {
    const other = { ...DEFAULT_SHOW, [key]: !DEFAULT_SHOW[key as keyof MapShow] }
    return JSON.stringify(drawn(other)) === JSON.stringify(layers)
  })
  // it shows buttons over the map
  expect(idle).toEqual(['zoom'])
})

test('what is switched off is gone with its names', () => {
  const isOn = (layer: MapLayer) => layer.layout?.visibility !== 'none'
  const left = Object.keys(DEFAULT_SHOW).flatMap((key) => {
    const layers = drawn({ ...DEFAULT_SHOW, [key]: false })
    const off = new Set(layers.filter((layer) => !isOn(layer)).map((layer) => layer['source-layer']))
    // names at points are of many kinds
    return layers.filter((layer) => {
      const tiles = layer['source-layer']
      return tiles && tiles !== 'labels' && off.has(tiles) && isOn(layer)
    })
  })
  expect(left).toEqual([])
})
