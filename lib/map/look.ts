/** The map follows the app's palette. Its pack calls the light scheme "paper". */
export type MapScheme = 'light' | 'dark'

/** The map's colours. Lines of names have their own: Chinese, pinyin and English. */
export interface MapLook {
  water: string
  lake: string
  lakeRim: string
  coast: string
  /** Every highlight. */
  hl: string
  river: string
  riverMinor: string
  border: string
  prov: string
  outline: string
  urban: string
  wall: string
  text: string
  town: string
  halo: string
  pinyin: string
  en: string
  area: string
  areaPinyin: string
  areaHalo: string
  waterText: string
  riverText: string
  terrainText: string
  /** How strongly the opened place is filled, and a selected one. */
  hlFill: number
  pickFill: number
  chipText: string
  chipPinyin: string
  chipEn: string
  /** What a selected name turns to. */
  lit: string
}

export const MAP_LOOK: Record<MapScheme, MapLook> = {
  light: {
    water: '#d5e2e5',
    lake: '#c6dbe3',
    lakeRim: 'rgba(91,156,196,0.45)',
    coast: '#b8ad9a',
    hl: '#ea580c',
    river: '#5b9cc4',
    riverMinor: 'rgba(127,176,204,0.7)',
    border: 'rgba(68,62,54,0.46)',
    prov: 'rgba(68,62,54,0.30)',
    outline: 'rgba(68,62,54,0.45)',
    urban: 'rgba(150,96,60,0.12)',
    wall: '#8c3a1c',
    text: '#1c1917',
    town: '#44403c',
    halo: 'rgba(247,242,232,0.88)',
    pinyin: '#b93e0c',
    en: '#57534e',
    area: '#665e55',
    areaPinyin: '#a95d36',
    areaHalo: 'rgba(247,242,232,0.8)',
    waterText: '#3f7a90',
    riverText: '#2f6f96',
    terrainText: '#7a6248',
    hlFill: 0.16,
    pickFill: 0.14,
    chipText: '#1c1917',
    chipPinyin: '#b93e0c',
    chipEn: '#57534e',
    lit: '#b93e0c',
  },
  dark: {
    water: '#0a1120',
    lake: '#16253d',
    lakeRim: 'rgba(150,190,240,0.35)',
    coast: '#2a3a54',
    hl: '#f97316',
    river: '#4f86c2',
    riverMinor: '#36557d',
    border: 'rgba(214,224,238,0.34)',
    prov: 'rgba(214,224,238,0.20)',
    outline: 'rgba(214,224,238,0.42)',
    urban: 'rgba(255,214,170,0.07)',
    wall: '#f0a868',
    text: '#f3f4f6',
    town: '#d1d5db',
    halo: 'rgba(10,17,32,0.82)',
    pinyin: '#f97316',
    en: '#9ca3af',
    area: '#9ca5b2',
    areaPinyin: '#c47a4c',
    areaHalo: 'rgba(10,17,32,0.8)',
    waterText: '#7fa3cf',
    riverText: '#8db4e2',
    terrainText: '#c9b48f',
    hlFill: 0.2,
    pickFill: 0.18,
    chipText: '#f3f4f6',
    chipPinyin: '#f97316',
    chipEn: '#9ca3af',
    lit: '#f97316',
  },
}
