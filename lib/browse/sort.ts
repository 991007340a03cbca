import type { SettingKey } from '@/lib/database/setting-list'
import { useSetting } from '@/lib/database/settings'
import { KANGXI_SORTS } from '@/lib/dictionary/radicals'
import { POLYPHONE_SORTS, WORD_SORTS } from '@/lib/dictionary/sorts'

export interface SortOption {
  key: string
  label: string
}

/** The orders that a list offers; null draws a line between groups. */
export type SortMenu = readonly (SortOption | null)[]

/** A menu of orders from a table, in groups. */
export function sortMenu<Key extends string>(
  sorts: Record<Key, { label: string }>,
  ...groups: NoInfer<Key>[][]
): SortMenu {
  const options = groups.map((keys) => keys.map((key) => ({ key, label: sorts[key].label })))
  return options.flatMap((group, i) => (i === 0 ? group : [null, ...group]))
}

const BY_PINYIN = ['pinyin', 'pinyin-desc'] satisfies (keyof typeof WORD_SORTS)[]
const BY_FREQUENCY = ['frequency', 'frequency-desc'] satisfies (keyof typeof WORD_SORTS)[]

export const PINYIN_FREQ_SORT_MENU = sortMenu(WORD_SORTS, BY_PINYIN, BY_FREQUENCY)
export const STANDARD_SORT_MENU = sortMenu(WORD_SORTS, BY_PINYIN, BY_FREQUENCY, ['chars', 'chars-desc'])
export const RADICAL_SORT_MENU = sortMenu(WORD_SORTS, BY_PINYIN, BY_FREQUENCY, ['hsk', 'strokes'])
export const POLYPHONE_SORT_MENU = sortMenu(POLYPHONE_SORTS, BY_PINYIN, BY_FREQUENCY, [
  'readings-desc',
  'readings',
])
export const KANGXI_SORT_MENU = sortMenu(KANGXI_SORTS, ['kangxi', 'strokes'], ['usage', 'pinyin'])
export const SENTENCE_SORT_MENU = sortMenu(
  { ...WORD_SORTS, mix: { label: "Today's mix" } },
  ['mix'],
  ['chars', 'chars-desc'],
)

/** The chosen order where the list has it. Another list that shares the setting may offer others. */
export const resolveSort = (menu: SortMenu, fallback: string, stored: string | null): string =>
  menu.find((option) => option?.key === stored)?.key ?? fallback

export type SortSetting = Extract<SettingKey, `${string}_sort`>

/** The order of a list and how to choose another one. Lists with the same setting key share the choice. */
export function useBrowseSort(menu: SortMenu, fallback: string, key: SortSetting = 'browse_sort') {
  const [stored, select] = useSetting(key)
  return [resolveSort(menu, fallback, stored), select] as const
}
