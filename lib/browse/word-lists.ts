import { freqBandLabel } from '@/lib/database/browse-counts'
import { findCategory, type SpecialCategory } from '@/lib/dictionary/categories'
import { getBrowseListKeys, type BrowseListSpec } from '@/lib/dictionary/lists'
import { getRadicalChars } from '@/lib/dictionary/radicals'
import { hskPairs, kindOfType, type HskBrowseRow } from '@/lib/hsk/browse-list'
import { hskRows } from '@/lib/hsk/data'
import { hskLabel } from '@/lib/hsk/labels'
import { getHskBrowseList } from '@/lib/hsk/word-lists'
import {
  PINYIN_FREQ_SORT_MENU,
  POLYPHONE_SORT_MENU,
  RADICAL_SORT_MENU,
  STANDARD_SORT_MENU,
  type SortMenu,
} from './sort'

/** What the address of a list page may say. */
export type ListParams = Partial<Record<'level' | 'from' | 'to' | 'special' | 'char', string>>

export interface WordList {
  title: string
  /** What its words are called after their number. */
  noun: string
  menu: SortMenu
  defaultSort: string
  /** The setting that keeps the chosen order. */
  sortKey?: string
  /** All its words have the level that the title names. */
  isLevel?: true
  rows: (sort: string) => HskBrowseRow[]
}

/** The list that an address asks for; null when it names none. */
export function findWordList({ level, from, to, special, char }: ListParams): WordList | null {
  if (level) return hskList(parseInt(level, 10))
  if (from && to) return bandList(parseInt(from, 10), parseInt(to, 10))
  if (char) return radicalList(char)
  return categoryList(special)
}

function hskList(level: number): WordList | null {
  if (!(level >= 1 && level <= 7)) return null
  return {
    title: hskLabel(level),
    noun: 'words',
    menu: STANDARD_SORT_MENU,
    defaultSort: 'frequency',
    sortKey: 'hsk_sort',
    isLevel: true,
    rows: (sort) => getHskBrowseList(level, sort),
  }
}

function bandList(from: number, to: number): WordList | null {
  if (!from || !to) return null
  return {
    title: `Frequency ${freqBandLabel(from, to)}`,
    noun: 'words',
    menu: STANDARD_SORT_MENU,
    defaultSort: 'frequency',
    rows: (sort) => browseRows({ kind: 'freq', from, to }, sort),
  }
}

const MENUS: Record<SpecialCategory['sorts'], SortMenu> = {
  standard: STANDARD_SORT_MENU,
  'pinyin-frequency': PINYIN_FREQ_SORT_MENU,
  polyphones: POLYPHONE_SORT_MENU,
}

function categoryList(special: string | undefined): WordList | null {
  const category = findCategory(special)
  if (!category) return null
  const { key, heading, sorts, defaultSort } = category
  return {
    title: heading[0]!.toUpperCase() + heading.slice(1),
    noun: heading,
    menu: MENUS[sorts],
    defaultSort,
    rows: (sort) => browseRows({ kind: 'category', key }, sort),
  }
}

const radicalList = (char: string): WordList => ({
  title: char,
  noun: 'characters',
  menu: RADICAL_SORT_MENU,
  defaultSort: 'frequency',
  rows: (sort) => toRows(getRadicalChars(char, undefined, sort)),
})

const browseRows = (spec: BrowseListSpec, sort: string) => toRows(getBrowseListKeys(spec, sort))

function toRows(words: { id: string; type?: string | null }[]): HskBrowseRow[] {
  const pairs = hskPairs(hskRows())
  return words.map(({ id, type = null }) => ({
    key: id,
    id,
    kind: kindOfType(type, 7),
    sense: null,
    pair: pairs.get(id) ?? null,
  }))
}
