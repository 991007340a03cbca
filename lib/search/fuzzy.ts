import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lightRows, marks, prefixUpper } from '@/lib/dictionary/light-rows'
import { compareByCommonness } from './commonness'
import { generateEditVariants } from './edits'
import { fullTextRows } from './english'
import type { SearchMatch } from './match'
import { isPinyinish } from './pinyin'
import { matchesSenseExact } from './senses'

/** How good a correction is; the lowest tier comes first. */
enum Tier {
  /** The reading is one mistake away. */
  Reading,
  /** A whole sense is. */
  Sense,
  /** A word of a definition is. */
  Word,
  /** The beginning of the reading is. */
  ReadingStart,
}

interface Candidate {
  entry: SearchResult
  tier: Tier
  /** Which definition has the sense. */
  defIdx: number
}

const READINGS_PER_STATEMENT = 400
const WORDS_PER_STATEMENT = 60
const ROWS_PER_STATEMENT = 300
const SHORTEST_READING_START = 4
const ROWS_PER_READING_START = 5

const hasFuzzyLength = (text: string) => text.length >= 3 && text.length <= 20

/** What a query that finds nothing may have meant, as pinyin or as an English word with one mistake. */
export function fuzzyFallback(englishText: string, pinyinText: string, limit: number): SearchMatch[] {
  if (!hasFuzzyLength(pinyinText) || !isPinyinish(pinyinText)) return []

  const candidates = new Map<string, Candidate>()
  const add = (entry: SearchResult, tier: Tier, defIdx = 0) => {
    const held = candidates.get(entry.id)
    if (!held || tier < held.tier || (tier === held.tier && defIdx < held.defIdx))
      candidates.set(entry.id, { entry, tier, defIdx })
  }

  const readings = [...generateEditVariants(pinyinText)]
  for (const group of groups(readings, READINGS_PER_STATEMENT))
    for (const entry of lightRows(
      `WHERE pinyin_plain IN ${marks(group)} OR pinyin_nospace IN ${marks(group)}`,
      [...group, ...group],
    ))
      add(entry, Tier.Reading)

  if (hasFuzzyLength(englishText) && /^[a-z]+$/.test(englishText))
    addCorrectedWords(
      [...generateEditVariants(englishText)].filter((word) => /^[a-z]+$/.test(word)),
      add,
    )

  if (candidates.size === 0)
    for (const start of readings.filter((reading) => reading.length >= SHORTEST_READING_START))
      for (const entry of lightRows(
        'WHERE pinyin_nospace >= ? AND pinyin_nospace < ? ORDER BY pinyin_nospace LIMIT ?',
        [start, prefixUpper(start), ROWS_PER_READING_START],
      ))
        add(entry, Tier.ReadingStart)

  return [...candidates.values()]
    .sort((a, b) => a.tier - b.tier || a.defIdx - b.defIdx || compareByCommonness(a.entry, b.entry))
    .slice(0, limit)
    .map(({ entry }) => ({ entry, matchType: 'fuzzy' }))
}

function addCorrectedWords(words: string[], add: (entry: SearchResult, tier: Tier, defIdx?: number) => void) {
  try {
    for (const group of groups(words, WORDS_PER_STATEMENT)) {
      const query = group.map((word) => `"${word}"`).join(' OR ')
      for (const entry of fullTextRows(query, ROWS_PER_STATEMENT)) {
        const defIdx = entry.definitions.findIndex((definition) => {
          const text = definition.toLowerCase()
          return group.some((word) => text.includes(word) && matchesSenseExact(text, word))
        })
        if (defIdx >= 0) add(entry, Tier.Sense, defIdx)
        else add(entry, Tier.Word)
      }
    }
  } catch (error) {
    devWarn('fuzzy english leg failed (FTS unavailable?)', error)
  }
}

function* groups<Item>(items: Item[], size: number): Generator<Item[]> {
  for (let i = 0; i < items.length; i += size) yield items.slice(i, i + size)
}
