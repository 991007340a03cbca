import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import type { Token } from '@/lib/dictionary/tokens'
import { topicLibrary, type TopicItem } from './library'
import { shortMeaning } from './texts/place-kinds'

export interface Place extends TopicItem {
  /** In English. */
  name: string
  /** In Chinese; see `texts/place-kinds.ts`. */
  kind: string
  /** Entry id of the place that it lies in. */
  parent?: string
  facts: PlaceFacts
  links: PlaceLinks
  /** 1 is the best known one. */
  rank?: number
  /** What its name means. */
  nameTokens?: Token[]
}

/** A Chinese word, as an entry id or with its reading. */
export type WordRef = string | { text: string; pinyin: string }

export interface PlaceFacts {
  population?: { count: number; year: number }
  /** In square kilometres. */
  area?: number
  /** In kilometres. */
  length?: number
  /** In metres. */
  height?: number
  /** Of a waterfall or a canyon. */
  river?: WordRef
  /** Of a mountain. */
  range?: WordRef
  /** 1406-1420, or in words. */
  built?: string
  /** Entry ids of places. */
  territoryOf?: string
  capitalOf?: string
  capital?: WordRef
  /** Names of one character, with words that use them. */
  short?: { text: string; pinyin: string; words: WordRef[] }[]
  /** Languages or dialects. */
  speech?: WordRef[]
  currency?: WordRef
  /** The year in which it became a World Heritage site. */
  listed?: number
  rises?: WordRef
  mouth?: WordRef
}

export interface PlaceLinks {
  dishes?: string[]
  ingredients?: string[]
  /** The note says something else than what they are known for. */
  people?: { entry: string; note?: string }[]
  cities?: { text: string; pinyin: string; count: number }[]
}

const library = topicLibrary<Place>('places')

export const getPlace = library.ofWord
export const getMainPlace = library.ofOtherName
export const allPlaces = library.all

/** The English name of the place that it lies in. */
export function parentName({ parent }: Place): string | null {
  if (!parent) return null
  const name = library.byEntry(parent)?.name
  return name ?? shortMeaning(lookupEntryLightCached(parent)?.definitions[0])
}
