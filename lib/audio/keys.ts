import { lengthOf } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import { toToneNumbered } from '@/lib/dictionary/pinyin'

// Recordings are named after what they say. The names are shared with the makers of the recordings.

/** An entry, or its id. */
export type WordRef = string | Pick<SearchResult, 'id' | 'simplified' | 'pinyin'>

export const resolveWordRef = (ref: WordRef) => (typeof ref === 'string' ? lookupEntryLightCached(ref) : ref)

/** What the log calls a sound: of a text of the user it keeps the length. */
export const loggedKey = (key: string): string =>
  key.replace(/^tts:([^]*)/, (_, text: string) => `tts:${lengthOf(text)}`)

const encoder = new TextEncoder()
const sentenceKeys = new Map<string, string>()

/** "你好" as "e4bda0e5a5bd": its bytes in UTF-8. */
export function textToHex(text: string): string {
  let hex = sentenceKeys.get(text)
  if (hex === undefined) {
    hex = Array.from(encoder.encode(text), (byte) => byte.toString(16).padStart(2, '0')).join('')
    sentenceKeys.set(text, hex)
  }
  return hex
}

/** Readings other than the main one have their pinyin in the name. Null for an entry that doesn't exist. */
export function wordAudioKey(ref: WordRef): string | null {
  const entry = resolveWordRef(ref)
  if (!entry) return null
  const reading = entry.id === entry.simplified ? '' : toToneNumbered(entry.pinyin)
  return textToHex(entry.simplified) + (reading && `-${reading}`)
}

/** A short name for a long text, such as the address of a clip. */
export const hashUrl = (url: string): string =>
  hash(url, 2166136261, 16777619) + hash(url, 16777619, 16777623)

function hash(text: string, start: number, multiplier: number): string {
  let value = start
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), multiplier)
  return (value >>> 0).toString(36)
}
