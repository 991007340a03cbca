/** The groups of places in the order of their chips. */
export const PLACE_GROUPS: Readonly<Record<string, string>> = {
  cities: 'Cities',
  regions: 'Regions',
  countries: 'Countries',
  water: 'Seas, rivers and lakes',
  land: 'Mountains and deserts',
  landmarks: 'Landmarks',
}

export interface PlaceKind {
  en: string
  /** In "About the city". */
  about: string
  groups: readonly string[]
  /** Leads to the place that it lies in: "A province of". */
  prep: string
  /** Where it isn't "A" and `en`. */
  a?: string
}

export const PLACE_KINDS: Readonly<Record<string, PlaceKind>> = {
  城市: { en: 'City', about: 'city', groups: ['cities'], prep: 'in' },
  直辖市: { en: 'Municipality', about: 'city', groups: ['cities', 'regions'], prep: 'of' },
  省: { en: 'Province', about: 'province', groups: ['regions'], prep: 'of' },
  自治区: {
    en: 'Autonomous region',
    about: 'region',
    groups: ['regions'],
    prep: 'of',
    a: 'An autonomous region',
  },
  特别行政区: { en: 'Special administrative region', about: 'region', groups: ['regions'], prep: 'of' },
  岛: { en: 'Island', about: 'island', groups: ['regions'], prep: 'in', a: 'An island' },
  地区: { en: 'Region', about: 'region', groups: ['regions'], prep: 'of' },
  国家: { en: 'Country', about: 'country', groups: ['countries'], prep: 'in' },
  海洋: { en: 'Sea or ocean', about: 'sea', groups: ['water'], prep: 'of the', a: 'A sea' },
  河流: { en: 'River', about: 'river', groups: ['water'], prep: 'in' },
  湖泊: { en: 'Lake', about: 'lake', groups: ['water'], prep: 'in' },
  瀑布: { en: 'Waterfall', about: 'waterfall', groups: ['water'], prep: 'in' },
  山: { en: 'Mountain', about: 'mountain', groups: ['land'], prep: 'in' },
  山脉: { en: 'Mountain range', about: 'range', groups: ['land'], prep: 'in' },
  峡谷: { en: 'Canyon', about: 'canyon', groups: ['land'], prep: 'in' },
  沙漠: { en: 'Desert', about: 'desert', groups: ['land'], prep: 'in' },
  地标: { en: 'Landmark', about: 'landmark', groups: ['landmarks'], prep: 'in' },
}

export const placeKind = (kind: string | undefined): PlaceKind | undefined =>
  kind !== undefined && Object.hasOwn(PLACE_KINDS, kind) ? PLACE_KINDS[kind] : undefined

export const kindGroups = (kind: string | undefined): readonly string[] => placeKind(kind)?.groups ?? []

/** The name of a thing in its English definition: "(the) Yangtze River; …" */
export function shortMeaning(definition: string | undefined): string | null {
  const name = (definition ?? '').split(/[;(]/)[0]!.trim()
  return name.replace(/^the\s+/i, '') || null
}
