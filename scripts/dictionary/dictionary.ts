import type { CompactEntry } from './compact-entry'
import { rankWords, scoreWords } from './frequency'
import { findListed, printedPinyin } from './levels'
import { mergeRows, type Reading } from './merge'
import { spell } from './spelling'
import { readCedict } from './sources/cedict'
import { readSyllabusWords, type SyllabusWord } from './sources/syllabus'
import { readWordCounts } from './sources/word-counts'
import { wordType } from './word-types'

/** All entries of the dictionary, the commonest first. */
export async function buildEntries(): Promise<CompactEntry[]> {
  const counts = readWordCounts()
  const readings = groupByWord(mergeRows(readCedict(), (word) => Math.log1p(counts.get(word)?.count ?? 0)))
  const listings = groupListings(readSyllabusWords())
  const levels = new Map([...listings].map(([word, list]) => [word, Math.min(...list.map(({ level }) => level))]))
  const ranks = rankWords(readings.keys(), counts, levels)
  const score = scoreWords(counts, levels)
  const weight = (text: string) => (readings.has(text) && ranks.has(text) ? Math.max(0.01, score(text)) : 0)

  const entries: CompactEntry[] = []
  for (const [simplified, group] of readings) {
    const listed = new Map<Reading, SyllabusWord[]>()
    for (const listing of listings.get(simplified) ?? []) {
      const reading = findListed(listing, group)!
      listed.set(reading, [...(listed.get(reading) ?? []), listing])
    }
    const levelOf = (reading: Reading) => Math.min(8, ...(listed.get(reading) ?? []).map(({ level }) => level))
    const ordered = [...group].sort(
      (a, b) => levelOf(a) - levelOf(b) || Number(a.isName) - Number(b.isName) || b.senses.length - a.senses.length,
    )
    for (const [index, reading] of ordered.entries()) {
      const syllabus = listed.get(reading) ?? []
      const type = wordType(reading, syllabus.flatMap(({ partsOfSpeech }) => partsOfSpeech), counts.get(simplified)?.tag)
      const pinyin =
        (syllabus[0] && printedPinyin(syllabus[0], reading)) || spell(simplified, reading.syllables, weight, type)
      entries.push({
        ...(index > 0 && { id: `${simplified}-${pinyin}` }),
        simplified,
        traditional: reading.traditional,
        pinyin,
        ...(syllabus[0] && { hsk: levelOf(reading) }),
        type,
        ...(ranks.has(simplified) && { frequency: ranks.get(simplified) }),
        definitions: reading.senses,
      })
    }
  }
  return entries.sort((a, b) => (a.frequency ?? Infinity) - (b.frequency ?? Infinity) || 0)
}

function groupByWord(readings: Reading[]): Map<string, Reading[]> {
  const words = new Map<string, Reading[]>()
  for (const reading of readings) {
    const group = words.get(reading.simplified)
    if (group) group.push(reading)
    else words.set(reading.simplified, [reading])
  }
  return words
}

function groupListings(listings: SyllabusWord[]): Map<string, SyllabusWord[]> {
  const words = new Map<string, SyllabusWord[]>()
  for (const listing of listings) words.set(listing.word, [...(words.get(listing.word) ?? []), listing])
  return words
}
