import { lookupEntriesLightCached } from '@/lib/dictionary/lookup'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { StudyFeature } from './practice-sources'

/** The first cards of a round, laid out like a hand of cards. */
export interface FanModel {
  cards: FanCard[]
  /** How many more there are; the last place says so. */
  more: number
  /** A new one deals the hand again. */
  playKey: string
}

export interface FanCard {
  key: string
  face: FanFace
}

export interface FanFace {
  text: string
  /** English instead of characters. */
  latin: boolean
  size: number
}

export const FAN_SLOTS = 5

export function buildFan(mode: StudyFeature, ids: string[], englishFirst: boolean): FanModel {
  const shown = ids.slice(0, ids.length > FAN_SLOTS ? FAN_SLOTS - 1 : FAN_SLOTS)
  const entries = lookupEntriesLightCached(shown)
  return {
    cards: shown.map((id, i) => ({ key: `${i}:${id}`, face: cardFace(entries[i]!, id, englishFirst) })),
    more: ids.length - shown.length,
    playKey: `${mode}|${ids[0] ?? ''}|${ids.length}`,
  }
}

const STEP = 55
/** How far the outermost card reaches beyond its place, turned as it is. */
const OUTER_REACH = 52

/** Where a card lies in a hand of this width: points from its middle, and degrees. */
export function slotPlace(index: number, count: number, width: number) {
  const outermost = (count - 1) / 2
  const offset = index - outermost
  const step = outermost > 0 ? Math.min(STEP, (width / 2 - OUTER_REACH) / outermost) : STEP
  return { x: step * offset, y: 2.2 * offset ** 2, deg: 6 * offset }
}

export function cardFace(entry: SearchResult | null, id: string, englishFirst: boolean): FanFace {
  const english = englishFirst && entry ? gloss(entry.definitions) : ''
  if (english) return { text: english, latin: true, size: 12 }
  const text = entry?.simplified ?? id
  return { text, latin: false, size: hanziFaceSize(text) }
}

/** The first sense in as few words as it can be said. */
export function gloss(definitions: string[]): string {
  const first = (definitions[0] ?? '').trim()
  const brief = first
    .replace(/\([^)]*\)/g, '')
    .split(/[;,]/)[0]!
    .trim()
  return brief || first
}

const hanziFaceSize = (text: string): number => [22, 22, 22, 15][[...text].length] ?? 12
