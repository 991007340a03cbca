import type { WordCounts } from './sources/word-counts'

/** Occurrences in a million words that a word of each HSK level has at least on average; 0 is outside the syllabus. */
const EXPECTED = [2, 1500, 700, 250, 90, 35, 18, 7]
const UNSEEN = 0.15

/**
 * Scores how common a word is for a learner. Messages overrate the talk of their medium and the news
 * overrates politics; a word must be common in both, and the syllabus settles what neither knows.
 */
export function scoreWords(counts: WordCounts, levels: Map<string, number>): (word: string) => number {
  const perMillion = (list: Map<string, number>) => {
    let total = 0
    for (const count of list.values()) total += count
    return (word: string) => ((list.get(word) ?? 0) * 1e6) / total
  }
  const spoken = perMillion(counts.spoken)
  const written = perMillion(counts.written)
  return (word) =>
    0.42 * Math.log(spoken(word) + UNSEEN) +
    0.28 * Math.log(written(word) + UNSEEN) +
    0.3 * Math.log(EXPECTED[levels.get(word) ?? 0]!)
}

/** Ranks from 1 for all words that a corpus or the syllabus knows. */
export function rankWords(words: Iterable<string>, counts: WordCounts, levels: Map<string, number>): Map<string, number> {
  const score = scoreWords(counts, levels)
  const known = [...new Set(words)].filter((word) => counts.spoken.has(word) || counts.written.has(word) || levels.has(word))
  const scored = known.map((word) => ({ word, score: score(word) }))
  scored.sort((a, b) => b.score - a.score || (a.word < b.word ? -1 : 1))
  return new Map(scored.map(({ word }, index) => [word, index + 1]))
}
