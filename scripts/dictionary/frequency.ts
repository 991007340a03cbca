import type { Reading } from './merge'
import { readPhrases } from './own-entries'
import { readLines } from './sources/files'
import type { SyllabusCharacter } from './sources/syllabus'
import type { WordCount } from './sources/word-counts'

/** How often in a million words a word of each HSK level is expected. */
const EXPECTED = [0, 900, 420, 200, 75, 32, 16, 6]

/**
 * The most that is expected of a word outside the syllabus, by the level of its hardest character: the corpus is
 * written and old, but what it holds of words like 吃饭 and 每天 can be believed. The last is for rare characters.
 */
const MOST_OUTSIDE = [0, 25, 25, 15, 9, 5, 2.5, 1.2, 0.3]
const RARE_CHARACTER = MOST_OUTSIDE.length - 1
const MOST_OF_NAME = 0.3

const UNSEEN = 0.3
/** Lower counts are the word list's way to say that it holds a word but never met it. */
const PROOF = 3

const LEVEL_OF_PHRASES = 5
const LEVEL_OF_SENTENCES = 7
const SHORTEST_SENTENCE = 6

/** For everyday words outside the syllabus, the level whose words are as common. */
export function readEverydayWords(): Map<string, number> {
  const words = readLines('dictionary/everyday-words.txt').flatMap((line) => {
    const [level, ...words] = line.split(' ')
    return words.map((word): [string, number] => [word, Number(level)])
  })
  return new Map([
    ...readPhrases().map(({ simplified }): [string, number] => [
      simplified,
      simplified.length < SHORTEST_SENTENCE ? LEVEL_OF_PHRASES : LEVEL_OF_SENTENCES,
    ]),
    ...words,
  ])
}

export const readOverratedWords = () =>
  new Set(readLines('dictionary/overrated-words.txt').flatMap((line) => line.split(' ')))

export interface Usage {
  reading: Reading
  /** The level that teaches this reading, or whose words are as common; Infinity for none. */
  level: number
  /** How much of the word's occurrences are read this way, and can be believed. */
  share: number
  /** The most that a reading can have in a million words which is hardly ever a word of its own. */
  most?: number
}

/** Ranks from 1, the commonest, for all readings of words that the corpus or the syllabus knows. */
export function rankReadings(
  usages: Usage[],
  counts: Map<string, WordCount>,
  characters: SyllabusCharacter[],
): Map<Reading, number> {
  let total = 0
  for (const { count } of counts.values()) total += count
  const levels = new Map(characters.map(({ character, readLevel }) => [character, readLevel]))
  const hardest = (word: string) => Math.max(...[...word].map((char) => levels.get(char) ?? RARE_CHARACTER))

  /** The syllabus, made from modern speech and writing, balances a corpus that overrates politics and history. */
  const score = ({ reading, level, share, most = Infinity }: Usage) => {
    const { simplified, isName } = reading
    const counted = Math.min(((counts.get(simplified)?.count ?? 0) * share * 1e6) / total, most)
    const isExpected = level < Infinity
    const expected = isExpected
      ? EXPECTED[level]!
      : Math.min(counted, isName ? MOST_OF_NAME : MOST_OUTSIDE[hardest(simplified)]!)
    // what people say rather than write is missing in the corpus: the level makes up for a part
    const met = counted + (isExpected ? expected / 20 : 0)
    return 0.45 * Math.log(met + UNSEEN) + 0.55 * Math.log(expected + UNSEEN / 3)
  }
  const scored = usages
    .filter(({ reading, level }) => level < Infinity || (counts.get(reading.simplified)?.count ?? 0) > PROOF)
    .map((usage) => ({ reading: usage.reading, score: score(usage) }))
    .sort((a, b) => b.score - a.score || (a.reading.simplified < b.reading.simplified ? -1 : 1))
  return new Map(scored.map(({ reading }, index) => [reading, index + 1]))
}
