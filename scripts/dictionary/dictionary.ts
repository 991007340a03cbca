import { explainCharacters } from './breakdown'
import { describeCharacter, explainParts, type CharacterSources } from './characters'
import { checkEntries } from './checks'
import { entryId, type BuiltEntry } from './compact-entry'
import { indexByWord } from './lookup'
import { measureWordOf, readMeasureWords } from './measure-words'
import { readSyllabusLines } from './own-entries'
import {
  checkPartMeanings,
  explainPartsOfWords,
  readPartMeanings,
  readWordsBySound,
  taughtParts,
} from './part-meanings'
import { pinyinLetters } from './pinyin'
import { radicalEntries, readRadicals } from './radicals'
import { readDecomposition } from './sources/decomposition'
import { readCedict } from './sources/cedict'
import type { StrokePaths } from './sources/strokes'
import { readSyllabusCharacters, readSyllabusWords } from './sources/syllabus'
import { readUnihan } from './sources/unihan'
import { checkSyllabusLines, taughtReadings } from './syllabus-lines'
import { requireLines } from './unwritten'
import { buildWords, type WordToBuild } from './words'

/** All entries of the dictionary, the commonest first. */
export async function buildEntries(drawings: Map<string, StrokePaths>): Promise<BuiltEntry[]> {
  const unihan = await readUnihan()
  const syllabus = readSyllabusWords()
  const characters = readSyllabusCharacters()
  const taught = new Set(characters.map(({ character }) => character))

  const words = buildWords({ syllabus, characters, unihan, hasDrawing: (char) => drawings.has(char) })
  const entries = words.map(({ entry }) => entry)
  const radicals = readRadicals()
  entries.push(...radicalEntries(radicals, entries, drawings, (char) => taught.has(char)))
  const byWord = indexByWord(entries)
  const isExplained = (char: string) => byWord.has(char) && drawings.has(char)
  const partMeanings = [...readPartMeanings().values()].flat()
  const explain = explainParts(byWord, radicals, partMeanings)
  addCharacters(entries, { unihan, drawings, radicals, explain, partsOf: readDecomposition(isExplained) })
  addWordParts(words, byWord, explainPartsOfWords(partMeanings, readWordsBySound()))
  spellMentions(entries, byWord)
  const useful = withoutStrayCharacters(entries)
  checkEntries(useful, syllabus)
  const lines = [...readSyllabusLines().values()].flat()
  requireLines('words of the syllabus', checkSyllabusLines(lines, taughtReadings(syllabus), readCedict()))
  const parts = [...taughtParts(useful, byWord).values()].map(({ part }) => part)
  requireLines('parts of words', checkPartMeanings(partMeanings, parts, byWord))
  return useful
}

/** Writes the words that senses mention like their own entries: "short for 安全检查 ānquán jiǎnchá". */
function spellMentions(entries: BuiltEntry[], byWord: Map<string, BuiltEntry[]>): void {
  const spellMention = (mention: string, word: string, pinyin: string) => {
    const reading = byWord.get(word)?.find((entry) => pinyinLetters(entry.pinyin) === pinyinLetters(pinyin))
    return reading ? `${word} ${reading.pinyin}` : mention
  }
  for (const entry of entries) {
    entry.definitions = entry.definitions.map((sense) =>
      sense.replace(/(\p{Script=Han}{3,}) ([\p{Script=Latin}']+)/gu, spellMention),
    )
  }
}

/** Leaves out characters that stand in no text, in no word and in no other character. */
function withoutStrayCharacters(entries: BuiltEntry[]): BuiltEntry[] {
  const isWord = ({ simplified }: BuiltEntry) => [...simplified].length > 1
  const used = new Set([
    ...entries.filter(isWord).flatMap(({ simplified, traditional }) => [...simplified, ...traditional]),
    ...entries.flatMap(({ components = [] }) => components.map(({ zh }) => zh)),
  ])
  const isLookedUp = ({ frequency, kangxi, parent, definitions }: BuiltEntry) =>
    frequency || kangxi || parent || definitions.at(-1)!.startsWith('traditional form of')
  return entries.filter((entry) => isWord(entry) || used.has(entry.simplified) || isLookedUp(entry))
}

/** How single characters are written. */
function addCharacters(entries: BuiltEntry[], sources: CharacterSources): void {
  for (const entry of entries) {
    const isCharacter = /^\p{Script=Han}$/u.test(entry.simplified)
    if (isCharacter) Object.assign(entry, describeCharacter(entry.simplified, sources))
  }
}

/** The characters of longer words and the measure words of nouns. */
function addWordParts(
  words: WordToBuild[],
  byWord: Map<string, BuiltEntry[]>,
  explain: ReturnType<typeof explainPartsOfWords>,
): void {
  const measureWords = readMeasureWords()
  for (const { entry, reading } of words) {
    const usual = reading.measureWord ?? measureWords.get(entryId(entry)) ?? reading.classifiers[0]
    const measureWord = measureWordOf(entry, usual, byWord)
    if (measureWord) entry.measureWord = measureWord
    const breakdown = explainCharacters(entry, byWord, explain)
    if (breakdown) entry.breakdown = breakdown
  }
}
