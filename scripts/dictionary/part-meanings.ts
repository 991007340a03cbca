import { inAmerican } from '@/lib/dictionary/american-spelling'
import type { BuiltEntry } from './compact-entry'
import { groupBy } from './group-by'
import { syllablesOf, withoutToneMarks } from './pinyin'
import { contentFiles, readLines } from './sources/files'
import type { LineCheck } from './unwritten'

/** A character as it is read and traditionally written in some word. */
export interface Part {
  simplified: string
  traditional: string
  pinyin: string
  /** It is a word of its own within a phrase, 会 in 我会游泳 for one, and no name. */
  isWord?: boolean
  /** Its place in the word, the first unless told. */
  at?: number
}

/** What a character brings to the words that it is part of. */
export interface PartMeaning extends Part {
  usual: string
  /** By word, where it brings something else: "all right" in 不行. By itself: what it means as a word in phrases. */
  exceptions: Map<string, string>
}

export const partKey = ({ simplified, traditional, pinyin }: Part) => `${simplified} ${traditional} ${pinyin}`

const FOLDER = 'dictionary/parts'
/** A card beside the character shows it. */
const LONGEST_MEANING = 40

/** A line like "行 xíng | to go; to carry out | all right: 不行 | travel: 旅行 行人". */
export function parsePartMeaning(line: string): PartMeaning {
  const [head = '', usual, ...exceptions] = line.split(' | ')
  const [, simplified, traditional, pinyin] =
    /^(\p{Script=Han}) (?:(\p{Script=Han}) )?(\S+)$/u.exec(head) ?? []
  if (!simplified || !pinyin || !usual) throw new Error(`No character with its meaning: ${line}`)
  return {
    simplified,
    traditional: traditional ?? simplified,
    pinyin,
    usual,
    exceptions: new Map(
      exceptions.flatMap((exception) => {
        const [, meaning, words] = /^(.+?): (.+)$/.exec(exception) ?? []
        if (!meaning) throw new Error(`No "meaning: words" in ${line}`)
        return words!.split(' ').map((word): [string, string] => [word, meaning])
      }),
    ),
  }
}

/** Our lines for the parts of words, by the name of their file. */
export const readPartMeanings = () =>
  new Map(
    contentFiles(FOLDER).map((file) => [
      file.replace('.txt', ''),
      readLines(`${FOLDER}/${file}`).map(parsePartMeaning),
    ]),
  )

/** The characters of a word as parts; a neutral tone only counts where the character has an entry with it. */
export function partsOfWord(
  { simplified, traditional, pinyin }: BuiltEntry,
  words: Map<string, BuiltEntry[]>,
): Part[] {
  const [chars, forms] = [[...simplified], [...traditional]]
  const syllables = pinyin.split(' ').flatMap((word) => {
    const ofWord = syllablesOf(word)
    const isWord = ofWord.length === 1 && word === word.toLowerCase()
    return ofWord.map((text) => ({ text, isWord }))
  })
  if (chars.length !== syllables.length || forms.length !== chars.length) return []
  return chars.map((char, i) => {
    const syllable = syllables[i]!.text.toLowerCase()
    const entries = words.get(char) ?? []
    const sameForm = entries.filter((reading) => reading.traditional === forms[i])
    const readings = [...sameForm, ...entries].map((reading) => reading.pinyin.toLowerCase())
    const isNeutral = withoutToneMarks(syllable) === syllable
    const toned = readings.find((reading) => withoutToneMarks(reading) === syllable)
    const read = isNeutral && toned && !readings.includes(syllable) ? toned : syllable
    return { simplified: char, traditional: forms[i]!, pinyin: read, isWord: syllables[i]!.isWord, at: i }
  })
}

/** The parts of the words of the syllabus, each with its words, the commonest first. */
export function taughtParts(
  entries: BuiltEntry[],
  words: Map<string, BuiltEntry[]>,
): Map<string, { part: Part; words: BuiltEntry[] }> {
  const parts = new Map<string, { part: Part; words: BuiltEntry[] }>()
  for (const entry of entries) {
    if (!entry.hsk || [...entry.simplified].length === 1) continue
    for (const part of partsOfWord(entry, words)) {
      const found = parts.get(partKey(part))
      if (!found) parts.set(partKey(part), { part, words: [entry] })
      else if (!found.words.includes(entry)) found.words.push(entry)
    }
  }
  return parts
}

/** Checks our lines for the parts of words against the dictionary. */
export function checkPartMeanings(
  lines: PartMeaning[],
  taught: Part[],
  words: Map<string, BuiltEntry[]>,
): LineCheck {
  const faults: string[] = []
  const written = groupBy(lines, partKey)
  for (const [key, [line, ...more]] of written) {
    const { simplified, pinyin, usual, exceptions } = line!
    const report = (fault: string) => faults.push(`${key}: ${fault}`)
    if (more.length > 0) report('stands here twice')
    for (const meaning of [usual, ...exceptions.values()]) {
      if (meaning.length > LONGEST_MEANING) report(`too long for its card: ${meaning}`)
      if (/[()|:；，]|^\s|\s$/.test(meaning)) report(`untidy: "${meaning}"`)
      if (inAmerican(meaning) !== meaning) report(`American spelling: ${inAmerican(meaning)}`)
    }
    const isPartOf = (word: string) =>
      words
        .get(word)
        ?.some((entry) =>
          partsOfWord(entry, words).some((part) => part.simplified === simplified && part.pinyin === pinyin),
        )
    for (const word of exceptions.keys()) if (!isPartOf(word)) report(`isn't part of ${word}`)
  }
  const missing = taught.filter((part) => !written.has(partKey(part)))
  return { faults, missing: missing.map(partKey), total: taught.length }
}

/** What holds for a word holds for the longer ones that it is part of: 经济 for 商品经济. */
function exceptionFor(
  { simplified, exceptions }: PartMeaning,
  word: string,
  at?: number,
): string | undefined {
  const exact = exceptions.get(word)
  if (exact || word.length < 3) return exact
  const place = at ?? word.indexOf(simplified)
  // 么 in 为什么这么贵 belongs to 什么 first, then to 这么
  const isAround = (shorter: string) =>
    [...shorter].some((char, i) => char === simplified && word.startsWith(shorter, place - i) && place >= i)
  const within = [...exceptions.keys()].filter((shorter) => shorter.length > 1 && isAround(shorter))
  return exceptions.get(within.sort((a, b) => b.length - a.length)[0]!)
}

/** Foreign names and words whose characters only lend their sound, 加拿大 for one, also within longer words. */
export const readWordsBySound = () =>
  readLines('dictionary/words-by-sound.txt').flatMap((line) => line.split(' '))

/** Answers what a character brings to a word; undefined for what isn't written. */
export function explainPartsOfWords(
  lines: PartMeaning[],
  wordsBySound: string[] = [],
): (part: Part, word: string) => string | undefined {
  const exact = new Map(lines.map((line) => [partKey(line), line]))
  const longestFirst = [...wordsBySound].sort((a, b) => b.length - a.length)
  const bySound = new RegExp(longestFirst.join('|') || '$^', 'gu')
  return (part, word) => {
    const line = exact.get(partKey(part))
    const exception = line && exceptionFor(line, word, part.at)
    if (exception) return exception
    const isForSound = [...word.matchAll(bySound)].some(([foreign]) => foreign.includes(part.simplified))
    if (isForSound) return 'for its sound'
    return (part.isWord && line?.exceptions.get(part.simplified)) || line?.usual
  }
}
