import type { AudioTiming } from '@/lib/audio/timings'
import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { decodeTokens, tokensToPinyin, tokensToZh, type Token } from '@/lib/dictionary/tokens'

// What the server publishes in a deck, kept to be there without a connection. Only objects with an entry id are
// cards, and nothing else of them is taken on trust: one bad card may not cost the others.

/** The example that a published deck gives a word, in place of the dictionary's. */
export interface DeckExample {
  zh: string
  pinyin?: string
  en?: string
  tokens?: Token[]
  clipUrl?: string
  credit?: string
  /** When each character of the clip is heard. */
  chars?: AudioTiming[]
}

export interface DeckCard {
  entryId: string
  example?: DeckExample
}

export interface DeckContent {
  deckId: string
  version: number
  fetchedAt: number
  cards: DeckCard[]
}

interface ContentRow {
  version: number
  cards_json: string
  fetched_at: number
}

type Fields = Record<string, unknown>

export const fieldsOf = (value: unknown): Fields => Object(value) as Fields
export const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' && value ? value : undefined

const readRow = (deckId: string): ContentRow | null =>
  getDb().first<ContentRow>('SELECT version, cards_json, fetched_at FROM deck_manifests WHERE deck_id = ?', [
    deckId,
  ])

/** The cards as the server sent them; null when there are none that can be read. */
function readCards(deckId: string, row: ContentRow | null): (Fields & { entryId: string })[] | null {
  if (!row) return null
  try {
    const cards = JSON.parse(row.cards_json) as unknown[]
    return cards.map(fieldsOf).filter((card): card is Fields & { entryId: string } => !!textOf(card.entryId))
  } catch (error) {
    devWarn(`deck manifest cache unreadable for ${deckId}`, error)
    return null
  }
}

/** The words of a published deck, in its order; none until its content has been fetched. */
export const getCachedDeckEntryIds = (deckId: string): string[] =>
  readCards(deckId, readRow(deckId))?.map(({ entryId }) => entryId) ?? []

export function getCachedDeckContent(deckId: string): DeckContent | null {
  const row = readRow(deckId)
  const cards = readCards(deckId, row)
  return (
    cards && {
      deckId,
      version: row!.version,
      fetchedAt: row!.fetched_at,
      cards: cards.map(({ entryId, overlay }) => ({
        entryId,
        example: exampleOf(fieldsOf(overlay).examples),
      })),
    }
  )
}

/** The examples of a published deck, by entry id. */
export type DeckExamples = ReadonlyMap<string, DeckExample>

/** Only the first example counts. */
function exampleOf(examples: unknown): DeckExample | undefined {
  const example = fieldsOf(Array.isArray(examples) ? examples[0] : null)
  const tokens = decodeTokens(example.tokens) ?? undefined
  const zh = textOf(example.zh) ?? (tokens && tokensToZh(tokens))
  if (!zh) return undefined
  const audio = fieldsOf(example.audio)
  return {
    zh,
    pinyin: textOf(example.pinyin) ?? (tokens && tokensToPinyin(tokens)),
    en: textOf(example.en),
    tokens,
    clipUrl: textOf(audio.url),
    credit: textOf(audio.credit),
    chars: timingsOf(audio.chars),
  }
}

/** The server counts in milliseconds. Timings with a hole in them are none. */
function timingsOf(chars: unknown): AudioTiming[] | undefined {
  if (!Array.isArray(chars) || chars.length === 0) return undefined
  const timings = chars.map(fieldsOf).map(({ c, s, e }) => ({
    text: textOf(c) ?? '',
    start: Number(s) / 1000,
    end: Number(e) / 1000,
  }))
  return timings.every(({ text, start, end }) => text && start <= end) ? timings : undefined
}
