import type { SearchResult } from '@/lib/dictionary/entry'
import {
  lookupReadingByPinyinLight,
  lookupTraditionalLightCached,
  lookupWordLight,
} from '@/lib/dictionary/lookup'
import type { Token } from '@/lib/dictionary/tokens'

export type UnknownWord = { text: string; pinyin?: string }
/** Read in another language; `entry` is the Mandarin word that is written the same. */
export type ForeignWord = { text: string; lang: string; reading: string; entry: SearchResult | null }

/** What a tapped piece of text turns out to be. */
export type TapTarget =
  | { kind: 'word'; entry: SearchResult }
  | ({ kind: 'unknown' } & UnknownWord)
  | ({ kind: 'foreign' } & ForeignWord)

export type FindWord = (text: string) => SearchResult | null
export type FindReading = (text: string, pinyin: string) => SearchResult | null

/** Texts about the history of a character show its traditional form. */
const findInEitherScript: FindWord = (text) => lookupWordLight(text) ?? lookupTraditionalLightCached(text)

export function tapTarget(
  { text, pinyin, lang, reading = '' }: Token,
  findWord: FindWord = findInEitherScript,
  findReading: FindReading = lookupReadingByPinyinLight,
): TapTarget {
  if (lang) return { kind: 'foreign', text, lang, reading, entry: findWord(text) }
  const entry = (pinyin && findReading(text, pinyin)) || findWord(text)
  if (entry) return { kind: 'word', entry }
  return { kind: 'unknown', text, ...(pinyin && { pinyin }) }
}

const LANGUAGES: Record<string, string> = { ja: 'Japanese', yue: 'Cantonese', nan: 'Hokkien', ko: 'Korean' }

export const languageName = (code: string | null | undefined): string | null => LANGUAGES[code ?? ''] ?? null
