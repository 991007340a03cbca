import type { SearchResult } from '@/lib/dictionary/entry'

const UNRANKED = Number.MAX_SAFE_INTEGER

/** By HSK level: a word that learners meet early counts as at least this common. */
const HSK_RANKS: Record<number, number> = {
  1: 1000,
  2: 2000,
  3: 4000,
  4: 8000,
  5: 12000,
  6: 16000,
  7: 20000,
}

/** A further reading of characters counts as no more common than this in English searches. */
const ALTERNATE_READING_RANK = 5000

export const rank = (entry: SearchResult): number => entry.frequency ?? UNRANKED

export const isAlternateReading = (entry: SearchResult): boolean => entry.id.includes('-')

export const effectiveFrequency = (entry: SearchResult): number =>
  Math.min(rank(entry), HSK_RANKS[entry.hsk ?? 0] ?? UNRANKED)

/** What a match is worth by how common the word is: from nearly 1 for the first words down to 0.066. */
export function frequencyFactor(entry: SearchResult): number {
  const frequency = effectiveFrequency(entry)
  const counted = isAlternateReading(entry) ? Math.max(frequency, ALTERNATE_READING_RANK) : frequency
  return 1 / (1 + Math.log10(1 + counted / 50))
}

export const compareIds = (a: SearchResult, b: SearchResult): number =>
  a.id < b.id ? -1 : a.id > b.id ? 1 : 0

/** Common words first; with `lengthFirst` that only orders words of the same length. */
export const compareByCommonness = (a: SearchResult, b: SearchResult, lengthFirst = false): number =>
  (lengthFirst ? a.simplified.length - b.simplified.length : 0) ||
  Number(isAlternateReading(a)) - Number(isAlternateReading(b)) ||
  effectiveFrequency(a) - effectiveFrequency(b) ||
  rank(a) - rank(b) ||
  compareIds(a, b)
