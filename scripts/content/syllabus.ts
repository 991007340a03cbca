import type { HskRow } from '@/lib/hsk/data-files'
import { levelKey, writeListKey } from '@/lib/hsk/levels'
import { entryId, type BuiltEntry } from '../dictionary/compact-entry'
import { pinyinLetters } from '../dictionary/pinyin'
import {
  readSyllabusCharacters,
  readSyllabusWords,
  type SyllabusCharacter,
  type SyllabusWord,
} from '../dictionary/sources/syllabus'
import { readRecords } from './files'
import type { Lexicon } from './lexicon'
import type { Problems } from './problems'

/** The characters of each list, as one text in the order of their pinyin. */
export function listCharacters(lexicon: Lexicon) {
  const characters = readSyllabusCharacters().sort((a, b) => comparePinyin(a.character, b.character, lexicon))
  return {
    chars: groupCharacters(characters, ({ readLevel }) => levelKey(readLevel)),
    write: groupCharacters(characters, ({ writeLevel }) =>
      writeLevel ? writeListKey(writeLevel) : undefined,
    ),
  }
}

function groupCharacters(
  characters: SyllabusCharacter[],
  keyOf: (character: SyllabusCharacter) => string | undefined,
): Record<string, string> {
  const lists: Record<string, string> = {}
  for (const character of characters) {
    const key = keyOf(character)
    if (key) lists[key] = (lists[key] ?? '') + character.character
  }
  return lists
}

/** Alphabetical, then by tone; among equals the commoner character comes first. */
function comparePinyin(a: string, b: string, lexicon: Lexicon): number {
  const sortKey = (char: string) => {
    const { pinyin, frequency = Infinity } = lexicon.entry(char)!
    const tone = ['\u0304', '\u0301', '\u030c', '\u0300'].findIndex((mark) =>
      pinyin.normalize('NFD').includes(mark),
    )
    return { letters: pinyinLetters(pinyin), tone: tone < 0 ? 4 : tone, frequency }
  }
  const [left, right] = [sortKey(a), sortKey(b)]
  if (left.letters !== right.letters) return left.letters < right.letters ? -1 : 1
  return left.tone - right.tone || left.frequency - right.frequency
}

/** The words that the syllabus lists twice with one reading, in its order, with our senses for each listing. */
export function listRepeatedWords(lexicon: Lexicon, problems: Problems): HskRow[] {
  const firstListings = new Map<string, SyllabusWord>()
  const repeated = new Map<string, [SyllabusWord, SyllabusWord]>()
  for (const listing of readSyllabusWords()) {
    const first = firstListings.get(listing.word + listing.pinyin)
    if (first) repeated.set(listing.word, [first, listing])
    else firstListings.set(listing.word + listing.pinyin, listing)
  }

  const rows: HskRow[] = []
  for (const { place, fields } of readRecords('hsk/listed-twice.txt')) {
    problems.at(place, () => {
      const [word = '', ...senses] = fields
      const listings = repeated.get(word)
      if (!listings) throw new Error(`${word} isn't listed twice with one reading`)
      repeated.delete(word)
      rows.push(describeRow(listings, senses, lexicon))
    })
  }
  problems.at('content/hsk/listed-twice.txt', () => {
    if (repeated.size > 0) throw new Error(`${[...repeated.keys()].join(', ')} missing`)
  })
  return rows.sort((a, b) => a.level - b.level)
}

/** The words of a level and those listed in it again must be as many as the syllabus lists. */
export function checkLevels(dictionary: BuiltEntry[], repeated: HskRow[], problems: Problems): void {
  const listings = readSyllabusWords()
  for (const level of new Set(listings.map((listing) => listing.level))) {
    problems.at(`HSK ${level}`, () => {
      const listed = listings.filter((listing) => listing.level === level).length
      const shown = [...dictionary.map(({ hsk }) => hsk), ...repeated.map((row) => row.level)]
      const count = shown.filter((shownLevel) => shownLevel === level).length
      if (count !== listed) throw new Error(`${count} words, but the syllabus lists ${listed}`)
    })
  }
}

const splitSenses = (text: string) => text.split(' / ')

function describeRow(
  [first, second]: [SyllabusWord, SyllabusWord],
  senses: string[],
  lexicon: Lexicon,
): HskRow {
  const entry = lexicon.entries(first.word).find(({ pinyin }) => pinyin === first.pinyin)
  if (entry?.hsk !== first.level)
    throw new Error(`The dictionary doesn't have ${first.word} in level ${first.level}`)
  const isOneLevel = first.level === second.level
  if (senses.length !== (isOneLevel ? 2 : 1)) throw new Error('one text for each listing, two for one level')
  // the word's page marks these senses among all
  const unknown = senses.flatMap(splitSenses).filter((sense) => !entry.definitions?.includes(sense))
  if (unknown.length > 0)
    throw new Error(`The dictionary doesn't say ${unknown.join(' / ')} of ${first.word}`)
  return {
    entry: entryId(entry),
    level: second.level,
    pos: second.partsOfSpeech,
    defs: splitSenses(senses.at(-1)!),
    baseLevel: first.level,
    basePos: first.partsOfSpeech,
    ...(isOneLevel && { baseDefs: splitSenses(senses[0]!) }),
  }
}
