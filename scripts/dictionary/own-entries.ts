import type { Reading } from './merge'
import { splitSyllables } from './pinyin'
import { readLines } from './sources/files'

/**
 * The entries that we write ourselves, a line each: word, traditional form where it differs, pinyin and
 * a type in brackets where it isn't plain, then the senses: "里 裡 lǐ | in; inside | lining".
 */
export function parseOwnEntry(line: string): Reading {
  const [head, ...senses] = line.split(' | ')
  const [, simplified, traditional, pinyin, type] =
    /^(\S+) (?:([\p{Script=Han}，]+) )?([^[]+?)(?: \[(.+)\])?$/u.exec(head!) ?? []
  if (!simplified || !pinyin || senses.length === 0) throw new Error(`No entry: ${line}`)
  return {
    simplified,
    traditional: traditional ?? '',
    syllables: splitSyllables(pinyin),
    pinyin,
    senses,
    sourceSenses: senses,
    classifiers: [],
    isName: /^\p{Lu}/u.test(pinyin),
    type,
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
  const merged = readings.map((reading) => {
    const ours = rest.get(keyOf(reading))
    if (!ours) return reading
    rest.delete(keyOf(reading))
    return { ...ours, traditional: ours.traditional || reading.traditional, classifiers: reading.classifiers }
  })
  const added = [...rest.values()].map((ours) => ({
    ...ours,
    traditional: ours.traditional || ours.simplified,
  }))
  return [...merged, ...added]
}
