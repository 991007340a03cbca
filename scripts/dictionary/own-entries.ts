import type { Reading } from './merge'
import { pinyinLetters, syllablesOf } from './pinyin'
import { contentFiles, readLines } from './sources/files'

/** The words of the syllabus, a file for each part of a level. */
const SYLLABUS = 'dictionary/syllabus'

/** The words of the topic library, a file for each topic. */
const TOPICS = 'dictionary/topics'

/** What people do and say every day. */
const PHRASES = 'dictionary/phrases.txt'

/**
 * The entries that we write ourselves, a line each: word, traditional form where it differs, pinyin, then in brackets
 * the type and the measure word, then the senses: "卧铺 臥鋪 wòpù [noun, 张] | berth". An entry without senses only
 * takes away the one that the source has.
 */
export function parseOwnEntry(line: string, place: number): Reading {
  const [head, ...senses] = line.split(' | ')
  const [, simplified, traditional, pinyin, type, measureWord] =
    /^(\S+) (?:([\p{Script=Han}，]+) )?([^[]+?)(?: \[([^,\]]+)(?:, (\S+))?\])?$/u.exec(head!) ?? []
  if (!simplified || !pinyin) throw new Error(`No entry: ${line}`)
  return {
    simplified,
    traditional: traditional ?? '',
    syllables: syllablesOf(pinyin),
    pinyin,
    senses,
    sourceSenses: senses,
    classifiers: [],
    isName: /^\p{Lu}/u.test(pinyin),
    isVariant: false,
    type,
    measureWord: type && (measureWord ?? ''),
    ownPlace: place,
  }
}

/** Our lines for the words of the syllabus, by the name of their file. */
export function readSyllabusLines(): Map<string, Reading[]> {
  let place = 0
  const files = contentFiles(SYLLABUS)
  return new Map(
    files.map((file) => {
      const entries = readLines(`${SYLLABUS}/${file}`).map((line) => parseOwnEntry(line, place++))
      for (const entry of entries) entry.traditional ||= entry.simplified
      return [file.replace('.txt', ''), entries]
    }),
  )
}

export function readOwnEntries(): Reading[] {
  const syllabus = [...readSyllabusLines().values()].flat()
  const topics = contentFiles(TOPICS)
  const others = [
    ...['entries.txt', 'common.txt', 'places.txt'].flatMap((file) => readLines(`dictionary/${file}`)),
    ...readLines(PHRASES),
    ...topics.flatMap((file) => readLines(`${TOPICS}/${file}`)),
  ]
  return [...syllabus, ...others.map((line, i) => parseOwnEntry(line, syllabus.length + i))]
}

export const readPhrases = (): Reading[] => readLines(PHRASES).map(parseOwnEntry)

/** By letters, which the words that are partly written in them have too: 卡拉OK. */
const keyOf = ({ simplified, pinyin, syllables }: Reading) =>
  `${simplified} ${(pinyin ?? syllables.join(''))
    .normalize('NFC')
    .toLowerCase()
    .replace(/[^\p{L}]/gu, '')}`

/** Puts our entries in the place of those with the same reading, or adds them. */
export function applyOwnEntries(readings: Reading[], own: Reading[]): Reading[] {
  const rest = new Map(own.map((reading) => [keyOf(reading), reading]))
  if (rest.size < own.length) {
    const twice = own.find((reading) => rest.get(keyOf(reading)) !== reading)!
    throw new Error(`content/dictionary has ${keyOf(twice)} twice`)
  }
  const replaced = matchReadings(readings, rest)
  const merged = readings.flatMap((reading) => {
    const ours = replaced.get(reading)
    if (!ours) return reading
    rest.delete(keyOf(ours))
    if (ours.senses.length === 0) return []
    const { traditional, classifiers, senses } = reading
    return {
      ...ours,
      traditional: ours.traditional || traditional,
      classifiers,
      senses: withSurname(ours, senses),
      replacedSenses: senses,
    }
  })
  const traditionalOf = new Map(readings.map(({ simplified, traditional }) => [simplified, traditional]))
  const added = [...rest.values()].map((ours) => {
    if (ours.senses.length === 0) throw new Error(`content/dictionary: ${keyOf(ours)} has no senses`)
    const traditional = ours.traditional || traditionalOf.get(ours.simplified) || ours.simplified
    return { ...ours, traditional }
  })
  return [...merged, ...added]
}

/** Our lines tell what a character means; that it is a surname too, the source knows. */
function withSurname({ simplified, senses }: Reading, replaced: string[]): string[] {
  const surname = replaced.find((sense) => /^surname /.test(sense))
  const isKnown = senses.some((sense) => /surname/i.test(sense))
  if (!surname || isKnown || [...simplified].length > 1) return senses
  return [...senses, surname.replace(/ or .*$/, '')]
}

/** Our entry for each reading that it replaces: the one with the same tones, else one that differs only in them. */
function matchReadings(readings: Reading[], own: Map<string, Reading>): Map<Reading, Reading> {
  const matches = new Map<Reading, Reading>()
  for (const reading of readings) {
    const ours = own.get(keyOf(reading))
    if (ours) matches.set(reading, ours)
  }
  const matched = new Set(matches.values())
  const letters = ({ simplified, syllables }: Reading) => simplified + pinyinLetters(syllables.join(''))
  const unmatched = new Map(
    [...own.values()]
      .filter((ours) => !matched.has(ours) && ours.syllables.length > 1)
      .map((ours) => [letters(ours), ours]),
  )
  for (const reading of readings) {
    const ours = !matches.has(reading) && unmatched.get(letters(reading))
    if (!ours) continue
    matches.set(reading, ours)
    unmatched.delete(letters(reading))
  }
  return matches
}
