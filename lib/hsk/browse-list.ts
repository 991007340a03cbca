import type { WORD_SORTS } from '@/lib/dictionary/sorts'
import type { HskRow } from './data-files'

export const HSK_KINDS = ['noun', 'verb', 'adjective', 'adverb', 'idiom', 'other'] as const
export type HskKind = (typeof HSK_KINDS)[number]

export const HSK_KIND_LABEL: Record<HskKind, string> = {
  noun: 'Nouns',
  verb: 'Verbs',
  adjective: 'Adjectives',
  adverb: 'Adverbs',
  idiom: 'Idioms',
  other: 'Other',
}

/** One row of a word list. */
export interface HskBrowseRow {
  /** The entry id, with a mark on further rows of the same word. */
  key: string
  id: string
  kind: HskKind
  /** What the word means in this listing; null for the dictionary's own definitions. */
  sense: string[] | null
  /** Both levels of a word that is listed in two. */
  pair: LevelPair | null
}

export type LevelPair = [low: number, high: number]

/** What the rows of a level are sorted by. */
export interface HskSortKey {
  id: string
  type: string | null
  pinyinPlain: string
  frequency: number | null
  /** The place in the dictionary, which decides between equals. */
  order: number
  chars: number
}

type Compare = (a: HskSortKey, b: HskSortKey) => number

export const compareText = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0)
const byPinyin: Compare = (a, b) => compareText(a.pinyinPlain, b.pinyinPlain)
const byFrequency: Compare = (a, b) => {
  if (a.frequency !== null && b.frequency !== null) return a.frequency - b.frequency
  return Number(a.frequency === null) - Number(b.frequency === null) || byPinyin(a, b)
}

/** Levels offer every order of words but these two. */
type LevelSort = Exclude<keyof typeof WORD_SORTS, 'hsk' | 'strokes'>

const COMPARISONS: Record<LevelSort, Compare> = {
  pinyin: byPinyin,
  'pinyin-desc': (a, b) => byPinyin(b, a),
  frequency: byFrequency,
  'frequency-desc': (a, b) => (b.frequency ?? 0) - (a.frequency ?? 0),
  chars: (a, b) => a.chars - b.chars || byPinyin(a, b),
  'chars-desc': (a, b) => b.chars - a.chars || byPinyin(a, b),
}

/** Sorts as the dictionary's queries do. */
export function hskSortCompare(sort: string): Compare {
  const compare = COMPARISONS[sort as LevelSort] ?? byPinyin
  return (a, b) => compare(a, b) || a.order - b.order
}

const KIND_OF_TYPE = new Map<string, HskKind>([
  ['noun', 'noun'],
  ['verb', 'verb'],
  ['adjective', 'adjective'],
  ['adverb', 'adverb'],
])
const KIND_OF_POS = new Map<string, HskKind>([
  ['名', 'noun'],
  ['动', 'verb'],
  ['形', 'adjective'],
  ['副', 'adverb'],
])

/** The lower levels have too few idioms to set them apart. */
export function kindOfType(type: string | null, level: number): HskKind {
  const first = (type ?? '').split('/')[0]!.trim()
  if (first === 'idiom' && level === 7) return 'idiom'
  return KIND_OF_TYPE.get(first) ?? 'other'
}

export const kindOfPos = (tags: readonly string[]): HskKind => KIND_OF_POS.get(tags[0] ?? '') ?? 'other'

const isSecondLevel = (row: HskRow) => row.level !== row.baseLevel

/** The words that stand in two levels, by entry id. */
export const hskPairs = (rows: readonly HskRow[]): Map<string, LevelPair> =>
  new Map(rows.filter(isSecondLevel).map((row) => [row.entry, [row.baseLevel, row.level]]))

/**
 * The word list of a level: its words in the dictionary (`levelKeys`, sorted), a second row after each word that
 * it lists twice, and the words that it lists again (`secondListings`) where they belong in the order.
 */
export function hskBrowseList(
  level: number,
  sort: string,
  levelKeys: readonly HskSortKey[],
  secondListings: ReadonlyMap<string, HskSortKey>,
  rows: readonly HskRow[],
): HskBrowseRow[] {
  const pairs = hskPairs(rows)
  const inLevel = rows.filter((row) => row.level === level)
  const doubles = new Map(inLevel.filter((row) => !isSecondLevel(row)).map((row) => [row.entry, row]))

  const list = levelKeys.flatMap((sortKey) => {
    const { id, type } = sortKey
    const double = doubles.get(id)
    const kind = double ? kindOfPos(double.basePos) : kindOfType(type, level)
    const row = { key: id, id, kind, sense: double?.baseDefs ?? null, pair: pairs.get(id) ?? null }
    if (!double) return [{ sortKey, row }]
    const second = { key: `${id}#2`, id, kind: kindOfPos(double.pos), sense: double.defs, pair: null }
    return [
      { sortKey, row },
      { sortKey, row: second },
    ]
  })

  const compare = hskSortCompare(sort)
  for (const { entry: id, pos, defs, baseLevel } of inLevel.filter(isSecondLevel)) {
    const sortKey = secondListings.get(id)
    if (!sortKey) continue
    const next = list.findIndex((other) => compare(other.sortKey, sortKey) > 0)
    const pair: LevelPair = [baseLevel, level]
    const row = { key: `${id}@${level}`, id, kind: kindOfPos(pos), sense: defs, pair }
    list.splice(next < 0 ? list.length : next, 0, { sortKey, row })
  }
  return list.map(({ row }) => row)
}

export function hskKindCounts(list: readonly HskBrowseRow[]): Record<HskKind, number> {
  const counts = { noun: 0, verb: 0, adjective: 0, adverb: 0, idiom: 0, other: 0 }
  for (const { kind } of list) counts[kind]++
  return counts
}
