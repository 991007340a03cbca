const TONES = ['\u0304', '\u0301', '\u030c', '\u0300']

/** One numbered syllable with its tone mark: "nu:3" becomes "nǚ", "de5" becomes "de". */
export function markTone(syllable: string): string {
  const [, letters, tone] = /^([a-zA-Z:ü]+)([1-5])$/.exec(syllable) ?? []
  if (!letters) return syllable
  const plain = letters.replace(/u:|v/g, 'ü').replace(/U:/g, 'Ü')
  const mark = TONES[Number(tone) - 1]
  if (!mark) return plain
  const vowel =
    plain.search(/[ae]/i) >= 0
      ? plain.search(/[ae]/i)
      : plain.search(/ou/i) >= 0
        ? plain.search(/ou/i)
        : lastVowel(plain)
  return (plain.slice(0, vowel + 1) + mark + plain.slice(vowel + 1)).normalize('NFC')
}

function lastVowel(letters: string): number {
  const last = Math.max(...[...'iouüIOUÜ'].map((vowel) => letters.lastIndexOf(vowel)))
  // syllables without a vowel, as in "ng" and "hm", carry the mark on their nasal
  return last >= 0 ? last : letters.search(/[mn]/i)
}

/** Syllables written as one word, with the apostrophe that keeps "xī'ān" from being read as "xiān". */
export function joinSyllables(syllables: string[]): string {
  return syllables.reduce(
    (word, next) => word + (word && /^[aeo]/i.test(withoutToneMarks(next)) ? "'" : '') + next,
    '',
  )
}

export const withoutToneMarks = (pinyin: string) =>
  pinyin
    .normalize('NFD')
    .replace(/[\u0300\u0301\u0304\u030c]/g, '')
    .normalize('NFC')

/** The letters alone, for comparing two spellings of a reading whatever their tones, blanks and capitals. */
export const pinyinLetters = (pinyin: string) =>
  withoutToneMarks(pinyin)
    .toLowerCase()
    .replace(/[^a-zü]/g, '')

const VOWEL = '[aeiouüAEIOUÜ]'
const SYLLABLE = new RegExp(
  `er(?!${VOWEL})|(?:[zcs]h|[b-df-hj-np-tw-z])?${VOWEL}+(?:ng(?!${VOWEL})|n(?!${VOWEL}))?|r(?!${VOWEL})`,
  'giu',
)

/** The syllables of a written reading, the r of "nǎr" among them: "nǚ'ér" gives "nǚ" and "ér". */
export function syllablesOf(pinyin: string): string[] {
  const composed = pinyin.normalize('NFC')
  const letters = withoutToneMarks(composed)
  return [...letters.matchAll(SYLLABLE)].map(({ index, 0: match }) =>
    composed.slice(index, index + match.length),
  )
}
