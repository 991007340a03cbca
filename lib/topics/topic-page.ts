import { sortMenu } from '@/lib/browse/sort'
import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { plainPinyin } from '@/lib/dictionary/pinyin-keys'
import type { TopicItem } from './library'
import type { TopicLibraryName } from './topic-files'

/** An item of a topic with its word. */
export interface Listed<Item> {
  item: Item
  word: SearchResult
  /** Its pinyin without tones, by which it is sorted. */
  plain: string
}

/** Those for which it is 0 keep the order of the library. */
type Compare<Item> = (a: Listed<Item>, b: Listed<Item>) => number

interface Sort<Item> {
  label: string
  compare: Compare<Item>
}

/** The page that lists a topic. */
export interface TopicPage<Item extends TopicItem> {
  name: TopicLibraryName
  title: string
  /** Of one item and of several. */
  nouns: [one: string, many: string]
  about: string
  all: () => readonly Item[]
  /** The groups by their keys, in the order of their chips. */
  groups: Readonly<Record<string, string>>
  groupsOf: (item: Item) => readonly string[]
  /** The largest groups come first. */
  bySize?: boolean
  /** In groups, as the menu shows them. The first one holds until another is chosen. */
  sorts: readonly Readonly<Record<string, Sort<Item>>>[]
}

/** Numbers from the lowest; things without one come last. */
export const compareRanks = (a: number | null | undefined, b: number | null | undefined): number =>
  (a ?? Infinity) - (b ?? Infinity) || 0

/** The most common words first. */
export const byFrequency: Compare<unknown> = (a, b) => compareRanks(a.word.frequency, b.word.frequency)

/** The best known first. */
export const byRank: Compare<{ rank?: number }> = (a, b) => compareRanks(a.item.rank, b.item.rank)

export const byPinyin: Compare<unknown> = (a, b) => (a.plain < b.plain ? -1 : Number(a.plain > b.plain))

const allSorts = <Item extends TopicItem>({ sorts }: TopicPage<Item>): Record<string, Sort<Item>> =>
  Object.assign({}, ...sorts)

export const pageSortMenu = <Item extends TopicItem>(page: TopicPage<Item>) =>
  sortMenu(allSorts(page), ...page.sorts.map(Object.keys))

/** All items whose words the dictionary of this phone has. */
export function listedItems<Item extends TopicItem>({ name, all }: TopicPage<Item>): Listed<Item>[] {
  const lost: string[] = []
  const listed = all().flatMap((item) => {
    const word = lookupEntryLight(item.entry)
    if (!word) lost.push(item.entry)
    return word ? [{ item, word, plain: plainPinyin(word.pinyin) }] : []
  })
  if (lost.length > 0)
    devWarn(`${name} page: ${lost.length} ${name} have no entry (${lost.slice(0, 8).join(' ')})`)
  return listed
}

/** The groups that have items, with how many. */
export function countGroups<Item extends TopicItem>(page: TopicPage<Item>, listed: readonly Listed<Item>[]) {
  const counts = new Map<string, number>()
  for (const { item } of listed)
    for (const key of page.groupsOf(item)) counts.set(key, (counts.get(key) ?? 0) + 1)
  const groups = Object.entries(page.groups)
    .map(([key, name]) => ({ key, name, count: counts.get(key) ?? 0 }))
    .filter(({ count }) => count > 0)
  return page.bySize ? groups.sort((a, b) => b.count - a.count) : groups
}

export function shownItems<Item extends TopicItem>(
  page: TopicPage<Item>,
  listed: readonly Listed<Item>[],
  group: string | null,
  sort: string,
): Listed<Item>[] {
  const inGroup = group ? listed.filter(({ item }) => page.groupsOf(item).includes(group)) : [...listed]
  return inGroup.sort(allSorts(page)[sort]?.compare)
}
