import type { MapIndex, MapIndexEntry } from './map-index'
import type { MapKind } from './tiles'

export interface MapSearchHit {
  entry: string
  zh: string
  py: string
  en: string
  /** What it is, and where: "City · China". */
  line: string
}

const KINDS: Record<MapKind, string> = {
  t: 'City',
  m: 'Landmark',
  k: 'Mountain',
  a: 'Lake',
  e: 'Land',
  s: 'Sea',
  r: 'Region',
  c: 'Country',
  v: 'River',
}

/** Pinyin as people type it: "Běijīng" and "bei jing" are one. */
export const plain = (text: string): string =>
  text
    .normalize('NFC')
    .replace(/[üǖǘǚǜ]/gi, 'v')
    .normalize('NFD')
    .toLowerCase()
    .replace(/[^a-z0-9]/g, '')

/** How well a place answers a query, 0 best; null when it doesn't. */
function scorer(query: string): (names: [zh: string, py: string, en: string]) => number | null {
  if (/[\u3400-\u9fff]/.test(query))
    return ([zh]) => {
      if (zh === query) return 0
      if (zh.startsWith(query)) return 1
      return zh.includes(query) ? 4 : null
    }
  const typed = plain(query)
  const lower = query.toLowerCase()
  return ([, py, en]) => {
    if (!typed) return null
    const pinyin = plain(py)
    if (pinyin === typed) return 2
    if (pinyin.startsWith(typed)) return 3
    const english = en.toLowerCase()
    if (english === lower) return 2.5
    const begins = english.startsWith(lower) || english.split(/[\s-]+/).some((word) => word.startsWith(lower))
    return begins ? 5 : null
  }
}

/** The places on the map that a query may mean, the best first. */
export function searchMap(index: MapIndex, query: string, limit = 8): MapSearchHit[] {
  const text = query.trim()
  if (!text) return []
  const score = scorer(text)
  return Object.entries(index.where)
    .flatMap(([entry, place]) => {
      const points = place.n ? score(place.n) : null
      return points === null ? [] : [{ entry, place, rank: points + 0.01 * place.n![0].length }]
    })
    .sort((a, b) => a.rank - b.rank)
    .slice(0, limit)
    .map(({ entry, place }) => {
      const [zh, py, en] = place.n!
      return { entry, zh, py, en, line: describe(place, index) }
    })
}

function describe({ k, in: around = '' }: MapIndexEntry, { where }: MapIndex): string {
  const area = Object.hasOwn(where, around) ? where[around]!.n?.[2] : undefined
  return [k && KINDS[k], area].filter(Boolean).join(' · ')
}
