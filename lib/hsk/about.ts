import type { HskRow } from './data-files'
import { hskLabel } from './labels'

export const HSK_LEVEL_NAME: Record<number, [name: string, pinyin: string]> = {
  1: ['一级', 'yī jí'],
  2: ['二级', 'èr jí'],
  3: ['三级', 'sān jí'],
  4: ['四级', 'sì jí'],
  5: ['五级', 'wǔ jí'],
  6: ['六级', 'liù jí'],
  7: ['七至九级', 'qī zhì jiǔ jí'],
}

/** Characters that each level adds to those before. */
export const HSK_NEW_CHARACTERS: Record<number, number> = {
  1: 246,
  2: 125,
  3: 284,
  4: 441,
  5: 431,
  6: 413,
  7: 1148,
}

const POS_PHRASES = new Map([
  ['名', 'a noun'],
  ['动', 'a verb'],
  ['形', 'an adjective'],
  ['副', 'an adverb'],
  ['量', 'a measure word'],
  ['数', 'a number'],
  ['数量', 'a number with a measure word'],
  ['代', 'a pronoun'],
  ['介', 'a preposition'],
  ['连', 'a conjunction'],
  ['助', 'a particle'],
  ['叹', 'an interjection'],
  ['拟声', 'a sound word'],
  ['前缀', 'a prefix'],
  ['后缀', 'a suffix'],
])

/** "a noun, a verb and an adjective" */
export function posPhrase(tags: readonly string[]): string {
  const phrases = tags.flatMap((tag) => POS_PHRASES.get(tag) ?? [])
  const last = phrases.pop() ?? ''
  return phrases.length > 0 ? `${phrases.join(', ')} and ${last}` : last
}

/** Both parts of speech of a word listed twice, where they tell its two listings apart. */
export function posContrast(row: HskRow): [base: string, second: string] | null {
  const [base, second] = [posPhrase(row.basePos), posPhrase(row.pos)]
  return base && second && base !== second ? [base, second] : null
}

/** Stands under the badge of a word that is listed in two levels. */
export function twoLevelNote(row: HskRow): string {
  const [low, high] = [hskLabel(row.baseLevel), hskLabel(row.level)]
  const contrast = posContrast(row)
  return contrast
    ? `Listed twice in the syllabus: ${low} as ${contrast[0]}, ${high} as ${contrast[1]}.`
    : `Listed twice in the syllabus: ${low} and ${high}, one for each meaning.`
}

const ORDINALS = ['first', 'second', 'third', 'fourth', 'fifth', 'sixth']

/** What there is to know about a level, in three paragraphs. `nameOf` gives the characters of an entry. */
export function aboutLevel(
  level: number,
  counts: Record<number, number>,
  rows: readonly HskRow[],
  nameOf: (entryId: string) => string | null,
): string[] {
  const place =
    level === 7
      ? 'HSK 7-9 is the last of seven word lists in the official HSK exam syllabus. Levels 7, 8 and 9 share it.'
      : `${hskLabel(level)} is the ${ORDINALS[level - 1]} of seven word lists in the official HSK exam syllabus.`
  return [place, aboutSize(level, counts), aboutListings(level, rows, nameOf)]
}

const format = (count: number) => count.toLocaleString('en-US')

function aboutSize(level: number, counts: Record<number, number>): string {
  const upTo = (amounts: Record<number, number>) => {
    let total = 0
    for (let i = 1; i <= level; i++) total += amounts[i] ?? 0
    return format(total)
  }
  const words = format(counts[level] ?? 0)
  const size = `It adds ${words} words and ${format(HSK_NEW_CHARACTERS[level] ?? 0)} new characters.`
  if (level === 1) return size
  const earlier = level === 2 ? 'HSK 1' : level === 3 ? 'HSK 1 and 2' : `HSK 1 to ${level - 1}`
  return `${size} With ${earlier} that makes ${upTo(counts)} words and ${upTo(HSK_NEW_CHARACTERS)} characters.`
}

function aboutListings(
  level: number,
  rows: readonly HskRow[],
  nameOf: (entryId: string) => string | null,
): string {
  const { up, twin } = listingExamples(level, rows)
  const sentences = [
    'A few words are listed in two levels, because the syllabus lists each meaning on its own.',
  ]
  const upName = up && nameOf(up.entry)
  if (upName) {
    const [low, high] = [hskLabel(up.baseLevel), hskLabel(up.level)]
    const contrast = posContrast(up)
    sentences.push(
      contrast
        ? `${upName} is ${low} as ${contrast[0]} and ${high} as ${contrast[1]}, so its badge shows both.`
        : `${upName} is in ${low} and ${high}, once for each meaning, so its badge shows both.`,
    )
  }
  const twinName = twin && nameOf(twin.entry)
  if (twinName) {
    const [first, second] = [shortSense(twin.baseDefs![0]!), shortSense(twin.defs[0] ?? '')]
    sentences.push(`${twinName} is listed twice in ${hskLabel(level)}, as ${first} and as ${second}.`)
  }
  sentences.push('We show every listing, so our count matches the syllabus.')
  return sentences.join(' ')
}

/** A word that also stands in another level, and one that this level lists twice. */
function listingExamples(level: number, rows: readonly HskRow[]) {
  const inTwoLevels = rows.filter((row) => row.level !== row.baseLevel)
  return {
    up: inTwoLevels.find((row) => row.level === level) ?? inTwoLevels.find((row) => row.baseLevel === level),
    twin: rows.find((row) => row.level === level && row.baseLevel === level && row.baseDefs?.length),
  }
}

/** The entry ids of the words that `aboutLevel` may name. */
export function aboutLevelWords(level: number, rows: readonly HskRow[]): string[] {
  const { up, twin } = listingExamples(level, rows)
  return [up, twin].flatMap((row) => (row ? [row.entry] : []))
}

/** "to run (a business); to manage" is "to run". */
const shortSense = (sense: string) =>
  sense
    .split(/[;/]/)[0]!
    .replace(/\s*\([^)]*\)/g, '')
    .trim()
