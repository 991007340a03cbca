import type { Reading } from './merge'
import { syllablesOf } from './pinyin'

/** Species, and characters that only old texts have. */
const HARDLY_MET =
  /\((?:[^()]*\b(?:archaic|arch|old variant|taxonomy|bird species of China)\b[^()]*|[A-Z][a-z]+ [a-z]+|(?:genus|family) [A-Z][a-z]+)\)/

/** Places that only those who live near them know. */
const SMALL_PLACE = /\b(?:village|township|town|county|county-level|subdistrict|district|banner|prefecture)\b/

export interface Knowledge {
  /** How often a word stands in the corpus. */
  count: (word: string) => number
  isListed: (word: string) => boolean
  hasDrawing: (char: string) => boolean
}

/** Small places and people need some mentions … */
const KNOWN_NAME = 10
/** … unless they are of our time, which the corpus is too old to know. */
const OF_TODAY = /\b(?:capital of|prefecture-level|brand|company|website|app)\b|\(19\d\d ?[-–]/
const PERSON = /\((?:c\. ?)?\d+ ?(?:BC)? ?[-–]/
const ELSEWHERE = /\((?:Tw|Taiwan|HK)\b/

/**
 * Leaves out what hardly anybody can meet, and slang such as PA, which a search for the syllable would find first. A word
 * that is missing costs someone a look-up, a rare one only a row at the end of a list.
 */
export function isWorthKeeping(reading: Reading, { count, isListed, hasDrawing }: Knowledge): boolean {
  const { simplified, isName } = reading
  if (simplified.includes('-')) return false
  if (isListed(simplified)) return true
  if (/^[A-Z]/.test(simplified) && syllablesOf(simplified)[0] === simplified) return false
  // slang whose letters are an English word, which a search for that word would find first
  if (/^[a-z]+$/.test(simplified)) return false
  const chars = [...simplified]
  if (chars.length === 1) return hasDrawing(simplified) || !/\p{Script=Han}/u.test(simplified)
  const text = reading.sourceSenses.join(' ')
  if (count(simplified) >= KNOWN_NAME) return true
  if (isName) {
    const isKnown = OF_TODAY.test(text) || !(SMALL_PLACE.test(text) || PERSON.test(text))
    return isKnown && !ELSEWHERE.test(text)
  }
  return !reading.isVariant && !HARDLY_MET.test(text)
}
