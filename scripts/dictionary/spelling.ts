import { joinSyllables } from './pinyin'

/** The rank of a text that is a word of its own, 1 being the commonest. */
export type WordRank = (text: string) => number | undefined

const isHan = (char: string) => /\p{Script=Han}/u.test(char)
const isCapital = (syllable: string) => /^\p{Lu}/u.test(syllable)

/**
 * The pinyin of a headword in the usual orthography: words joined ("péngyou"), names with capitals
 * ("Zhōnghuá Rénmín"), idioms in two halves ("huàshé-tiānzú"), longer phrases by their words.
 */
export function spell(simplified: string, syllables: string[], rankOf: WordRank, type = ''): string {
  const letters = /^[a-z]+/i.exec(simplified)?.[0] ?? ''
  if (letters && isSpelledOut(letters, syllables)) {
    const rest = spell(simplified.slice(letters.length), syllables.slice(letters.length), rankOf, type)
    return `${letters} ${rest}`.trim()
  }
  const chars = [...simplified].filter((char) => char !== '，' && char !== ',' && char !== '·')
  const spoken = syllables.filter((syllable) => syllable !== ',' && syllable !== '·')
  const hasName = spoken.some(isCapital)
  const isPhrase = type === 'phrase' || (chars.length > 4 && !isCapital(spoken[0]!))
  if ((hasName && !isPhrase) || chars.length !== spoken.length || !chars.every(isHan))
    return spellName(partJoined(simplified, syllables))
  if (syllables.includes(',')) {
    const comma = syllables.indexOf(',')
    const [before, after] = [simplified.slice(0, comma), simplified.slice(comma + 1)]
    return `${spell(before, syllables.slice(0, comma), rankOf, type)}, ${spell(after, syllables.slice(comma + 1), rankOf, type)}`
  }
  if (hasName) return spellWithNames(chars, spoken, rankOf)
  if (spoken.at(-1) === 'r') return spell(simplified.slice(0, -1), syllables.slice(0, -1), rankOf, type) + 'r'
  if (chars.length === 4 && type === 'idiom') return spellIdiom(chars, spoken)
  return spellWords(
    spoken,
    chars.length <= 4 ? splitShort(chars, rankOf, type) : joinSingles(splitWords(chars, rankOf)),
  )
}

/** A phrase by its words. Each name in it begins one, also where a word of other characters could be read into it. */
function spellWithNames(chars: string[], syllables: string[], rankOf: WordRank): string {
  const starts = syllables.flatMap((syllable, i) =>
    i === 0 || (isCapital(syllable) && !isCapital(syllables[i - 1]!)) ? [i] : [],
  )
  const pieces = starts.map((start, i) => {
    const lengths = joinSingles(splitWords(chars.slice(start, starts[i + 1]), rankOf))
    return spellWords(syllables.slice(start, starts[i + 1]), lengths, spellName)
  })
  return pieces.join(' ')
}

/** Two names that are one: "Tèkèsī hé Kǎikēsī". */
function partJoined(simplified: string, syllables: string[]): string[] {
  const chars = [...simplified].filter(isHan)
  let i = 0
  return syllables.flatMap((syllable, at) => {
    if (syllable === ',' || syllable === '·') return syllable
    const char = chars[i++]!
    const joins = at > 0 && (char === '和' || char === '与') && isCapital(syllables[at + 1] ?? '')
    return joins && !isCapital(syllable) ? ['·', syllable, '·'] : syllable
  })
}

/** What seas, mountains and the like are called, with the English that shows that a name is one of theirs. */
const LANDSCAPES: [RegExp, RegExp][] = [
  [/(?:大?洋|海|湾|海峡)$/, /\b(?:ocean|sea|lake|gulf|bay|bight|straits?|channel|passage)\b/i],
  [/(?:[雪火名]?山|山脉|峰|岭)$/, /\b(?:mount|mt|mountains?|hills?|range|peak|alps|himalayas|volcano)\b/i],
  [/(?:江|运?河|盐?湖)$/, /\b(?:river|canal|lake)\b/i],
  [/(?:高原|盆地|平原|沙漠)$/, /\b(?:plateau|basin|plains?|desert)\b/i],
  [/[半群列诸]?岛$/, /\b(?:islands?|peninsula|archipelago)\b/i],
  [/瀑布$/, /\b(?:water)?falls\b/i],
]
/** 仙桃市 is the city of Xiantao; an 自治县 has its capitals in the source. */
const ADMINISTERED = /..(?<!自治|特别)[市县省]$/
const SETTLEMENT = /\b(?:city|county|district|province|town(?:ship)?|prefecture|region|republic)\b/i

/**
 * What kind of place a name tells of is a word of its own in it: "Tàipíng Yáng", "Táiwān Hǎixiá". Without a sense
 * the name is known to be one.
 */
export function partLandscape(simplified: string, syllables: string[], sense?: string): string[] {
  const [said = ''] = sense?.split(/,| \(| in /) ?? []
  const kind = LANDSCAPES.find(([name]) => name.test(simplified))
  const isAdministered = ADMINISTERED.test(simplified) && SETTLEMENT.test(sense ?? '')
  const length = isAdministered ? 1 : (kind?.[0].exec(simplified)![0].length ?? 0)
  const start = syllables.length - length
  const isLandscape =
    /^\p{Lu}/u.test(syllables[0]!) &&
    (isAdministered || sense === undefined || (kind?.[1].test(said) && !SETTLEMENT.test(said)))
  if (!isLandscape || start < 1 || syllables.length !== simplified.length) return syllables
  return syllables.map((syllable, i) => {
    if (i === start) return syllable[0]!.toUpperCase() + syllable.slice(1)
    return i > start ? syllable.toLowerCase() : syllable
  })
}

/** Whether a word such as Tony is read letter by letter in the source. */
const isSpelledOut = (letters: string, syllables: string[]) =>
  syllables.slice(0, letters.length).join('').toLowerCase() === letters.toLowerCase()

/** A word of up to four characters is written apart when it is a verb with its object, or two words of two. */
function splitShort(chars: string[], rankOf: WordRank, type: string): number[] {
  const { length } = chars
  const rank = (start: number, end?: number) => rankOf(chars.slice(start, end).join('')) ?? Infinity
  // 自行车道 is a way for bicycles
  const isOfThree = length === 4 && rank(0, 3) < Math.min(rank(0, 2), rank(2))
  if (length === 4 && rank(0, 2) + rank(2) < Infinity && !isOfThree) return [2, 2]
  const isCommonObject = rank(1) < (length === 3 ? COMMON_WORD : Infinity)
  if (length > 2 && type === 'verb' && rank(0, 1) < Infinity && isCommonObject) return [1, length - 1]
  const isDoubled = chars[0] === chars[1] && chars[2] === chars[3]
  const isCompound = type !== 'verb' && Math.min(rank(0, 3), rank(1)) < Infinity
  return length < 4 || isDoubled || isCompound ? [length] : [2, 2]
}

const COMMON_WORD = 30_000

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

function spellWords(syllables: string[], lengths: number[], join = joinSyllables): string {
  let start = 0
  return lengths.map((length) => join(syllables.slice(start, (start += length)))).join(' ')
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
function splitWords(chars: string[], rankOf: WordRank): number[] {
  const best: { score: number; length: number }[] = []
  best[chars.length] = { score: 0, length: 0 }
  for (let start = chars.length - 1; start >= 0; start--) {
    best[start] = { score: best[start + 1]!.score, length: 1 }
    for (let length = 2; length <= Math.min(4, chars.length - start, chars.length - 1); length++) {
      const rank = rankOf(chars.slice(start, start + length).join(''))
      if (!rank) continue
      const score = best[start + length]!.score + length ** 2 - rank / 1e6
      if (score > best[start]!.score) best[start] = { score, length }
    }
  }
  const lengths: number[] = []
  for (let start = 0; start < chars.length; start += lengths.at(-1)!) lengths.push(best[start]!.length)
  return lengths
}
