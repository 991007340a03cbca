import { categoryOf } from './categories'
import type { CompactEntry } from './compact-entry'
import { rankReadings, readEverydayWords } from './frequency'
import { groupBy } from './group-by'
import { listReadings, printedPinyin } from './levels'
import { mergeRows, type Reading } from './merge'
import { applyOwnEntries, readOwnEntries } from './own-entries'
import { orderReadings, shareOf } from './readings'
import { isWorthKeeping } from './selection'
import { orderSenses } from './senses'
import { readCedict } from './sources/cedict'
import type { SyllabusCharacter, SyllabusWord } from './sources/syllabus'
import type { UnihanCharacter } from './sources/unihan'
import { readWordCounts } from './sources/word-counts'
import { spell } from './spelling'
import { lostTraditionalForms } from './traditional'
import { isVulgar, readVulgarWords } from './vulgar'
import { learnSenseTypes, wordType } from './word-types'

/** An entry together with what the sources say of it. */
export interface Word {
  entry: CompactEntry
  reading: Reading
}

/** The words with their readings, senses, types, levels and ranks, the commonest first. */
export function buildWords(
  syllabus: SyllabusWord[],
  characters: SyllabusCharacter[],
  unihan: Map<string, UnihanCharacter>,
  hasDrawing: (char: string) => boolean,
): Word[] {
  const counts = readWordCounts()
  const count = (word: string) => counts.get(word)?.count ?? 0
  const commonness = (word: string) => Math.log1p(count(word))
  const own = readOwnEntries()
  const rows = readCedict()
  const readings = applyOwnEntries(mergeRows(rows, commonness), own)

  const everyday = readEverydayWords()
  const listings = groupBy(syllabus, ({ word }) => word)
  const named = new Set([...listings.keys(), ...everyday.keys(), ...own.map(({ simplified }) => simplified)])
  const taught = new Set(characters.map(({ character }) => character))
  const kept = readings.filter((reading) =>
    isWorthKeeping(reading, {
      count,
      isListed: (word) => named.has(word),
      isTaught: (char) => taught.has(char),
      hasDrawing,
    }),
  )

  kept.push(...lostTraditionalForms(rows, kept, unihan))

  const readingsOf = groupBy(kept, ({ simplified }) => simplified)
  const listed = listReadings(listings, readingsOf)
  const levelOf = (reading: Reading) => lowest(listed.get(reading)?.map(({ level }) => level))
  for (const [word, group] of readingsOf)
    readingsOf.set(word, orderReadings(group, levelOf, unihan.get(word)))
  const isMain = (reading: Reading) => readingsOf.get(reading.simplified)![0] === reading

  const ordered = [...readingsOf.values()].flat()
  const ranks = rankReadings(
    ordered.map((reading) => ({
      reading,
      level: lowest([levelOf(reading), isMain(reading) ? everyday.get(reading.simplified) : undefined]),
      share: isMain(reading) ? 1 : shareOf(reading, unihan.get(reading.simplified)),
    })),
    counts,
    characters,
  )
  const rankOf = (word: string) => ranks.get(readingsOf.get(word)?.[0] as Reading)
  const senseTypes = learnSenseTypes(listed)
  const vulgarWords = readVulgarWords()

  const toEntry = (reading: Reading): CompactEntry => {
    const { simplified, traditional, syllables, senses } = reading
    const lessons = listed.get(reading) ?? []
    const type = reading.type ?? wordType(reading, lessons, counts.get(simplified)?.tag ?? '', senseTypes)
    const printed = lessons[0] && printedPinyin(lessons[0], reading)
    const pinyin = reading.pinyin ?? printed ?? spell(simplified, syllables, rankOf, type)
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
      definitions: lessons.length > 0 && !isOurs ? orderSenses(senses, type) : senses,
    }
  }
  const rank = (reading: Reading) => ranks.get(reading) ?? ranks.size + 1
  return ordered.sort((a, b) => rank(a) - rank(b)).map((reading) => ({ entry: toEntry(reading), reading }))
}

const lowest = (levels: (number | undefined)[] = []) => {
  const known = levels.filter((level) => level !== undefined)
  return known.length > 0 ? Math.min(...known) : undefined
}
