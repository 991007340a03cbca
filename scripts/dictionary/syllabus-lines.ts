import { inAmerican } from '@/lib/dictionary/american-spelling'
import { groupBy } from './group-by'
import { printedPinyin } from './levels'
import { readMeasureWords } from './measure-words'
import type { Reading } from './merge'
import { markTone, syllablesOf } from './pinyin'
import { classifiersOf } from './references'
import type { CedictRow } from './sources/cedict'
import { readLines } from './sources/files'
import type { SyllabusWord } from './sources/syllabus'
import type { LineCheck } from './unwritten'
import { SYLLABUS_TYPES } from './word-types'

/** A word of the syllabus in one of its readings: what gets a line of our own. */
export interface TaughtReading {
  word: string
  /** With the tones of a dictionary: "bù", where the syllabus prints "bú". */
  pinyin: string
  level: number
  listings: SyllabusWord[]
}

/** Into how many files the words of each level are divided, so that several people can write them. */
const SLICES = [1, 1, 1, 2, 4, 4, 12]

const LINE_TYPES = new Set([...Object.values(SYLLABUS_TYPES), 'proper noun', 'idiom', 'phrase'])

export function taughtReadings(syllabus: SyllabusWord[]): TaughtReading[] {
  const readings = groupBy(syllabus, ({ word, pinyin }) => `${word} ${pinyin}`)
  return [...readings.values()].map((listings) => {
    const { word, level } = listings[0]!
    return { word, pinyin: dictionaryPinyin(listings[0]!), level, listings }
  })
}

/** Undoes the tone changes of 不 and 一 that the syllabus prints. */
function dictionaryPinyin(listing: SyllabusWord): string {
  const chars = [...listing.word]
  const syllables = syllablesOf(listing.pinyin.split('/')[0]!).map((syllable, i) =>
    chars[i] === '不' && syllable === 'bú'
      ? 'bù'
      : chars[i] === '一' && /^y[íì]$/.test(syllable)
        ? 'yī'
        : syllable,
  )
  return printedPinyin(listing, { simplified: listing.word, syllables })!
}

/** The readings by the file for their lines. All readings of a word stand where the first one is taught. */
export function sliceSyllabus(readings: TaughtReading[]): Map<string, TaughtReading[]> {
  const slices = new Map<string, TaughtReading[]>()
  const words = [...groupBy(readings, ({ word }) => word).values()]
  for (const [index, count] of SLICES.entries()) {
    const level = index + 1
    const taught = words.filter(([first]) => first!.level === level)
    const size = Math.ceil(taught.length / count)
    for (let part = 0; part < count; part++) {
      const name = count === 1 ? `hsk${level}` : `hsk${level}-${String(part + 1).padStart(2, '0')}`
      slices.set(name, taught.slice(part * size, (part + 1) * size).flat())
    }
  }
  return slices
}

/** Checks our lines for the words of the syllabus. */
export function checkSyllabusLines(lines: Reading[], taught: TaughtReading[], rows: CedictRow[]): LineCheck {
  const readingsOf = groupBy(taught, ({ word }) => word)
  const rowsOf = groupBy(rows, ({ simplified }) => simplified)
  const measureWords = knownMeasureWords(taught, rows)
  const addedTypes = readAddedTypes()
  const addedForms = readAddedForms()
  const written = new Set<TaughtReading>()
  const faults: string[] = []

  for (const line of lines) {
    const { simplified, traditional, pinyin, type, measureWord, senses } = line
    const report = (fault: string) => faults.push(`${simplified} ${pinyin}: ${fault}`)
    const readings = readingsOf.get(simplified) ?? []
    const reading = readings.find((each) => each.pinyin === pinyin)
    if (reading) written.add(reading)
    else if (!hasReading(rowsOf.get(simplified), line))
      report(`the syllabus has ${readings.map((each) => each.pinyin).join(', ') || 'no such word'}`)

    const forms = new Set(rowsOf.get(simplified)?.map((row) => row.traditional))
    if (forms.size > 0 && !forms.has(traditional) && addedForms.get(simplified) !== traditional)
      report(`the traditional form is ${[...forms].join(' or ')}`)
    const typeFault = reading && faultOfType(type, reading, addedTypes.get(simplified))
    if (typeFault) report(typeFault)
    if (measureWord && !type?.includes('noun')) report('only a noun has a measure word')
    if (measureWord && !measureWords.has(measureWord.split('-')[0]!))
      report(`${measureWord} is no measure word`)
    if (reading && senses.length === 0) report('no senses')
    for (const sense of senses) {
      if (!/^\S.*\S$|^\S$/.test(sense) || /\|| {2}|;\S|；|，/.test(sense)) report(`untidy: "${sense}"`)
      if (inAmerican(sense) !== sense) report(`American spelling: ${inAmerican(sense)}`)
    }
  }
  const missing = taught.filter((reading) => !written.has(reading))
  return { faults, missing: missing.map(({ word, pinyin }) => `${word} ${pinyin}`), total: taught.length }
}

/** A slice may also mend or take away other readings of its words that the source has. */
const hasReading = (rows: CedictRow[] = [], { syllables }: Reading) =>
  rows.some(
    (row) => row.syllables.map(markTone).join(' ').toLowerCase() === syllables.join(' ').toLowerCase(),
  )

/** Types that a word has and the syllabus doesn't name. */
const readAddedTypes = () =>
  new Map(
    readLines('hsk/added-types.txt').map((line): [string, string[]] => {
      const [word, types] = line.split(' | ')
      return [word!, types!.split('/')]
    }),
  )

/** Traditional forms that a word has and the source lacks. */
const readAddedForms = () =>
  new Map(readLines('hsk/added-forms.txt').map((line) => line.split(' | ') as [string, string]))

/** A line has one or two of the types that the syllabus gives the word, and "measure word" whenever it is one. */
function faultOfType(
  type: string | undefined,
  { listings }: TaughtReading,
  added: string[] = [],
): string | undefined {
  if (!type) return 'no [type]'
  const types = type.split('/')
  const unknown = types.find((each) => !LINE_TYPES.has(each))
  if (unknown) return `${unknown} is no type`
  const typesOf = (parts: string[]) => parts.map((part) => SYLLABUS_TYPES[part]!)
  const main = typesOf(listings.flatMap(({ partsOfSpeech }) => partsOfSpeech))
  const later = typesOf(
    listings.flatMap((listing) => listing.later.flatMap(({ partsOfSpeech }) => partsOfSpeech)),
  )
  if (main.length === 0) return undefined
  const named = types.map((each) => (each === 'proper noun' ? 'noun' : each))
  const others = named.filter((each) => each !== 'measure word')
  const fits =
    named.every((each) => [...main, ...later, ...added].includes(each)) &&
    named.includes('measure word') === main.includes('measure word') &&
    others.length <= 2
  return fits ? undefined : `the syllabus has the type ${[...new Set(main)].join('/')}`
}

function knownMeasureWords(taught: TaughtReading[], rows: CedictRow[]): Set<string> {
  const isMeasureWord = ({ listings }: TaughtReading) =>
    listings.some(({ partsOfSpeech, later }) =>
      [...partsOfSpeech, ...later.flatMap((each) => each.partsOfSpeech)].includes('量'),
    )
  return new Set([
    ...taught.filter(isMeasureWord).map(({ word }) => word),
    ...rows
      .filter(({ senses }) => senses.some((sense) => /^classifier\b/.test(sense)))
      .map((row) => row.simplified),
    ...rows.flatMap(({ senses }) => classifiersOf(senses)),
    ...readMeasureWords().values(),
  ])
}
