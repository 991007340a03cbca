import { categoryOf } from './categories'
import type { BuiltEntry } from './compact-entry'
import { rankReadings, readEverydayWords, readOverratedWords, type Usage } from './frequency'
import { groupBy } from './group-by'
import { listReadings, printedPinyin } from './levels'
import { mergeRows, type Reading } from './merge'
import { applyOwnEntries, readOwnEntries } from './own-entries'
import { orderReadings, shareOf } from './readings'
import { isWorthKeeping } from './selection'
import { nameFirst, sensesToLearn } from './senses'
import { readCedict } from './sources/cedict'
import type { SyllabusCharacter, SyllabusWord } from './sources/syllabus'
import type { UnihanCharacter } from './sources/unihan'
import { readWordCounts, type WordCount } from './sources/word-counts'
import { partLandscape, spell } from './spelling'
import { lostTraditionalForms } from './traditional'
import { isVulgar, readVulgarWords } from './vulgar'
import { learnSenseTypes, readWordTypes, wordType } from './word-types'

/** An entry together with what the sources say of it. */
export interface WordToBuild {
  entry: BuiltEntry
  reading: Reading
}

export interface WordSources {
  syllabus: SyllabusWord[]
  characters: SyllabusCharacter[]
  unihan: Map<string, UnihanCharacter>
  hasDrawing: (char: string) => boolean
}

/** The words with their readings, senses, types, levels and ranks, the commonest first. */
export function buildWords(sources: WordSources): WordToBuild[] {
  const { characters, unihan } = sources
  const counts = readWordCounts()
  const tagOf = (word: string) => counts.get(word)?.tag ?? ''
  const listings = groupBy(sources.syllabus, ({ word }) => word)
  const everyday = readEverydayWords()
  const vulgarWords = readVulgarWords()

  const readingsOf = groupBy(
    collectReadings(sources, counts, new Set([...listings.keys(), ...everyday.keys()])),
    ({ simplified }) => simplified,
  )
  const listed = listReadings(listings, readingsOf)
  /** The lowest level that teaches a reading, Infinity for none. */
  const levelOf = (reading: Reading) => Math.min(...(listed.get(reading) ?? []).map(({ level }) => level))
  for (const [word, group] of readingsOf)
    readingsOf.set(word, orderReadings(group, levelOf, unihan.get(word)))
  const isMain = (reading: Reading) => readingsOf.get(reading.simplified)![0] === reading

  const readings = [...readingsOf.values()].flat()
  const overrated = readOverratedWords()
  const usages = readings.map((reading): Usage => {
    const { simplified, senses } = reading
    const everydayLevel = (isMain(reading) && everyday.get(simplified)) || Infinity
    const level = Math.min(levelOf(reading), everydayLevel)
    const share = isMain(reading) ? 1 : shareOf(reading, unihan.get(simplified))
    // the corpus counts 的 and 瑰, but neither the taxi that it can be nor the half of a rose
    const isPart = senses[0]!.startsWith('used in')
    const most = isPart ? 0.1 : !isMain(reading) && level === Infinity ? 0.5 : undefined
    return { reading, level, share: overrated.has(simplified) ? share / 20 : share, most }
  })
  const ranks = rankReadings(usages, counts, characters)
  const rankOf = (word: string) => ranks.get(readingsOf.get(word)?.[0] as Reading)
  const senseTypes = learnSenseTypes(readings, listed, tagOf)

  const ownTypes = readWordTypes()

  const toEntry = (reading: Reading): BuiltEntry => {
    const { simplified, traditional, syllables, senses } = reading
    const lessons = listed.get(reading) ?? []
    const type =
      reading.type ??
      (isMain(reading) ? ownTypes.get(simplified) : undefined) ??
      wordType(reading, lessons, tagOf(simplified), senseTypes)
    const printed = lessons[0] && printedPinyin(lessons[0], reading)
    const pinyin =
      reading.pinyin ??
      printed ??
      spell(simplified, partLandscape(simplified, syllables, senses[0]!), rankOf, type)
    const id = isMain(reading) ? simplified : `${simplified}-${pinyin}`
    const category = categoryOf(reading.sourceSenses)
    const isOurs = reading.pinyin !== undefined
    return {
      ...(!isMain(reading) && { id }),
      simplified,
      traditional,
      pinyin,
      ...(lessons.length > 0 && { hsk: levelOf(reading) }),
      ...(category && { category }),
      ...(type && { type }),
      ...(ranks.has(reading) && { frequency: ranks.get(reading) }),
      ...(isVulgar(id, reading, vulgarWords) && { vulgar: true }),
      definitions:
        type === 'proper noun' && [...simplified].length > 1 && !/[省市区县州]$/.test(simplified.slice(2))
          ? nameFirst(senses)
          : !isOurs && (lessons.length > 0 || ownTypes.has(simplified))
            ? sensesToLearn(senses, type)
            : senses,
    }
  }
  const rank = (reading: Reading) => ranks.get(reading) ?? ranks.size + 1
  return readings.sort((a, b) => rank(a) - rank(b)).map((reading) => ({ entry: toEntry(reading), reading }))
}

/** What the dictionary holds: the source's rows, merged, with our own entries and without what nobody looks up. */
function collectReadings(
  { unihan, hasDrawing }: WordSources,
  counts: Map<string, WordCount>,
  listed: Set<string>,
): Reading[] {
  const count = (word: string) => counts.get(word)?.count ?? 0
  const rows = readCedict()
  const own = readOwnEntries()
  const ours = new Set(own.map(({ simplified }) => simplified))
  const merged = mergeRows(rows, (word) => Math.log1p(count(word)))
  const kept = applyOwnEntries(merged, own).filter((reading) =>
    isWorthKeeping(reading, {
      count,
      isListed: (word) => listed.has(word) || ours.has(word),
      hasDrawing,
    }),
  )
  return [...kept, ...lostTraditionalForms(rows, kept, unihan)]
}
