import { isCapitalised } from '@/lib/dictionary/pinyin'

const VOWEL = '[aāáǎàeēéěèiīíǐìoōóǒòuūúǔùüǖǘǚǜ]'
// Where a vowel follows, the last letter of a final begins the next syllable: hǎorén is hǎo and rén
const SYLLABLE = new RegExp(`[bpmfdtnlgkhjqxzcsrwy]?[hg]?${VOWEL}+(?:(?:ng|n|r)(?!${VOWEL}))?`, 'gi')

/** The syllables of a reading; null when it holds anything else. */
export function splitSyllables(pinyin: string | null | undefined): string[] | null {
  const pieces = (pinyin ?? '').split(/['’\-·.\s]+/).filter(Boolean)
  const syllables = pieces.flatMap((piece) => piece.match(SYLLABLE) ?? [])
  return pieces.length > 0 && syllables.join('') === pieces.join('') ? syllables : null
}

export const pinyinWords = (pinyin: string | null | undefined): string[] =>
  (pinyin ?? '').split(/\s+/).filter(Boolean)

export function allWordsCapped(pinyin: string | null | undefined): boolean {
  const words = pinyinWords(pinyin)
  return words.length > 0 && words.every(isCapitalised)
}

/** A surname and what follows it are written apart, each with a capital. */
export const isMultiWordName = (pinyin: string | null | undefined): boolean =>
  pinyinWords(pinyin).length > 1 && allWordsCapped(pinyin)

/** The letters of a reading, however its syllables are joined. */
export const readingKey = (reading: string): string => reading.replace(/['’\-·\s]/g, '').toLowerCase()
