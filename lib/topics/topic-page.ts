import { sortMenu } from '@/lib/browse/sort'
import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { plainPinyin } from '@/lib/dictionary/pinyin-keys'
import type { TopicKey } from './entry-libraries'
import type { TopicItem } from './library'
import type { TopicLibraryName } from './topic-files'

/** An item of a topic with its word. */
export interface Listed<Item> {
  item: Item
  word: SearchResult
}

/** Those for which it is 0 keep the order of the library. */
type Compare<Item> = (a: Listed<Item>, b: Listed<Item>) => number

/** The page that lists a topic. */
export interface TopicPage<Item extends TopicItem> {
  name: TopicLibraryName
  topic: TopicKey
  title: string
  /** Of one item and of several. */
  nouns: [one: string, many: string]
  about: string
  all: () => readonly Item[]
  /** The groups by their keys, in the order of their chips. */
  groups: Readonly<Record<string, string>>
  groupsOf: (item: Item) => readonly string[]
  /** The first one holds until another is chosen. */
  sorts: Readonly<Record<string, { label: string; compare: Compare<Item> }>>
}

/** The most common words first. */
export const byFrequency: Compare<unknown> = (a, b) =>
  (a.word.frequency ?? Infinity) - (b.word.frequency ?? Infinity) || 0

export const byPinyin: Compare<unknown> = (a, b) => {
  const [first, second] = [plainPinyin(a.word.pinyin), plainPinyin(b.word.pinyin)]
  return first < second ? -1 : Number(first > second)
}

export const pageSortMenu = <Item extends TopicItem>({ sorts }: TopicPage<Item>) =>
  sortMenu(sorts, ...Object.keys(sorts).map((key) => [key]))

/** All items whose words the dictionary of this phone has. */
export function listedItems<Item extends TopicItem>({ name, all }: TopicPage<Item>): Listed<Item>[] {
  const lost: string[] = []
  const listed = all().flatMap((item) => {
    const word = lookupEntryLight(item.entry)
    if (!word) lost.push(item.entry)
    return word ? [{ item, word }] : []
  })
  if (lost.length > 0)
    devWarn(`${name} page: ${lost.length} ${name} have no entry (${lost.slice(0, 8).join(' ')})`)
  return listed
}

/** The groups that have items, with how many. */
export function countGroups<Item extends TopicItem>(page: TopicPage<Item>, listed: readonly Listed<Item>[]) {
  const keys = listed.flatMap(({ item }) => page.groupsOf(item))
  return Object.entries(page.groups)
    .map(([key, name]) => ({ key, name, count: keys.filter((each) => each === key).length }))
    .filter(({ count }) => count > 0)
}

export function shownItems<Item extends TopicItem>(
  page: TopicPage<Item>,
  listed: readonly Listed<Item>[],
  group: string | null,
  sort: string,
): Listed<Item>[] {
  const inGroup = group ? listed.filter(({ item }) => page.groupsOf(item).includes(group)) : [...listed]
  return inGroup.sort(page.sorts[sort]?.compare)
}
