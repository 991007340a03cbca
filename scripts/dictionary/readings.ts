import type { Reading } from './merge'
import { pinyinLetters } from './pinyin'
import type { UnihanCharacter } from './sources/unihan'

/** How much of a character's occurrences are read this way; little where no text has been counted. */
export function shareOf({ syllables }: Reading, character: UnihanCharacter | undefined): number {
  const counts = character?.readings ?? []
  const total = counts.reduce((sum, { count }) => sum + count, 0)
  const found = counts.find(({ pinyin }) => pinyin === syllables.join('').toLowerCase())
  return found ? found.count / total : 0.01
}

/**
 * The readings of one word, the main one first: the one that our own list names first, else the one taught
 * first, else the one that texts use most.
 */
export function orderReadings(
  readings: Reading[],
  levelOf: (reading: Reading) => number,
  character: UnihanCharacter | undefined,
): Reading[] {
  const place = ({ ownPlace = Infinity }: Reading) => ownPlace
  // the difference of two infinite ones is NaN, which leaves the choice to the next criterion
  const ordered = [...readings].sort(
    (a, b) =>
      place(a) - place(b) ||
      levelOf(a) - levelOf(b) ||
      shareOf(b, character) - shareOf(a, character) ||
      Number(a.isName) - Number(b.isName) ||
      b.senses.length - a.senses.length,
  )
  return ordered.filter(
    (reading, index) => !ordered.slice(0, index).some((other) => isSameWord(reading, other)),
  )
}

/** Whether two readings are one word that people say with different tones, as 尽快 jǐnkuài and jìnkuài. */
function isSameWord(a: Reading, b: Reading): boolean {
  const letters = ({ syllables }: Reading) => pinyinLetters(syllables.join(''))
  if (a.syllables.length === 1 || letters(a) !== letters(b)) return false
  const meaningsOf = ({ senses, replacedSenses = [] }: Reading) =>
    [...senses, ...replacedSenses].flatMap(splitSense)
  const meanings = new Set(meaningsOf(a))
  return meaningsOf(b).some((meaning) => meanings.has(meaning))
}

const splitSense = (sense: string) => sense.replace(/ ?\([^()]*\)/g, '').split(/[;,] /)
