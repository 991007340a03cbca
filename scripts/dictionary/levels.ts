import { spokenSyllables } from '@/lib/dictionary/pinyin'
import { pinyinLetters, withoutToneMarks } from './pinyin'
import type { Reading } from './merge'
import type { SyllabusWord } from './sources/syllabus'

/** The syllabus prints 不 and 一 as they sound before the next syllable; a dictionary gives them as they are. */
const isChangedTone = (char: string, syllable: string) =>
  (char === '不' && syllable === 'bú') || (char === '一' && (syllable === 'yí' || syllable === 'yì'))

/** The listings of each reading that the syllabus teaches. */
export function listReadings(
  listings: Map<string, SyllabusWord[]>,
  words: Map<string, Reading[]>,
): Map<Reading, SyllabusWord[]> {
  const listed = new Map<Reading, SyllabusWord[]>()
  for (const listing of [...listings.values()].flat()) {
    const readings = words.get(listing.word)
    if (!readings)
      throw new Error(`${listing.word} of the syllabus has no entry in content/dictionary/entries.txt`)
    const reading = findListed(listing, readings)
    listed.set(reading, [...(listed.get(reading) ?? []), listing])
  }
  return listed
}

/** Finds the reading of a word that a listing means: the one with its tones, else one that differs only there. */
export function findListed(listing: SyllabusWord, readings: Reading[]): Reading {
  const spellings = listing.pinyin.split('/')
  const letters = spellings.map(pinyinLetters)
  const candidates = readings.filter((reading) => letters.includes(pinyinLetters(reading.syllables.join(''))))
  const toned = (text: string) =>
    text
      .normalize('NFC')
      .toLowerCase()
      .replace(/[^\p{L}]/gu, '')
  return (
    candidates.find((reading) => spellings.map(toned).includes(toned(sounded(reading)))) ??
    candidates.find((reading) => spellings.map(toned).includes(toned(reading.syllables.join('')))) ??
    candidates[0] ??
    readings[0]!
  )
}

/** The reading with the tone changes of 不 and 一, as the syllabus prints it. */
const sounded = ({ simplified, syllables }: Reading): string =>
  spokenSyllables(simplified, syllables).join('')

/**
 * The syllables of a reading as the syllabus prints them, which settles neutral tones and where words
 * are written apart. Null when the two don't match letter by letter.
 */
export function printedPinyin(
  listing: SyllabusWord,
  reading: Pick<Reading, 'simplified' | 'syllables'>,
): string | null {
  const printed = listing.pinyin.split('/')[0]!.replace(/’/g, "'").normalize('NFC')
  const chars = [...reading.simplified]
  let rest = printed
  let pinyin = ''
  for (const [i, syllable] of reading.syllables.entries()) {
    const gap = /^[-' ]*/.exec(rest)![0]
    const written = rest.slice(gap.length, gap.length + syllable.length)
    if (withoutToneMarks(written).toLowerCase() !== withoutToneMarks(syllable).toLowerCase()) return null
    pinyin += gap + (isChangedTone(chars[i]!, written) ? syllable : written)
    rest = rest.slice(gap.length + written.length)
  }
  return rest ? null : pinyin
}
