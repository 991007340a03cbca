import type { Reading } from './merge'
import { splitSyllables } from './pinyin'
import { readLines } from './sources/files'

/**
 * The entries that we write ourselves, a line each: word, traditional form where it differs, pinyin and
 * a type in brackets where it isn't plain, then the senses: "里 裡 lǐ | in; inside | lining". An entry without
 * senses only takes away the one that the source has.
 */
export function parseOwnEntry(line: string, place: number): Reading {
  const [head, ...senses] = line.split(' | ')
  const [, simplified, traditional, pinyin, type] =
    /^(\S+) (?:([\p{Script=Han}，]+) )?([^[]+?)(?: \[(.+)\])?$/u.exec(head!) ?? []
  if (!simplified || !pinyin) throw new Error(`No entry: ${line}`)
  return {
    simplified,
    traditional: traditional ?? '',
    syllables: splitSyllables(pinyin),
    pinyin,
    senses,
    sourceSenses: senses,
    classifiers: [],
    isName: /^\p{Lu}/u.test(pinyin),
    isVariant: false,
    type,
    ownPlace: place,
  }
}

export const readOwnEntries = (): Reading[] => readLines('dictionary/entries.txt').map(parseOwnEntry)

/** Puts our entries in the place of those with the same reading, or adds them. */
export function applyOwnEntries(readings: Reading[], own: Reading[]): Reading[] {
  const keyOf = ({ simplified, syllables }: Reading) => `${simplified} ${syllables.join(' ').toLowerCase()}`
  const rest = new Map(own.map((reading) => [keyOf(reading), reading]))
  if (rest.size < own.length) {
    const twice = own.find((reading) => rest.get(keyOf(reading)) !== reading)!
    throw new Error(`content/dictionary/entries.txt has ${keyOf(twice)} twice`)
  }
  const merged = readings.flatMap((reading) => {
    const ours = rest.get(keyOf(reading))
    if (!ours) return reading
    rest.delete(keyOf(reading))
    if (ours.senses.length === 0) return []
    return { ...ours, traditional: ours.traditional || reading.traditional, classifiers: reading.classifiers }
  })
  const traditionalOf = new Map(readings.map(({ simplified, traditional }) => [simplified, traditional]))
  const added = [...rest.values()].map((ours) => {
    if (ours.senses.length === 0)
      throw new Error(`content/dictionary/entries.txt: ${keyOf(ours)} has no senses`)
    const traditional = ours.traditional || traditionalOf.get(ours.simplified) || ours.simplified
    return { ...ours, traditional }
  })
  return [...merged, ...added]
}
