import { sortMenu } from '@/lib/browse/sort'
import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntriesLightCached } from '@/lib/dictionary/lookup'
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

/** Divides the items of a topic. */
export interface Grouping<Item> {
  /** The groups by their keys, in the order of their chips. */
  groups: Readonly<Record<string, string>>
  groupsOf: (item: Item) => readonly string[]
  /** The largest groups come first. */
  bySize?: boolean
}

/** The page that lists a topic. */
export interface TopicPage<Item extends TopicItem> extends Grouping<Item> {
  name: TopicLibraryName
  title: string
  /** Of one item and of several. */
  nouns: [one: string, many: string]
  about?: string
  all: () => readonly Item[]
  /** What a row says in English. */
  lineOf: (listed: Pick<Listed<Item>, 'item' | 'word'>) => string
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

export const allMeanings = ({ word }: { word: SearchResult }): string => word.definitions.join(' / ')

const allSorts = <Item extends TopicItem>({ sorts }: TopicPage<Item>): Record<string, Sort<Item>> =>
  Object.assign({}, ...sorts)

export const pageSortMenu = <Item extends TopicItem>(page: TopicPage<Item>) =>
  sortMenu(allSorts(page), ...page.sorts.map(Object.keys))

const complete = new Map<unknown, Listed<never>[]>()

/** All items whose words the dictionary of this phone has. */
export function listedItems<Item extends TopicItem>(page: TopicPage<Item>): Listed<Item>[] {
  const known = complete.get(page)
  if (known) return known
  const items = page.all()
  const words = lookupEntriesLightCached(items.map(({ entry }) => entry))
  const listed = items.flatMap((item, i) => {
    const word = words[i]
    return word ? [{ item, word, plain: plainPinyin(word.pinyin) }] : []
  })
  const lost = items.filter((_, i) => !words[i]).map(({ entry }) => entry)
  if (lost.length > 0)
    devWarn(`${page.name} page: ${lost.length} ${page.name} have no entry (${lost.slice(0, 8).join(' ')})`)
  // a dictionary that is still filling has the others later
  else complete.set(page, listed as Listed<never>[])
  return listed
}

export interface GroupCount {
  key: string
  name: string
  count: number
}

export const inGroup = <Item>(
  { groupsOf }: Grouping<Item>,
  listed: readonly Listed<Item>[],
  group: string | null,
): Listed<Item>[] =>
  group === null ? [...listed] : listed.filter(({ item }) => groupsOf(item).includes(group))

/** The groups that have items, with how many. */
export function countGroups<Item>(grouping: Grouping<Item>, listed: readonly Listed<Item>[]): GroupCount[] {
  const counts = new Map<string, number>()
  for (const { item } of listed)
    for (const key of grouping.groupsOf(item)) counts.set(key, (counts.get(key) ?? 0) + 1)
  const groups = Object.entries(grouping.groups)
    .map(([key, name]) => ({ key, name, count: counts.get(key) ?? 0 }))
    .filter(({ count }) => count > 0)
  return grouping.bySize ? groups.sort((a, b) => b.count - a.count) : groups
}

export const shownItems = <Item extends TopicItem>(
  page: TopicPage<Item>,
  listed: readonly Listed<Item>[],
  group: string | null,
  sort: string,
): Listed<Item>[] => inGroup(page, listed, group).sort(allSorts(page)[sort]?.compare)

/** Some 1,234 animals, or 1 animal. */
export const countLine = ({ nouns: [one, many] }: Pick<TopicPage<never>, 'nouns'>, count: number): string =>
  `${count.toLocaleString()} ${count === 1 ? one : many}`
