import { useReducer } from 'react'
import { getSetting, setSetting } from '@/lib/database/connection'

export interface SortOption {
  key: string
  label: string
}

/** The orders that a list offers; null draws a line between groups. */
export type SortMenu = readonly (SortOption | null)[]

const PINYIN_AND_FREQUENCY: SortMenu = [
  { key: 'pinyin', label: 'Pinyin A–Z' },
  { key: 'pinyin-desc', label: 'Pinyin Z–A' },
  null,
  { key: 'frequency', label: 'Most common' },
  { key: 'frequency-desc', label: 'Least common' },
]

export const PINYIN_FREQ_SORT_MENU = PINYIN_AND_FREQUENCY

export const STANDARD_SORT_MENU: SortMenu = [
  ...PINYIN_AND_FREQUENCY,
  null,
  { key: 'chars', label: 'Fewest characters' },
  { key: 'chars-desc', label: 'Most characters' },
]

export const RADICAL_SORT_MENU: SortMenu = [
  ...PINYIN_AND_FREQUENCY,
  null,
  { key: 'hsk', label: 'HSK level' },
  { key: 'strokes', label: 'Fewest strokes' },
]

export const POLYPHONE_SORT_MENU: SortMenu = [
  ...PINYIN_AND_FREQUENCY,
  null,
  { key: 'readings-desc', label: 'Most readings' },
  { key: 'readings', label: 'Fewest readings' },
]

export const KANGXI_SORT_MENU: SortMenu = [
  { key: 'kangxi', label: 'By Kangxi #' },
  { key: 'strokes', label: 'By stroke count' },
  null,
  { key: 'usage', label: 'Most used' },
  { key: 'pinyin', label: 'Pinyin A–Z' },
]

/** The chosen order where the list has it. Another list that shares the setting may offer others. */
export const resolveSort = (menu: SortMenu, fallback: string, stored: string | null): string =>
  menu.find((option) => option?.key === stored)?.key ?? fallback

/** The order of a list and how to choose another one. Lists with the same setting key share the choice. */
export function useBrowseSort(menu: SortMenu, fallback: string, key = 'browse_sort') {
  const [, redraw] = useReducer((drawn: number) => drawn + 1, 0)
  const select = (sort: string) => {
    setSetting(key, sort)
    redraw()
  }
  return [resolveSort(menu, fallback, getSetting(key)), select] as const
}
