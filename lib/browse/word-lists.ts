import { findCategory, type SpecialCategory } from '@/lib/dictionary/categories'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { getBrowseListKeys, type BrowseListSpec } from '@/lib/dictionary/lists'
import { getPolyphoneReadings, type PolyphoneReading } from '@/lib/dictionary/polyphones'
import { HSK_LEVEL_NAME, HSK_NEW_CHARACTERS } from '@/lib/hsk/about'
import { hskPairs, kindOfType, type HskBrowseRow } from '@/lib/hsk/browse-list'
import { hskRows } from '@/lib/hsk/data'
import { hskLabel } from '@/lib/hsk/labels'
import { getHskBrowseList, resolveHskRows, type HskListItem } from '@/lib/hsk/word-lists'
import type { AboutFocus } from './about/about'
import type { AboutLine } from './about/content'
import { hskAboutLines } from './about/level'
import { citeTokens } from './cite'
import {
  PINYIN_FREQ_SORT_MENU,
  POLYPHONE_SORT_MENU,
  STANDARD_SORT_MENU,
  type SortMenu,
  type SortSetting,
} from './sort'

/** What the address of a list page may say. */
export type ListParams = Partial<Record<'level' | 'from' | 'to' | 'special', string>>

/** `byReading`: it stands for all readings of its characters, with the first meaning of each. */
export type WordListItem = HskListItem & { byReading?: true }

/** A word list, with all that its page says about it. */
export interface WordList {
  /** Which one it is. */
  place: AboutFocus
  title: string
  name: string
  pinyin?: string
  /** What its words are called after their number. */
  noun: string
  /** Follows the number of words. */
  line: string
  aboutTitle: string
  about: () => AboutLine[]
  menu: SortMenu
  defaultSort: string
  /** The setting that keeps the chosen order. */
  sortKey?: SortSetting
  /** Its words can be narrowed down to nouns, verbs … */
  hasKinds: boolean
  rows: (sort: string) => HskBrowseRow[]
  words: (rows: HskBrowseRow[]) => WordListItem[]
}

/** The list that an address asks for; null when it names none. */
export function findWordList({ level, from, to, special }: ListParams): WordList | null {
  const [hsk, first, last] = [level, from, to].map(wholeNumber)
  if (hsk !== undefined) return hskList(hsk)
  if (first !== undefined && last !== undefined) return bandList(first, last)
  const category = findCategory(special)
  return category ? categoryList(category) : null
}

/** The number that a parameter begins with. */
export function wholeNumber(text: string | undefined): number | undefined {
  const number = parseInt(text ?? '', 10)
  return Number.isFinite(number) ? number : undefined
}

function hskList(level: number): WordList {
  const label = hskLabel(level)
  const [name, pinyin] = HSK_LEVEL_NAME[level] ?? [label]
  return {
    place: { section: 'hsk', level },
    title: 'Words',
    name,
    pinyin,
    noun: 'words',
    line: `${(HSK_NEW_CHARACTERS[level] ?? 0).toLocaleString()} new characters`,
    aboutTitle: `About ${label}`,
    about: () => hskAboutLines(level),
    menu: STANDARD_SORT_MENU,
    defaultSort: 'frequency',
    sortKey: 'hsk_sort',
    hasKinds: true,
    rows: (sort) => getHskBrowseList(level, sort),
    words: resolveHskRows,
  }
}

const format = (rank: number) => rank.toLocaleString('en-US')

function bandList(from: number, to: number): WordList {
  const [first, last] = [format(from), format(to)]
  return {
    place: { section: 'frequency', from, to },
    title: 'Frequency',
    name: 'Words by frequency',
    noun: 'words',
    line: `ranks ${first} to ${last}`,
    aboutTitle: 'About this list',
    about: () => [`These words are ranked ${first} to ${last} by how common they are.`],
    menu: STANDARD_SORT_MENU,
    defaultSort: 'frequency',
    hasKinds: true,
    rows: (sort) => browseRows({ kind: 'freq', from, to }, `${from}-${to}`, sort),
    words: resolveHskRows,
  }
}

const MENUS: Record<SpecialCategory['sorts'], SortMenu> = {
  standard: STANDARD_SORT_MENU,
  'pinyin-frequency': PINYIN_FREQ_SORT_MENU,
  polyphones: POLYPHONE_SORT_MENU,
}

function categoryList(category: SpecialCategory): WordList {
  const { key, heading, sorts, defaultSort, name, pinyin, line } = category
  const [, ...cited] = category.about
  return {
    place: { section: 'categories', key },
    title: heading[0]!.toUpperCase() + heading.slice(1),
    name,
    pinyin,
    noun: heading,
    line,
    aboutTitle: 'About this list',
    about: () => category.introduction.map((text) => citeTokens(text, cited)),
    menu: MENUS[sorts],
    defaultSort,
    hasKinds: false,
    rows: (sort) => browseRows({ kind: 'category', key }, key, sort),
    words: sorts === 'polyphones' ? withReadings : resolveHskRows,
  }
}

/** With fewer idioms than this, a list counts them among its other words. */
const ENOUGH_IDIOMS = 300

const lists = new Map<string, HskBrowseRow[]>()

function browseRows(spec: BrowseListSpec, name: string, sort: string): HskBrowseRow[] {
  const cacheKey = `${name}|${sort}`
  const known = lists.get(cacheKey)
  if (known) return known
  const pairs = hskPairs(hskRows())
  const words = getBrowseListKeys(spec, sort).map(({ id, type }) => ({ id, kind: kindOfType(type, 7) }))
  const hasIdioms = words.filter(({ kind }) => kind === 'idiom').length >= ENOUGH_IDIOMS
  const rows = words.map(({ id, kind }) => ({
    key: id,
    id,
    kind: kind === 'idiom' && !hasIdioms ? ('other' as const) : kind,
    sense: null,
    pair: pairs.get(id) ?? null,
  }))
  if (rows.length > 0) lists.set(cacheKey, rows)
  return rows
}

const readingsOf = new Map<string, PolyphoneReading[]>()

function withReadings(rows: HskBrowseRow[]): WordListItem[] {
  const words = resolveHskRows(rows)
  const unread = new Set(words.map((word) => word.simplified).filter((form) => !readingsOf.has(form)))
  for (const [form, readings] of getPolyphoneReadings([...unread])) readingsOf.set(form, readings)
  return words.map((word) => {
    const readings = readingsOf.get(word.simplified) ?? []
    return {
      ...word,
      pinyin: readings.map(({ pinyin }) => keepPinyinTogether(pinyin)).join(' / '),
      definitions: readings.map(({ firstDef }) => firstDef),
      byReading: true,
    }
  })
}
