import type { Reading } from './merge'
import { splitSyllables } from './pinyin'

/** Uses and fields that a learner won't meet outside old or special texts. */
const REMOTE =
  /\((?:[^()]*\b(?:archaic|literary|old|arch|dialect|Taiwan|Tw|HK|classical|historical|in former times|Cantonese|chemistry|biochemistry|math|geology|mineralogy|botany|zoology|anatomy|taxonomy|linguistics|TCM)\b[^()]*|[A-Z][a-z]+ [a-z]+|(?:genus|family) [A-Z][a-z]+|bird species of China)\)/

export interface Knowledge {
  /** How often a word stands in the corpus. */
  count: (word: string) => number
  isListed: (word: string) => boolean
  /** Whether the character is one of those that the syllabus teaches. */
  isTaught: (char: string) => boolean
  hasDrawing: (char: string) => boolean
}

/** Names need more mentions than words do, … */
const KNOWN_NAME = 10
/** … unless they are in use today: cities, firms, brands and people of our time, whom the corpus is too old to know. */
const OF_TODAY = /\b(?:capital of|prefecture-level|brand|company|website)\b|\(19\d\d ?[-–]/
const ELSEWHERE = /\((?:Tw|Taiwan|HK)\b/

/**
 * Leaves out what nobody looks up: names and rare words that the corpus doesn't know, and slang such as PA, which
 * a search for the syllable would find first.
 */
export function isWorthKeeping(
  reading: Reading,
  { count, isListed, isTaught, hasDrawing }: Knowledge,
): boolean {
  const { simplified, isName } = reading
  if (simplified.includes('-')) return false
  if (isListed(simplified)) return true
  if (/^[A-Z]/.test(simplified) && splitSyllables(simplified)[0] === simplified) return false
  const chars = [...simplified]
  if (chars.length === 1) return hasDrawing(simplified) || !/\p{Script=Han}/u.test(simplified)
  const text = reading.sourceSenses.join(' ')
  if (isName) return count(simplified) >= KNOWN_NAME || (OF_TODAY.test(text) && !ELSEWHERE.test(text))
  if (count(simplified) > 3) return true
  if (reading.isVariant || REMOTE.test(text)) return false
  return chars.every((char) => !/\p{Script=Han}/u.test(char) || isTaught(char))
}
