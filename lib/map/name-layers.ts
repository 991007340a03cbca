import type { MapLayer } from '@/platform/map-view'
import type { MapFocus } from './focus'
import { litColor, litFont, litNumber, perName, type LitName } from './lit-names'
import { MAP_LOOK, type MapLook, type MapScheme } from './look'
import { BOLD, chipField, chipPadding, ITALIC, lineField, nameField, REGULAR } from './name-text'
import { DEFAULT_SHOW, type MapNames, type MapShow } from './preferences'
import { get, is, ramp, worldLayer } from './style'
import type { TileLayer, TileProperties } from './tiles'

/** In the order in which they are drawn. Of names that are in each other's way that of the later layer stays. */
const NAME_LAYERS = [
  'lbl-area',
  'lbl-sea',
  'lbl-terrain',
  'lbl-range',
  'lbl-wall',
  'lbl-river',
  'lbl-lake',
  'lbl-peak',
  'lbl-town',
  'lbl-sar',
  'lbl-landmark',
  'lbl-city',
  'lbl-lit',
] as const
export type NameLayer = (typeof NAME_LAYERS)[number]

/** The names that a tap finds, the topmost first. */
export const TAPPABLE_LAYERS: string[] = [...NAME_LAYERS].reverse()

/** Names that stand on one of several sides of their point. They would jump about while the camera flies. */
export const SIDED_NAME_LAYERS: string[] = NAME_LAYERS.filter(
  (id) => !['lbl-range', 'lbl-wall', 'lbl-river', 'lbl-lit'].includes(id),
)

/** The zooms at which the names of countries and of regions have faded away. */
const FADED = { c: 7.5, r: 9 }
const HARDLY_SEEN = 0.2
/** From this zoom on, a name that comes so late stays. */
const LATE = 5

/** Whether a name is still drawn, but not to be seen. */
export function hasFaded({ k, mz = 0, sar }: TileProperties, zoom: number): boolean {
  if (k !== 'c' && k !== 'r') return false
  return !(mz >= LATE || sar === 1) && zoom > FADED[k] - HARDLY_SEEN
}

const HALOS = {
  normal: { colour: 'halo', width: 1.4, blur: 0.5 },
  quiet: { colour: 'areaHalo', width: 1.5, blur: 0.6 },
  line: { colour: 'halo', width: 1.2, blur: 0.5 },
} as const

/** How a layer draws its names. */
interface NameStyle {
  /** The layer of the tiles that has them, if they don't stand at points. */
  tiles?: TileLayer
  filter?: unknown[]
  /** Shows names before their zoom has come. */
  anyZoom?: boolean
  /** Shows the name of the opened place, too, which has its chip. */
  evenFocus?: boolean
  minzoom?: number
  /** What switches it off. */
  shownBy?: keyof MapShow
  colour: string
  halo: keyof typeof HALOS
  /** The text. What is emphasised has another colour and font. */
  field: (lit: { colour: (value: string) => unknown; font: (value: string) => unknown }) => unknown
  layout: Record<string, unknown>
  paint?: (lits: LitName[]) => Record<string, unknown>
}

type NameStyles<Id extends NameLayer> = Record<Id, NameStyle>

/** All names on the map, then the pin and the name of the opened place. */
export function buildNameLayers(
  scheme: MapScheme,
  names: MapNames,
  focus: MapFocus | null,
  show: MapShow = DEFAULT_SHOW,
  lits: LitName[] = [],
): MapLayer[] {
  const look = MAP_LOOK[scheme]
  const styles: NameStyles<NameLayer> = {
    ...areaNames(look, names, lits),
    ...landscapeNames(look, names),
    ...lineNames(look, names),
    ...lakeAndPeakNames(look, names),
    ...townNames(look, names),
  }
  return [
    ...NAME_LAYERS.map((id) => nameLayer(id, styles[id], look, show, focus, lits)),
    ...focusLayers(names, focus, look),
  ]
}

function nameLayer(
  id: NameLayer,
  style: NameStyle,
  look: MapLook,
  show: MapShow,
  focus: MapFocus | null,
  allLits: LitName[],
): MapLayer {
  const { tiles, minzoom, shownBy } = style
  const lits = allLits.filter(({ layers }) => !layers || layers.includes(id))
  const halo = HALOS[style.halo]
  const filter = [
    ...(style.filter ?? []),
    ...(style.anyZoom ? [] : [['>=', ['zoom'], get('mz')]]),
    ...(style.evenFocus ? [] : [['!=', get('e'), focus?.entry ?? '#none']]),
  ]
  return worldLayer(id, 'symbol', tiles ?? 'labels', {
    ...(minzoom !== undefined && { minzoom }),
    ...(filter.length && { filter: ['all', ...filter] }),
    layout: {
      ...(shownBy && { visibility: show[shownBy] ? 'visible' : 'none' }),
      ...(!tiles && { 'symbol-sort-key': get('r') }),
      'text-field': style.field({
        colour: (value) => litColor(value, lits, look.lit),
        font: (value) => litFont(value, lits, BOLD),
      }),
      ...style.layout,
    },
    paint: {
      'text-color': litColor(style.colour, lits, look.lit),
      'text-halo-color': litColor(look[halo.colour], lits, look.halo),
      'text-halo-width': litNumber(halo.width, lits, 1.9),
      'text-halo-blur': halo.blur,
      ...style.paint?.(lits),
    },
  })
}

const pointText =
  (
    names: MapNames,
    chinese: string,
    others: string,
    small: number,
    colours: { py?: string; en?: string } = {},
  ): NameStyle['field'] =>
  ({ colour, font }) =>
    nameField(names, {
      fonts: { zh: font(chinese), py: others, en: others },
      colours: { py: colours.py && colour(colours.py), en: colours.en && colour(colours.en) },
      small,
    })

const around = (anchors: string, offset: number) => ({
  'text-variable-anchor': anchors.split(' '),
  'text-radial-offset': offset,
})

/** Countries and regions. An emphasised one leaves its layer for one that nothing hides. */
function areaNames(
  look: MapLook,
  names: MapNames,
  allLits: LitName[],
): NameStyles<'lbl-area' | 'lbl-sar' | 'lbl-lit'> {
  const lit = allLits.filter(({ t, layers }) => t > 0 && layers?.includes('lbl-area')).map(({ key }) => key)
  const isLit = lit.length ? ['in', get('key'), ['literal', [...new Set(lit)]]] : is('key', '#none')
  const isArea = ['any', is('k', 'c'), is('k', 'r')]
  const size = (region: number, china: number, country: number) => [
    'case',
    is('k', 'r'),
    region,
    is('cn', 1),
    china,
    country,
  ]
  const name = {
    colour: look.area,
    halo: 'quiet',
    field: pointText(names, REGULAR, REGULAR, 0.72, { py: look.areaPinyin, en: look.area }),
    layout: {
      'text-font': [REGULAR],
      'text-size': ramp(1, size(10, 15, 11), 3, size(12, 20, 14), 5, size(15, 17, 17), 7, size(19, 20, 20)),
      ...around('center top bottom left right', 0.9),
      'text-letter-spacing': 0.02,
      'text-line-height': 1.15,
      'text-max-width': 30,
      'text-padding': 6,
    },
  } as const
  return {
    'lbl-area': { ...name, filter: [isArea, ['!=', get('sar'), 1], ['!', isLit]], paint: fadingAway },
    'lbl-sar': { ...name, filter: [is('sar', 1), ['!', isLit]], paint: fadingAway },
    'lbl-lit': {
      ...name,
      anyZoom: true,
      filter: [isArea, isLit],
      layout: { ...name.layout, 'text-allow-overlap': true },
      paint: (lits) => ({ 'text-opacity': lit.length ? perName(lits, (t) => t, 0) : 1 }),
    },
  }
}

function fadingAway(lits: LitName[]) {
  const stays = ['any', ['>=', get('mz'), LATE], is('sar', 1)]
  // iOS keeps a condition like `stays` only where it is a `case`'s single one:
  // https://github.com/rnmapbox/maps/issues/894
  const faint = ['case', stays, 1, ['case', is('k', 'c'), 0, 0.85]]
  const gone = ['case', stays, 1, 0]
  return {
    'text-opacity': ramp(5.5, 1, FADED.c, litNumber(faint, lits, 1), FADED.r, litNumber(gone, lits, 1)),
  }
}

/** Seas, deserts and islands. */
function landscapeNames(look: MapLook, names: MapNames): NameStyles<'lbl-sea' | 'lbl-terrain'> {
  const name = {
    halo: 'quiet',
    field: pointText(names, REGULAR, ITALIC, 0.78),
  } as const
  const layout = {
    'text-font': [ITALIC],
    ...around('center top bottom', 0.8),
    'text-letter-spacing': 0.04,
    'text-line-height': 1.15,
    'text-max-width': 30,
    'text-padding': 4,
  }
  const size = (ocean: number, sea: number) => ['case', is('sub', 'ocean'), ocean, sea]
  return {
    'lbl-sea': {
      ...name,
      filter: [is('k', 's')],
      colour: look.waterText,
      layout: {
        ...layout,
        'text-size': ramp(0, size(12, 10), 3, size(16, 11.5), 6, size(20, 13.5), 8, size(20, 15)),
      },
    },
    'lbl-terrain': {
      ...name,
      filter: [is('k', 'e')],
      shownBy: 'mountains',
      colour: look.terrainText,
      layout: { ...layout, 'text-size': ramp(2, 11, 5, 13.5, 8, 15) },
    },
  }
}

/** Mountain ranges, the Great Wall and rivers: their names run along them. */
function lineNames(look: MapLook, names: MapNames): NameStyles<'lbl-range' | 'lbl-wall' | 'lbl-river'> {
  const field: NameStyle['field'] = ({ font }) => lineField(names, font(ITALIC))
  const along = { 'text-font': [ITALIC], 'text-keep-upright': true }
  return {
    'lbl-range': {
      tiles: 'ranges',
      shownBy: 'mountains',
      colour: look.terrainText,
      halo: 'quiet',
      field,
      layout: {
        ...along,
        'symbol-placement': 'line-center',
        'text-size': ramp(2, 11, 6, 14),
        'text-letter-spacing': 0.1,
        'text-max-angle': 50,
        'text-padding': 4,
      },
    },
    'lbl-wall': {
      tiles: 'wall',
      anyZoom: true,
      evenFocus: true,
      minzoom: 5,
      colour: look.wall,
      halo: 'line',
      field,
      layout: {
        ...along,
        'symbol-placement': 'line',
        'symbol-spacing': 520,
        'text-size': 12.5,
        'text-letter-spacing': 0.08,
        'text-offset': [0, 1.1],
        'text-max-angle': 30,
      },
    },
    'lbl-river': {
      tiles: 'rivers',
      filter: [['has', 'zh']],
      shownBy: 'water',
      colour: look.riverText,
      halo: 'line',
      field,
      layout: {
        ...along,
        'symbol-placement': 'line',
        'symbol-spacing': 400,
        'text-size': ramp(3, 11, 7, 13.5),
        'text-letter-spacing': 0.04,
        'text-max-angle': 34,
        'text-padding': 2,
      },
    },
  }
}

function lakeAndPeakNames(look: MapLook, names: MapNames): NameStyles<'lbl-lake' | 'lbl-peak'> {
  const name = (colour: string) => ({
    colour,
    halo: 'normal' as const,
    field: pointText(names, REGULAR, ITALIC, 0.8, { py: colour, en: colour }),
  })
  const layout = {
    'text-font': [REGULAR],
    'text-size': ramp(3, 11.5, 7, 14),
    'text-line-height': 1.1,
    'text-padding': 3,
  }
  return {
    'lbl-lake': {
      ...name(look.riverText),
      filter: [is('k', 'a')],
      shownBy: 'water',
      layout: { ...layout, ...around('center top bottom', 0.7) },
    },
    'lbl-peak': {
      ...name(look.terrainText),
      filter: [is('k', 'k')],
      shownBy: 'mountains',
      layout: { ...layout, 'icon-image': 'peak', 'icon-size': 1, ...around('top bottom left right', 0.7) },
    },
  }
}

/** What has a sign and its name beside it. */
function townNames(look: MapLook, names: MapNames): NameStyles<'lbl-town' | 'lbl-landmark' | 'lbl-city'> {
  const name = (font: string, icon: unknown, offset: number, size: unknown) => ({
    halo: 'normal' as const,
    field: pointText(names, font, REGULAR, 0.8, { py: look.pinyin, en: look.en }),
    layout: {
      'text-font': [font],
      'icon-image': icon,
      'icon-size': 1,
      'text-size': size,
      ...around('left right top bottom', offset),
      'text-justify': 'auto',
      'text-line-height': 1.08,
      'text-max-width': 12,
      'text-padding': 2,
    },
  })
  const cityIcon = ['match', get('cap'), 1, 'city-cap', 2, 'city-rcap', 'city']
  return {
    'lbl-town': {
      ...name(REGULAR, 'town', 0.55, ramp(3, 10.5, 6, 12.5, 9, 14.5)),
      filter: [is('k', 't'), ['>=', get('tier'), 3], is('cap', 0)],
      shownBy: 'towns',
      colour: look.town,
    },
    'lbl-landmark': {
      ...name(BOLD, 'mark', 0.6, ramp(4, 11.5, 8, 14)),
      filter: [is('k', 'm')],
      shownBy: 'landmarks',
      colour: look.text,
    },
    'lbl-city': {
      ...name(BOLD, cityIcon, 0.55, ramp(2, 12, 6, 15, 9, 17)),
      filter: [is('k', 't'), ['any', ['<=', get('tier'), 2], ['>=', get('cap'), 1]]],
      colour: look.text,
    },
  }
}

/** The pin of the opened place and its name. */
function focusLayers(names: MapNames, focus: MapFocus | null, look: MapLook): MapLayer[] {
  const text = focus ? chipField(names, focus, look) : ''
  const focusLayer = (role: string, rest: Partial<MapLayer>): MapLayer => ({
    id: `focus-${role}`,
    type: 'symbol',
    source: 'focus',
    filter: ['==', ['get', 'role'], role],
    ...rest,
  })
  const pin = focusLayer('pin', {
    layout: { 'icon-image': 'pin', 'icon-allow-overlap': true, 'icon-ignore-placement': false },
  })
  const chip = focusLayer('chip', {
    layout: {
      'text-field': text,
      'text-font': [BOLD],
      'text-size': 15,
      'text-anchor': focus?.pin ? 'left' : 'center',
      'text-offset': focus?.pin ? [1.6, 0] : [0, 0],
      'text-justify': 'center',
      'text-line-height': 1.2,
      'text-allow-overlap': true,
      'text-max-width': 12,
      'icon-image': 'chip',
      'icon-text-fit': 'both',
      'icon-text-fit-padding': chipPadding(names),
      'icon-allow-overlap': true,
    },
    paint: { 'text-color': look.chipText },
  })
  return [...(focus?.pin ? [pin] : []), ...(focus?.at && text ? [chip] : [])]
}
