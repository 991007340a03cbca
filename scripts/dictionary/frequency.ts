import { readLines } from './sources/files'
import type { SyllabusWord } from './sources/syllabus'
import type { WordCount } from './sources/word-counts'

/** How often in a million words a word of each HSK level is expected; first those outside the syllabus. */
const EXPECTED = [1.2, 900, 420, 200, 75, 32, 16, 6]
/** Single characters outside the syllabus are rare words, however often they stand in a corpus as parts of names. */
const EXPECTED_OF_CHARACTER = 0.3
const UNSEEN = 0.3
/** Lower counts are the word list's way to say that it holds a word but never met it. */
const PROOF = 3

/** The syllabus level of each word, and for newer everyday words the level whose words are as common. */
export function expectedLevels(listings: Map<string, SyllabusWord[]>): Map<string, number> {
  const levels = new Map(
    [...listings].map(([word, list]) => [word, Math.min(...list.map(({ level }) => level))]),
  )
  for (const line of readLines('dictionary/modern-words.txt')) {
    const [level, ...words] = line.split(' ')
    for (const word of words) levels.set(word, Math.min(Number(level), levels.get(word) ?? 7))
  }
  return levels
}

/**
 * Scores how common a word is for a learner. The corpus is written and old: it overrates politics and
 * underrates talk. The syllabus, made from modern speech and writing, balances it.
 */
export function scoreWords(
  counts: Map<string, WordCount>,
  levels: Map<string, number>,
): (word: string) => number {
  let total = 0
  for (const { count } of counts.values()) total += count
  const expected = (word: string) => {
    const level = levels.get(word)
    return level ? EXPECTED[level]! : [...word].length === 1 ? EXPECTED_OF_CHARACTER : EXPECTED[0]!
  }
  return (word) => {
    const counted = ((counts.get(word)?.count ?? 0) * 1e6) / total
    // what people say rather than write is missing in the corpus: the level makes up for a part
    const perMillion = counted + (levels.has(word) ? expected(word) / 20 : 0)
    return 0.45 * Math.log(perMillion + UNSEEN) + 0.55 * Math.log(expected(word))
  }
}

/** Ranks from 1 for all words that the corpus or the syllabus knows. */
export function rankWords(
  words: Iterable<string>,
  counts: Map<string, WordCount>,
  levels: Map<string, number>,
): Map<string, number> {
  const score = scoreWords(counts, levels)
  const scored = [...new Set(words)]
    .filter((word) => levels.has(word) || (counts.get(word)?.count ?? 0) > PROOF)
    .map((word) => ({ word, score: score(word) }))
  scored.sort((a, b) => b.score - a.score || (a.word < b.word ? -1 : 1))
  return new Map(scored.map(({ word }, index) => [word, index + 1]))
}
