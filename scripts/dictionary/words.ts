import { categoryOf } from './categories'
import type { CompactEntry } from './compact-entry'
import { expectedLevels, rankWords, scoreWords } from './frequency'
import { groupBy } from './group-by'
import { listReadings, printedPinyin } from './levels'
import { mergeRows, type Reading } from './merge'
import { applyOwnEntries, readOwnEntries } from './own-entries'
import { isWorthKeeping } from './selection'
import { orderSenses } from './senses'
import { readCedict } from './sources/cedict'
import type { SyllabusWord } from './sources/syllabus'
import type { UnihanCharacter } from './sources/unihan'
import { readWordCounts } from './sources/word-counts'
import { spell } from './spelling'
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
  unihan: Map<string, UnihanCharacter>,
  isTaught: (char: string) => boolean,
  hasDrawing: (char: string) => boolean,
): Word[] {
  const counts = readWordCounts()
  const count = (word: string) => counts.get(word)?.count ?? 0
  const listings = groupBy(syllabus, ({ word }) => word)
  const levels = expectedLevels(listings)

  const own = readOwnEntries()
  const ours = new Set(own.map(({ simplified }) => simplified))
  const isListed = (word: string) => levels.has(word) || ours.has(word)
  const commonness = (word: string) => Math.log1p(count(word))
  const readings = applyOwnEntries(mergeRows(readCedict(), commonness), own)
  const kept = readings.filter((reading) =>
    isWorthKeeping(reading, { count, isListed, isTaught, hasDrawing }),
  )
  const readingsOf = groupBy(kept, ({ simplified }) => simplified)

  const ranks = rankWords(readingsOf.keys(), counts, levels)
  const score = scoreWords(counts, levels)
  const weight = (text: string) => (ranks.has(text) ? Math.max(0.01, score(text)) : 0)
  const listed = listReadings(listings, readingsOf)
  const senseTypes = learnSenseTypes(listed)
  const vulgarWords = readVulgarWords()

  const toEntry = (reading: Reading, isMain: boolean): CompactEntry => {
    const { simplified, traditional, syllables, senses } = reading
    const lessons = listed.get(reading) ?? []
    const type = reading.type ?? wordType(reading, lessons, counts.get(simplified)?.tag ?? '', senseTypes)
    const printed = lessons[0] && printedPinyin(lessons[0], reading)
    const pinyin = reading.pinyin ?? printed ?? spell(simplified, syllables, weight, type)
    const id = isMain ? simplified : `${simplified}-${pinyin}`
    const category = categoryOf(reading.sourceSenses)
    const isOurs = reading.pinyin !== undefined
    return {
      ...(!isMain && { id }),
      simplified,
      traditional,
      pinyin,
      ...(lessons.length > 0 && { hsk: lowestLevel(lessons) }),
      ...(category && { category }),
      ...(type && { type }),
      ...(ranks.has(simplified) && { frequency: ranks.get(simplified) }),
      ...(isVulgar(id, reading, vulgarWords) && { vulgar: true }),
      definitions: lessons.length > 0 && !isOurs ? orderSenses(senses, type) : senses,
    }
  }

  const words = [...readingsOf].flatMap(([simplified, group]) =>
    orderReadings(group, listed, unihan.get(simplified)).map((reading, index) => ({
      entry: toEntry(reading, index === 0),
      reading,
    })),
  )
  const rank = ({ entry }: Word) => entry.frequency ?? ranks.size + 1
  return words
    .sort((a, b) => rank(a) - rank(b))
    .filter(({ entry }) => entry.frequency || entry.type !== 'idiom')
}

const UNLISTED = 8
const lowestLevel = (listings: SyllabusWord[] = []) =>
  Math.min(UNLISTED, ...listings.map(({ level }) => level))

/** The main reading first: the one taught first, else the one that texts use most. */
function orderReadings(
  readings: Reading[],
  listed: Map<Reading, SyllabusWord[]>,
  character: UnihanCharacter | undefined,
): Reading[] {
  const uses = ({ syllables }: Reading) =>
    character?.readings.find(({ pinyin }) => pinyin === syllables.join('').toLowerCase())?.count ?? 0
  return [...readings].sort(
    (a, b) =>
      lowestLevel(listed.get(a)) - lowestLevel(listed.get(b)) ||
      uses(b) - uses(a) ||
      Number(a.isName) - Number(b.isName) ||
      b.senses.length - a.senses.length,
  )
}
