// What someone who writes our dictionary lines needs, file by file:
//   npx tsx scripts/sheets.ts                 the names of the files
//   npx tsx scripts/sheets.ts hsk5-01         the sheet of a file: its words with what the source and the app say
//   npx tsx scripts/sheets.ts check hsk5-01   what is wrong or missing in the file
import { readdirSync, readFileSync } from 'node:fs'
import { entryId, type BuiltEntry } from './dictionary/compact-entry'
import { groupBy } from './dictionary/group-by'
import { indexByWord } from './dictionary/lookup'
import type { Reading } from './dictionary/merge'
import { readSyllabusLines } from './dictionary/own-entries'
import { checkPartMeanings, partKey, readPartMeanings, taughtParts } from './dictionary/part-meanings'
import { markTone, withoutToneMarks } from './dictionary/pinyin'
import { classifiersOf, REFERENCES } from './dictionary/references'
import { readCedict, type CedictRow } from './dictionary/sources/cedict'
import { readSyllabusWords, type SyllabusWord } from './dictionary/sources/syllabus'
import { checkSyllabusLines, sliceSyllabus, taughtReadings } from './dictionary/syllabus-lines'
import type { LineCheck } from './dictionary/unwritten'

const DATA = new URL('../assets/data/dict/', import.meta.url)

/** The files for the parts of words: each holds the characters whose usual reading begins with these letters. */
const PART_FILES = ['a-d', 'e-h', 'j-l', 'm-r', 's-t', 'w-x', 'y-z']

const entries = readdirSync(DATA)
  .filter((name) => name.endsWith('.bin'))
  .sort()
  .flatMap((name) => JSON.parse(readFileSync(new URL(name, DATA), 'utf8')) as [string, BuiltEntry][])
  .map(([, entry]) => entry)
const byWord = indexByWord(entries)
const slices = sliceSyllabus(taughtReadings(readSyllabusWords()))

const printLines = (lines: string[]) => process.stdout.write(lines.map((line) => `${line}\n`).join(''))
const head = (word: string, traditional: string, pinyin: string) =>
  [word, ...(traditional === word ? [] : [traditional]), pinyin].join(' ')

function syllabusSheet(name: string): string[] {
  const rows = groupBy(readCedict(), ({ simplified }) => simplified)
  const written = new Set(
    readSyllabusLines()
      .get(name)
      ?.map(({ simplified, pinyin }) => `${simplified} ${pinyin}`),
  )
  const words = groupBy(slices.get(name)!, ({ word }) => word)
  return [...words].flatMap(([word, readings]) => {
    const shown = byWord.get(word)!
    const listingsOf = new Map(readings.map(({ pinyin, listings }) => [pinyin, listings]))
    const told = shown.filter(({ pinyin }) => listingsOf.has(pinyin) || written.has(`${word} ${pinyin}`))
    const lines = told.flatMap((entry) => {
      const { traditional, pinyin, type = '', measureWord, definitions, frequency } = entry
      const brackets = `[${type}${measureWord ? `, ${measureWord.zh}` : ''}]`
      const isWritten = written.has(`${word} ${pinyin}`)
      const line = `${isWritten ? '= ' : ''}${[`${head(word, traditional, pinyin)} ${brackets}`, ...definitions].join(' | ')}`
      const listings = listingsOf.get(pinyin)?.map(describeListing).join('; ') ?? 'not in the syllabus'
      return [line, `  ${listings} #${frequency ?? '-'}`]
    })
    const known = new Set(told.flatMap(({ definitions }) => definitions))
    const forms = new Set(rows.get(word)?.map(({ traditional }) => traditional))
    const source = (rows.get(word) ?? []).flatMap((row) =>
      describeRow(row, forms.size > 1 ? new Set() : known),
    )
    if (source.length > 0) lines.push(`${lines.pop()} ${source.join(' ')}`)
    return lines
  })
}

const describeListing = ({ level, partsOfSpeech, later }: SyllabusWord) =>
  `${level}${partsOfSpeech.join('、')}${later.map((each) => `（${each.level} ${each.partsOfSpeech.join('、')}）`).join('')}`

/** A row of the source, without the senses that the sheet shows already. */
function describeRow({ traditional, syllables, senses }: CedictRow, known: Set<string>): string[] {
  const plain = senses
    .filter((sense) => !sense.startsWith('CL:') && !known.has(sense))
    .map((sense) => sense.replace(REFERENCES, '$2'))
  const measureWords = classifiersOf(senses)
  const told = [...plain, ...(measureWords.length > 0 ? [`CL ${measureWords.join(' ')}`] : [])]
  return told.length > 0 ? [`‹${traditional} ${syllables.map(markTone).join('')}› ${told.join(' / ')}`] : []
}

/** The parts by file: all readings of a character together. */
function sliceParts() {
  const characters = groupBy(taughtParts(entries, byWord).values(), ({ part }) => part.simplified)
  const letter = (char: string) =>
    withoutToneMarks(characters.get(char)!.sort((a, b) => b.words.length - a.words.length)[0]!.part.pinyin)
  const ordered = [...characters.keys()].sort((a, b) =>
    letter(a) < letter(b) ? -1 : letter(a) > letter(b) ? 1 : 0,
  )
  return groupBy(
    ordered.flatMap((char) => characters.get(char)!),
    ({ part }) => PART_FILES.filter((file) => file[0]! <= letter(part.simplified)[0]!).at(-1)!,
  )
}

function partsSheet(name: string): string[] {
  const written = new Map(
    readPartMeanings()
      .get(name)
      ?.map((line) => [partKey(line), line]),
  )
  return sliceParts()
    .get(name)!
    .flatMap(({ part, words }) => {
      const { simplified, traditional, pinyin } = part
      const first = words[0]!
      const shown = first.breakdown?.characters?.find(({ zh }) => zh === simplified)?.meaning ?? ''
      const isWritten = written.has(partKey(part))
      return [
        `${isWritten ? '= ' : ''}${head(simplified, traditional, pinyin)} | ${shown}`,
        `  ${words.map(entryId).join(' ')}`,
      ]
    })
}

function check(name: string): LineCheck {
  const slice = slices.get(name)
  if (slice)
    return checkSyllabusLines(readSyllabusLines().get(name) ?? ([] as Reading[]), slice, readCedict())
  const parts = sliceParts()
    .get(name)!
    .map(({ part }) => part)
  return checkPartMeanings(readPartMeanings().get(name) ?? [], parts, byWord)
}

const [first = '', second = ''] = process.argv.slice(2)
const name = first === 'check' ? second : first
if (![...slices.keys(), ...PART_FILES].includes(name)) printLines([...slices.keys(), ...PART_FILES])
else if (first === 'check') {
  const { faults, missing, total } = check(name)
  printLines([
    ...faults,
    ...(missing.length > 0 ? [`no line yet: ${missing.join(', ')}`] : []),
    `${faults.length} faults, ${total - missing.length} of ${total} lines written`,
  ])
  process.exitCode = faults.length + missing.length > 0 ? 1 : 0
} else printLines(slices.has(name) ? syllabusSheet(name) : partsSheet(name))
