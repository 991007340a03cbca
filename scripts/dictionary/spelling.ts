import { joinSyllables } from './pinyin'

/** Tells which texts are words of their own and how common they are; 0 for no word. */
export type WordWeight = (text: string) => number

const isHan = (char: string) => /\p{Script=Han}/u.test(char)

/**
 * The pinyin of a headword in the usual orthography: words joined ("péngyou"), names with capitals
 * ("Zhōnghuá Rénmín"), idioms in two halves ("huàshé-tiānzú"), longer phrases by their words.
 */
export function spell(simplified: string, syllables: string[], weight: WordWeight, type = ''): string {
  const chars = [...simplified].filter((char) => char !== '，' && char !== ',' && char !== '·')
  const spoken = syllables.filter((syllable) => syllable !== ',' && syllable !== '·')
  if (
    spoken.some((syllable) => /^\p{Lu}/u.test(syllable)) ||
    chars.length !== spoken.length ||
    !chars.every(isHan)
  )
    return spellName(syllables)
  if (syllables.includes(',')) {
    const comma = syllables.indexOf(',')
    const [before, after] = [simplified.slice(0, comma), simplified.slice(comma + 1)]
    return `${spell(before, syllables.slice(0, comma), weight, type)}, ${spell(after, syllables.slice(comma + 1), weight, type)}`
  }
  if (spoken.at(-1) === 'r') return spell(simplified.slice(0, -1), syllables.slice(0, -1), weight, type) + 'r'
  if (chars.length === 3) {
    const [verb, object] = [chars[0]!, chars.slice(1).join('')]
    if (type === 'verb' && weight(verb) > 0 && weight(object) > COMMON_WORD) return spellWords(spoken, [1, 2])
  }
  if (chars.length <= 3) return joinSyllables(spoken)
  if (chars.length === 4 && type === 'idiom') return spellIdiom(chars, spoken)
  if (chars.length === 4) return spellWords(spoken, [2, 2])
  return spellWords(spoken, joinSingles(splitWords(chars, weight)))
}

const COMMON_WORD = 0.5

/** Every capital begins a word, abbreviations are one, and commas stay: "kǎlā OK", "AB zhì". */
function spellName(syllables: string[]): string {
  return syllables
    .reduce((text, syllable) => {
      if (syllable === ',') return `${text}, `
      if (syllable === '·') return `${text} `
      const isAfterLetters = /[A-Z]$/.test(text)
      if (isAfterLetters && /^[A-Z]$/.test(syllable)) return text + syllable
      const startsWord = isAfterLetters || /^$|\s$/.test(text) || /^\p{Lu}/u.test(syllable)
      return startsWord ? `${text} ${syllable}` : joinSyllables([text, syllable])
    }, '')
    .replace(/\s+/g, ' ')
    .trim()
}

const LINKS = new Set('之而不以所其于无为可')

/** Idioms made of two pairs take a hyphen; those held together by a small word, and doubled ones, are one word. */
function spellIdiom(chars: string[], syllables: string[]): string {
  const [a, b, c, d] = chars as [string, string, string, string]
  const isWhole = LINKS.has(c) || LINKS.has(b) || (a === b && c === d)
  if (isWhole) return joinSyllables(syllables)
  return `${joinSyllables(syllables.slice(0, 2))}-${joinSyllables(syllables.slice(2))}`
}

function spellWords(syllables: string[], lengths: number[]): string {
  let start = 0
  return lengths.map((length) => joinSyllables(syllables.slice(start, (start += length)))).join(' ')
}

/** Two or three single characters in a row belong together, as in "kōngduìkōng dǎodàn". */
function joinSingles(lengths: number[]): number[] {
  const joined: number[] = []
  let run = 0
  for (const length of [...lengths, 0]) {
    if (length === 1) run++
    else {
      joined.push(
        ...(run > 3 ? Array<number>(run).fill(1) : run > 0 ? [run] : []),
        ...(length ? [length] : []),
      )
      run = 0
    }
  }
  return joined
}

/** The lengths of the likeliest words that make up a text. */
function splitWords(chars: string[], weight: WordWeight): number[] {
  const best: { score: number; length: number }[] = []
  best[chars.length] = { score: 0, length: 0 }
  for (let start = chars.length - 1; start >= 0; start--) {
    best[start] = { score: best[start + 1]!.score, length: 1 }
    for (let length = 2; length <= Math.min(4, chars.length - start, chars.length - 1); length++) {
      const found = weight(chars.slice(start, start + length).join(''))
      if (found === 0) continue
      const score = best[start + length]!.score + length ** 2 + Math.min(found, 10) / 10
      if (score > best[start]!.score) best[start] = { score, length }
    }
  }
  const lengths: number[] = []
  for (let start = 0; start < chars.length; start += lengths.at(-1)!) lengths.push(best[start]!.length)
  return lengths
}
