import { TONE_MARKS, tonesOf } from './pinyin-keys'

const numberedLetters = new Map<string, [letter: string, tone: number]>([['ü', ['v', 0]]])
for (const [vowel, marked] of Object.entries(TONE_MARKS))
  [...marked].forEach((letter, i) => numberedLetters.set(letter, [vowel === 'ü' ? 'v' : vowel, i + 1]))

const NEUTRAL_TONE = 5

/**
 * "nǐ hǎo" as "ni3hao3". Recordings are named this way, so its oddities have to stay: syllables are only told
 * apart by what stands between them ("Běijīng" is "beijing1").
 */
export function toToneNumbered(pinyin: string | null | undefined): string {
  let numbered = ''
  let syllable = ''
  let tone = NEUTRAL_TONE
  for (const character of (pinyin ?? '').toLowerCase() + ' ') {
    const [letter, mark] = numberedLetters.get(character) ?? [character, 0]
    if (letter >= 'a' && letter <= 'z') {
      syllable += letter
      tone = mark || tone
    } else {
      if (syllable) numbered += syllable + tone
      syllable = ''
      tone = NEUTRAL_TONE
    }
  }
  return numbered
}

export const isCapitalised = (pinyin: string): boolean => /^[A-ZĀÁǍÀĒÉĚÈĪÍǏÌŌÓǑÒŪÚǓÙ]/.test(pinyin)

/** Pinyin from the start of a sentence with a small first letter; null when it has none to change, or is a name. */
export function sentenceCaseFallback(pinyin: string | null | undefined): string | null {
  if (!pinyin || !isCapitalised(pinyin)) return null
  const capitalised = pinyin.split(/\s+/).filter(isCapitalised)
  return capitalised.length > 1 ? null : pinyin[0]!.toLowerCase() + pinyin.slice(1)
}

/** 一 and 不 change their tone with the syllable that follows: yìqǐ, yílù, búshì. Dictionaries write them as they are. */
export function spokenSyllables(characters: string, syllables: string[]): string[] {
  return syllables.map((syllable, i) => {
    const next = syllables[i + 1]
    if (!next) return syllable
    const isBeforeFourth = tonesOf(next) === '4'
    if (characters[i] === '不' && isBeforeFourth) return 'bú'
    if (characters[i] === '一') return isBeforeFourth ? 'yí' : 'yì'
    return syllable
  })
}
