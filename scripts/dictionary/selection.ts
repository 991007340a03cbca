import type { Reading } from './merge'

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

/** Names of places and people that hardly any text mentions. */
const KNOWN_NAME = 10

/** Leaves out what nobody looks up: names and rare words that the corpus doesn't know. */
export function isWorthKeeping(
  reading: Reading,
  { count, isListed, isTaught, hasDrawing }: Knowledge,
): boolean {
  const { simplified, senses, isName } = reading
  if (simplified.includes('-')) return false
  if (isListed(simplified)) return true
  const chars = [...simplified]
  if (chars.length === 1) return hasDrawing(simplified) || !/\p{Script=Han}/u.test(simplified)
  if (isName) return count(simplified) >= KNOWN_NAME
  if (count(simplified) > 3) return true
  return (
    !REMOTE.test(reading.sourceSenses.join(' ')) &&
    senses.length > 0 &&
    chars.every((char) => !/\p{Script=Han}/u.test(char) || isTaught(char))
  )
}
