import type { MapFeature, MapLayer } from '@/platform/map-view'
import type { MapFocus } from './focus'
import { MAP_LOOK, type MapLook, type MapScheme } from './look'
import { DEFAULT_SHOW, type MapNames, type MapShow } from './preferences'
import { is, ramp, worldLayer, type MapPick } from './style'

/** A name that is emphasised as strongly as `t` says, in these layers or in all. */
export interface LitName {
  key: string
  t: number
  layers?: string[]
}

/** The names that a tap finds, the topmost first. */
export const TAPPABLE_LAYERS = [
  ...['lbl-lit', 'lbl-city', 'lbl-landmark', 'lbl-sar', 'lbl-town', 'lbl-peak', 'lbl-lake'],
  ...['lbl-river', 'lbl-wall', 'lbl-range', 'lbl-terrain', 'lbl-sea', 'lbl-area'],
]

/** Names that stand on one of several sides of their point. They would jump about while the camera flies. */
export const SIDED_NAME_LAYERS = [
  ...['lbl-area', 'lbl-sea', 'lbl-terrain', 'lbl-lake', 'lbl-peak', 'lbl-town', 'lbl-sar', 'lbl-landmark'],
  'lbl-city',
]

/** The zooms at which the names of countries and of regions have faded away. */
const FADED = { c: 7.5, r: 9 }
const HARDLY_SEEN = 0.2
/** From this zoom on, a name that comes so late stays. */
const LATE = 5

/** Whether a name is still drawn, but not to be seen. */
export function hasFaded({ k, mz, sar }: MapFeature['properties'], zoom: number): boolean {
  if (k !== 'c' && k !== 'r') return false
  return !(Number(mz) >= LATE || sar === 1) && zoom > FADED[k] - HARDLY_SEEN
}

const [REGULAR, ITALIC, BOLD] = ['kvRegular', 'kvItalic', 'kvBold']
const NONE = '#none'
const LINES = ['zh', 'py', 'en'] as const
type Line = (typeof LINES)[number]
type Fonts = Record<Line, unknown>

const shownLines = (names: MapNames) => LINES.filter((line) => names[line])

/** The name at a point: a line each for Chinese, pinyin and English, as far as they are on. */
export function nameField(
  names: MapNames,
  {
    fonts,
    colours = {},
    small = 0.8,
  }: { fonts: Fonts; colours?: Partial<Record<Line, unknown>>; small?: number },
): unknown {
  const lines = shownLines(names)
  if (lines.length === 0) return ''
  return [
    'format',
    ...lines.flatMap((line, i) => {
      const text = ['coalesce', ['get', line], '']
      const style = {
        'text-font': Array.isArray(fonts[line]) ? fonts[line] : ['literal', [fonts[line]]],
        ...(i > 0 && { 'font-scale': small }),
        ...(line !== 'zh' && colours[line] !== undefined && { 'text-color': colours[line] }),
      }
      return [i === 0 ? text : ['case', ['==', text, ''], '', ['concat', '\n', text]], style]
    }),
  ]
}

/** The name along a line: everything in one row. */
export function lineField(names: MapNames, font: unknown): unknown {
  const lines = shownLines(names).map((line) => ['get', line])
  if (lines.length === 0) return ''
  const text =
    lines.length === 1 ? lines[0] : ['concat', ...lines.flatMap((line, i) => (i ? ['   ', line] : [line]))]
  return ['format', text, { 'text-font': Array.isArray(font) ? font : ['literal', [font]] }]
}

/** The name of the opened place, as the dictionary writes it. */
export function chipField(names: MapNames, focus: MapFocus, look: MapLook): unknown {
  const style: Record<Line, [font: string, colour: string]> = {
    zh: [BOLD, look.chipText],
    py: [REGULAR, look.chipPinyin],
    en: [REGULAR, look.chipEn],
  }
  const lines = shownLines(names).filter((line) => focus[line])
  if (lines.length === 0) return ''
  return [
    'format',
    ...lines.flatMap((line, i) => [
      (i ? '\n' : '') + focus[line],
      {
        'text-font': ['literal', [style[line][0]]],
        'text-color': style[line][1],
        ...(i > 0 && { 'font-scale': 0.8 }),
      },
    ]),
  ]
}

export const chipPadding = (names: MapNames): number[] =>
  [
    [4, 8, 4, 8],
    [4, 8, 4, 8],
    [6, 8, 1, 8],
    [9, 8, 0, 8],
  ][shownLines(names).length]!

/** The layers in which the name of a selected place is emphasised; nothing for all of them. */
export function litLayers(kind: MapPick['kind']): string[] | undefined {
  if (kind === 'area') return ['lbl-area']
  if (kind === 'lake') return ['lbl-lake']
  if (kind === 'line') return ['lbl-river', 'lbl-range', 'lbl-wall']
  return kind === 'point' ? ['lbl-city', 'lbl-town', 'lbl-landmark', 'lbl-peak'] : undefined
}

/** One value for each emphasised name, another for the rest. */
function perName(lits: LitName[], valueOf: (t: number) => unknown, rest: unknown): unknown {
  const lit = lits.filter(({ t }) => t > 0)
  if (lit.length === 0) return rest
  return ['case', ...lit.flatMap(({ key, t }) => [is('key', key), valueOf(Math.min(1, t))]), rest]
}

export const litColor = (value: unknown, lits: LitName[], target: string): unknown =>
  perName(lits, (t) => (t === 1 ? target : ['interpolate', ['linear'], t, 0, value, 1, target]), value)

export const litNumber = (value: unknown, lits: LitName[], target: number): unknown =>
  perName(
    lits,
    (t) => {
      if (t === 1) return target
      return typeof value === 'number' ? value + (target - value) * t : ['+', ['*', value, 1 - t], target * t]
    },
    value,
  )

export function litFont(font: string, lits: LitName[], bold: string): unknown {
  const heavy = lits.filter(({ t }) => t >= 0.5)
  if (heavy.length === 0 || font === bold) return font
  return perName(heavy, () => ['literal', [bold]], ['literal', [font]])
}

/** All names on the map, then the pin and the name of the opened place. */
export function buildNameLayers(
  scheme: MapScheme,
  names: MapNames,
  focus: MapFocus | null,
  show: MapShow = DEFAULT_SHOW,
  allLits: LitName[] = [],
): MapLayer[] {
  const look = MAP_LOOK[scheme]
  const notFocus = ['!=', ['get', 'e'], focus?.entry ?? NONE]
  const isNow = ['>=', ['zoom'], ['get', 'mz']]
  const litAreas = [
    ...new Set(
      allLits.filter(({ t, layers }) => t > 0 && layers?.includes('lbl-area')).map(({ key }) => key),
    ),
  ]
  const isLitArea = litAreas.length ? ['in', ['get', 'key'], ['literal', litAreas]] : is('key', NONE)
  const isArea = ['any', is('k', 'c'), is('k', 'r')]

  const halos = {
    normal: { colour: look.halo, width: 1.4, blur: 0.5 },
    quiet: { colour: look.areaHalo, width: 1.5, blur: 0.6 },
    line: { colour: look.halo, width: 1.2, blur: 0.5 },
  }

  interface Spec {
    filter?: unknown[]
    /** Its own conditions are all that it has to meet. */
    always?: boolean
    tiles?: string
    minzoom?: number
    visible?: boolean
    colour: string
    halo: keyof typeof halos
    field: (lit: { colour: (value: string) => unknown; font: (value: string) => unknown }) => unknown
    layout: Record<string, unknown>
    paint?: (lits: LitName[]) => Record<string, unknown>
  }

  const layer = (id: string, spec: Spec): MapLayer => {
    const lits = allLits.filter(({ layers }) => !layers || layers.includes(id))
    const { colour, width, blur } = halos[spec.halo]
    const isPoint = !spec.tiles
    const filter = [...(spec.filter ?? []), ...(spec.always ? [] : [isNow, notFocus])]
    return worldLayer(id, 'symbol', spec.tiles ?? 'labels', {
      ...(spec.minzoom !== undefined && { minzoom: spec.minzoom }),
      ...(filter.length && { filter: ['all', ...filter] }),
      layout: {
        ...(spec.visible !== undefined && { visibility: spec.visible ? 'visible' : 'none' }),
        ...(isPoint && { 'symbol-sort-key': ['get', 'r'] }),
        'text-field': spec.field({
          colour: (value) => litColor(value, lits, look.lit),
          font: (value) => litFont(value, lits, BOLD!),
        }),
        ...spec.layout,
      },
      paint: {
        'text-color': litColor(spec.colour, lits, look.lit),
        'text-halo-color': litColor(colour, lits, look.halo),
        'text-halo-width': litNumber(width, lits, 1.9),
        'text-halo-blur': blur,
        ...spec.paint?.(lits),
      },
    })
  }

  const pointText =
    (
      chinese: string,
      others: string,
      small: number,
      colours: { py?: string; en?: string } = {},
    ): Spec['field'] =>
    ({ colour, font }) =>
      nameField(names, {
        fonts: { zh: font(chinese), py: others, en: others },
        colours: { py: colours.py && colour(colours.py), en: colours.en && colour(colours.en) },
        small,
      })
  const lineText: Spec['field'] = ({ font }) => lineField(names, font(ITALIC!))

  const around = (anchors: string, offset: number) => ({
    'text-variable-anchor': anchors.split(' '),
    'text-radial-offset': offset,
  })
  const BESIDE = 'left right top bottom'

  const areaSize = (region: number, china: number, country: number) => [
    'case',
    is('k', 'r'),
    region,
    is('cn', 1),
    china,
    country,
  ]
  const stays = ['any', ['>=', ['get', 'mz'], LATE], is('sar', 1)]
  const areaName = {
    colour: look.area,
    halo: 'quiet' as const,
    field: pointText(REGULAR!, REGULAR!, 0.72, { py: look.areaPinyin, en: look.area }),
    layout: {
      'text-font': [REGULAR],
      'text-size': ramp(
        1,
        areaSize(10, 15, 11),
        3,
        areaSize(12, 20, 14),
        5,
        areaSize(15, 17, 17),
        7,
        areaSize(19, 20, 20),
      ),
      ...around('center top bottom left right', 0.9),
      'text-letter-spacing': 0.02,
      'text-line-height': 1.15,
      'text-max-width': 30,
      'text-padding': 6,
    },
  }
  const fadesAway = (lits: LitName[]) => ({
    'text-opacity': ramp(
      ...[5.5, 1],
      // iOS keeps a condition like `stays` only where it is a `case`'s single one
      ...[FADED.c, litNumber(['case', stays, 1, ['case', is('k', 'c'), 0, 0.85]], lits, 1)],
      ...[FADED.r, litNumber(['case', stays, 1, 0], lits, 1)],
    ),
  })

  const landscape = {
    halo: 'quiet' as const,
    field: pointText(REGULAR!, ITALIC!, 0.78),
    layout: {
      'text-font': [ITALIC],
      ...around('center top bottom', 0.8),
      'text-letter-spacing': 0.04,
      'text-line-height': 1.15,
      'text-max-width': 30,
      'text-padding': 4,
    },
  }
  const seaSize = (ocean: number, sea: number) => ['case', is('sub', 'ocean'), ocean, sea]

  const town = (chinese: string, icon: unknown, offset: number, size: unknown) => ({
    halo: 'normal' as const,
    field: pointText(chinese, REGULAR!, 0.8, { py: look.pinyin, en: look.en }),
    layout: {
      'text-font': [chinese],
      'icon-image': icon,
      'icon-size': 1,
      'text-size': size,
      ...around(BESIDE, offset),
      'text-justify': 'auto',
      'text-line-height': 1.08,
      'text-max-width': 12,
      'text-padding': 2,
    },
  })
  const alongLine = (placement: object) => ({
    'text-font': [ITALIC],
    'text-keep-upright': true,
    ...placement,
  })
  const isCity = ['any', ['<=', ['get', 'tier'], 2], ['>=', ['get', 'cap'], 1]]

  const nameLayers = [
    layer('lbl-area', {
      ...areaName,
      filter: [isArea, ['!=', ['get', 'sar'], 1], ['!', isLitArea]],
      paint: fadesAway,
    }),
    layer('lbl-sea', {
      ...landscape,
      filter: [is('k', 's')],
      colour: look.waterText,
      layout: {
        ...landscape.layout,
        'text-size': ramp(0, seaSize(12, 10), 3, seaSize(16, 11.5), 6, seaSize(20, 13.5), 8, seaSize(20, 15)),
      },
    }),
    layer('lbl-terrain', {
      ...landscape,
      filter: [is('k', 'e')],
      visible: show.mountains,
      colour: look.terrainText,
      layout: { ...landscape.layout, 'text-size': ramp(2, 11, 5, 13.5, 8, 15) },
    }),
    layer('lbl-range', {
      tiles: 'ranges',
      visible: show.mountains,
      colour: look.terrainText,
      halo: 'quiet',
      field: lineText,
      layout: alongLine({
        'symbol-placement': 'line-center',
        'text-size': ramp(2, 11, 6, 14),
        'text-letter-spacing': 0.1,
        'text-max-angle': 50,
        'text-padding': 4,
      }),
    }),
    layer('lbl-wall', {
      tiles: 'wall',
      always: true,
      minzoom: 5,
      colour: look.wall,
      halo: 'line',
      field: lineText,
      layout: alongLine({
        'symbol-placement': 'line',
        'symbol-spacing': 520,
        'text-size': 12.5,
        'text-letter-spacing': 0.08,
        'text-offset': [0, 1.1],
        'text-max-angle': 30,
      }),
    }),
    layer('lbl-river', {
      tiles: 'rivers',
      filter: [['has', 'zh']],
      visible: show.water,
      colour: look.riverText,
      halo: 'line',
      field: lineText,
      layout: alongLine({
        'symbol-placement': 'line',
        'symbol-spacing': 400,
        'text-size': ramp(3, 11, 7, 13.5),
        'text-letter-spacing': 0.04,
        'text-max-angle': 34,
        'text-padding': 2,
      }),
    }),
    layer('lbl-lake', {
      filter: [is('k', 'a')],
      visible: show.water,
      colour: look.riverText,
      halo: 'normal',
      field: pointText(REGULAR!, ITALIC!, 0.8, { py: look.riverText, en: look.riverText }),
      layout: {
        'text-font': [REGULAR],
        'text-size': ramp(3, 11.5, 7, 14),
        ...around('center top bottom', 0.7),
        'text-line-height': 1.1,
        'text-padding': 3,
      },
    }),
    layer('lbl-peak', {
      filter: [is('k', 'k')],
      visible: show.mountains,
      colour: look.terrainText,
      halo: 'normal',
      field: pointText(REGULAR!, ITALIC!, 0.8, { py: look.terrainText, en: look.terrainText }),
      layout: {
        'text-font': [REGULAR],
        'icon-image': 'peak',
        'icon-size': 1,
        'text-size': ramp(3, 11.5, 7, 14),
        ...around('top bottom left right', 0.7),
        'text-line-height': 1.1,
        'text-padding': 3,
      },
    }),
    layer('lbl-town', {
      ...town(REGULAR!, 'town', 0.55, ramp(3, 10.5, 6, 12.5, 9, 14.5)),
      filter: [is('k', 't'), ['>=', ['get', 'tier'], 3], is('cap', 0)],
      visible: show.towns,
      colour: look.town,
    }),
    layer('lbl-sar', { ...areaName, filter: [is('sar', 1), ['!', isLitArea]], paint: fadesAway }),
    layer('lbl-landmark', {
      ...town(BOLD!, 'mark', 0.6, ramp(4, 11.5, 8, 14)),
      filter: [is('k', 'm')],
      visible: show.landmarks,
      colour: look.text,
    }),
    layer('lbl-city', {
      ...town(
        BOLD!,
        ['match', ['get', 'cap'], 1, 'city-cap', 2, 'city-rcap', 'city'],
        0.55,
        ramp(2, 12, 6, 15, 9, 17),
      ),
      filter: [is('k', 't'), isCity],
      colour: look.text,
    }),
    layer('lbl-lit', {
      ...areaName,
      always: true,
      filter: [isArea, isLitArea, notFocus],
      layout: { ...areaName.layout, 'text-allow-overlap': true },
      paint: (lits) => ({ 'text-opacity': litAreas.length ? perName(lits, (t) => t, 0) : 1 }),
    }),
  ]
  return [...nameLayers, ...focusLayers(names, focus, look)]
}

/** The pin of the opened place and its name. */
function focusLayers(names: MapNames, focus: MapFocus | null, look: MapLook): MapLayer[] {
  const text = focus ? chipField(names, focus, look) : ''
  return [
    ...(focus?.pin
      ? [
          {
            ...{ id: 'focus-pin', type: 'symbol', source: 'focus', filter: is('role', 'pin') },
            layout: { 'icon-image': 'pin', 'icon-allow-overlap': true, 'icon-ignore-placement': false },
          },
        ]
      : []),
    ...(focus?.at && text
      ? [
          {
            ...{ id: 'focus-chip', type: 'symbol', source: 'focus', filter: is('role', 'chip') },
            layout: {
              'text-field': text,
              'text-font': [BOLD],
              'text-size': 15,
              'text-anchor': focus.pin ? 'left' : 'center',
              'text-offset': focus.pin ? [1.6, 0] : [0, 0],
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
          },
        ]
      : []),
  ]
}
