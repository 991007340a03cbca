import { breakDown, shortMeaning } from './breakdown'
import { checkEntries } from './checks'
import { describeCharacter, type CharacterSources } from './characters'
import { entryId, type CompactEntry } from './compact-entry'
import { expectedLevels, rankWords, scoreWords } from './frequency'
import { listReadings, printedPinyin } from './levels'
import { indexByWord } from './lookup'
import { measureWordOf, readMeasureWords } from './measure-words'
import { mergeRows, type Reading } from './merge'
import { applyOwnEntries, readOwnEntries } from './own-entries'
import { radicalEntries, readRadicals } from './radicals'
import { orderSenses } from './senses'
import { isWorthKeeping } from './selection'
import { readCedict } from './sources/cedict'
import { readDecomposition } from './sources/decomposition'
import type { StrokeDrawing } from './sources/strokes'
import { readSyllabusCharacters, readSyllabusWords, type SyllabusWord } from './sources/syllabus'
import { readUnihan, type UnihanCharacter } from './sources/unihan'
import { readWordCounts } from './sources/word-counts'
import { spell } from './spelling'
import { isVulgar, readVulgarWords } from './vulgar'
import { learnSenseTypes, wordType } from './word-types'

/** All entries of the dictionary, the commonest first. */
export async function buildEntries(drawings: Map<string, StrokeDrawing>): Promise<CompactEntry[]> {
  const unihan = await readUnihan()
  const taught = new Set(readSyllabusCharacters().map(({ character }) => character))
  const isTaught = (char: string) => taught.has(char)
  const { entries, readings } = buildWords(drawings, unihan, isTaught)
  addCharacters(entries, unihan, drawings, isTaught)
  addWordParts(entries, readings)
  checkEntries(entries, readSyllabusWords())
  return entries
}

/** The words with their readings, senses, levels and ranks. */
function buildWords(
  drawings: Map<string, StrokeDrawing>,
  unihan: Map<string, UnihanCharacter>,
  isTaught: (char: string) => boolean,
) {
  const counts = readWordCounts()
  const count = (word: string) => counts.get(word)?.count ?? 0
  const listings = groupBy(readSyllabusWords(), ({ word }) => word)
  const levels = expectedLevels(listings)
  const own = readOwnEntries()
  const ours = new Set(own.map(({ simplified }) => simplified))
  const merged = applyOwnEntries(
    mergeRows(readCedict(), (word) => Math.log1p(count(word))),
    own,
  )
  const words = groupBy(
    merged.filter((reading) =>
      isWorthKeeping(reading, {
        count,
        isListed: (word) => levels.has(word) || ours.has(word),
        isTaught,
        hasDrawing: (char) => drawings.has(char),
      }),
    ),
    ({ simplified }) => simplified,
  )

  const ranks = rankWords(words.keys(), counts, levels)
  const score = scoreWords(counts, levels)
  const weight = (text: string) => (words.has(text) && ranks.has(text) ? Math.max(0.01, score(text)) : 0)
  const vulgar = readVulgarWords()

  const listed = listReadings(listings, words)
  const senseTypes = learnSenseTypes(listed)

  const readings = new Map<CompactEntry, Reading>()
  for (const [simplified, group] of words) {
    for (const [index, reading] of orderReadings(group, listed, unihan.get(simplified)).entries()) {
      const syllabus = listed.get(reading) ?? []
      const type = reading.type ?? wordType(reading, syllabus, counts.get(simplified)?.tag ?? '', senseTypes)
      const pinyin =
        reading.pinyin ??
        (syllabus[0] && printedPinyin(syllabus[0], reading)) ??
        spell(simplified, reading.syllables, weight, type)
      const id = index > 0 ? `${simplified}-${pinyin}` : simplified
      const entry: CompactEntry = {
        ...(index > 0 && { id }),
        simplified,
        traditional: reading.traditional,
        pinyin,
        ...(syllabus.length > 0 && { hsk: lowestLevel(syllabus) }),
        ...(type && { type }),
        ...(ranks.has(simplified) && { frequency: ranks.get(simplified) }),
        ...(isVulgar(id, reading, vulgar) && { vulgar: true }),
        definitions:
          syllabus.length > 0 && !reading.pinyin ? orderSenses(reading.senses, type) : reading.senses,
      }
      readings.set(entry, reading)
    }
  }
  const rank = (entry: CompactEntry) => entry.frequency ?? Infinity
  const entries = [...readings.keys()].sort((a, b) => (rank(a) === rank(b) ? 0 : rank(a) - rank(b)))
  return { entries, readings }
}

const lowestLevel = (listings: SyllabusWord[] = []) => Math.min(8, ...listings.map(({ level }) => level))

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

/** What single characters are made of, and the radicals as entries of their own. */
function addCharacters(
  entries: CompactEntry[],
  unihan: Map<string, UnihanCharacter>,
  drawings: Map<string, StrokeDrawing>,
  isTaught: (char: string) => boolean,
): void {
  const radicals = readRadicals()
  entries.push(...radicalEntries(radicals, entries, drawings, isTaught))
  const words = indexByWord(entries)
  const forms = new Map(
    radicals.flatMap(({ char, pinyin, name, forms }) =>
      [char, ...forms.map((form) => form.char)].map((form) => [form, { pinyin, meaning: name }]),
    ),
  )
  const explain: CharacterSources['explain'] = (char, radical) => {
    if (radical) return { pinyin: radical.pinyin, meaning: radical.name }
    const entry = words.get(char)?.[0]
    if (!entry || entry.type === 'radical_variant') return forms.get(char)
    return { pinyin: entry.pinyin, meaning: shortMeaning(entry) }
  }
  const partsOf = readDecomposition((char) => words.has(char) && drawings.has(char))
  const sources: CharacterSources = { unihan, drawings, partsOf, radicals, explain }
  for (const entry of entries) {
    if (/^\p{Script=Han}$/u.test(entry.simplified))
      Object.assign(entry, describeCharacter(entry.simplified, sources))
  }
}

/** The characters of longer words and the measure words of nouns. */
function addWordParts(entries: CompactEntry[], readings: Map<CompactEntry, Reading>): void {
  const words = indexByWord(entries)
  const measureWords = readMeasureWords()
  for (const entry of entries) {
    const reading = readings.get(entry)
    if (!reading) continue
    const measureWord = measureWordOf(
      entry,
      measureWords.get(entryId(entry)) ?? reading.classifiers[0],
      words,
    )
    if (measureWord) entry.measureWord = measureWord
    const breakdown = breakDown(entry, reading.syllables, words)
    if (breakdown) entry.breakdown = breakdown
  }
}

function groupBy<Item, Key>(items: Item[], keyOf: (item: Item) => Key): Map<Key, Item[]> {
  const groups = new Map<Key, Item[]>()
  for (const item of items) {
    const group = groups.get(keyOf(item))
    if (group) group.push(item)
    else groups.set(keyOf(item), [item])
  }
  return groups
}
