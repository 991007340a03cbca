import type { Token } from '@/lib/dictionary/tokens'
import type { Dish } from '../dishes'
import { joinWords } from './word-list'

/** The cuisines in the order of their table, with what they are called in English. */
export const CUISINES: Readonly<Record<string, string>> = {
  川菜: 'Sichuan',
  粤菜: 'Cantonese',
  湘菜: 'Hunan',
  鲁菜: 'Shandong',
  苏菜: 'Jiangsu',
  浙菜: 'Zhejiang',
  闽菜: 'Fujian',
  徽菜: 'Anhui',
  东北菜: 'Northeast',
  京菜: 'Beijing',
  本帮菜: 'Shanghai',
  西北菜: 'Northwest',
  新疆菜: 'Xinjiang',
  云贵菜: 'Yunnan and Guizhou',
  客家菜: 'Hakka',
  潮汕菜: 'Teochew',
  海南菜: 'Hainan',
  鄂菜: 'Hubei',
  豫菜: 'Henan',
  冀菜: 'Hebei',
  津菜: 'Tianjin',
  晋菜: 'Shanxi',
  赣菜: 'Jiangxi',
  桂菜: 'Guangxi',
  蒙餐: 'Inner Mongolia',
  台湾菜: 'Taiwan',
  港澳: 'Hong Kong and Macau',
  南洋: 'Singapore and Malaysia',
  日式: 'Japanese-style',
  家常菜: 'Home-style',
}

/** What one dish of a course is called, and what they are together. */
export const COURSES: Readonly<Record<string, { one: string; many: string }>> = {
  凉菜: { one: 'Cold dish', many: 'Cold dishes' },
  热菜: { one: 'Hot dish', many: 'Hot dishes' },
  汤: { one: 'Soup', many: 'Soups' },
  主食: { one: 'Staple', many: 'Staples' },
  小吃: { one: 'Snack', many: 'Snacks' },
  甜品: { one: 'Dessert', many: 'Desserts' },
  饮品: { one: 'Drink', many: 'Drinks' },
}

const valueAt = <Value>(table: Readonly<Record<string, Value>>, key: string): Value | null =>
  Object.hasOwn(table, key) ? table[key]! : null

export const cuisineName = (key: string): string | null => valueAt(CUISINES, key)
export const courseSectionName = (key: string): string | null => valueAt(COURSES, key)?.many ?? null

/** Whether a word names a cuisine or a course: its page then lists the dishes. */
export const isDishLabel = (text: string): boolean =>
  cuisineName(text) !== null || valueAt(COURSES, text) !== null

/** A label in Chinese, and in English. */
export interface KindLabel {
  zh: string
  en: string
}

/** The cuisine and the course of a dish, as far as they are known. */
export function dishKind({ cuisine, course }: Dish): KindLabel[] {
  const labels = [
    { zh: cuisine, en: cuisineName(cuisine) },
    { zh: course, en: valueAt(COURSES, course)?.one },
  ]
  return labels.flatMap(({ zh, en }) => (en ? { zh, en } : []))
}

/** 川菜 Sichuan · 热菜 Hot dish, with Chinese words that can be looked up. */
export const dishKindTokens = (dish: Dish): Token[] =>
  dishKind(dish).flatMap(({ zh, en }, i) => [
    ...(i > 0 ? [{ text: ' · ' }] : []),
    { text: zh },
    { text: ` ${en}` },
  ])

const HOTTEST = 3
const SPICE_LABELS = ['Not spicy', 'Mild', 'Hot', 'Very hot']

export function spiceLabel({ spice, spiceVaries }: Dish): string {
  if (spice === null) return 'Spice unknown'
  return spiceVaries ? 'Spice varies' : SPICE_LABELS[Math.min(Math.max(spice, 0), HOTTEST)]!
}

/** One flame of the meter that shows how hot a dish is. */
export type SpiceSlot = 'on' | 'unsure' | 'off'

export const spiceSlots = ({ spice, spiceVaries }: Dish): SpiceSlot[] =>
  Array.from({ length: HOTTEST }, (_, i) =>
    i < (spice ?? 0) ? 'on' : spice === null || spiceVaries ? 'unsure' : 'off',
  )

/** Sichuan · Very hot */
export const dishCardLine = (dish: Dish): string =>
  [cuisineName(dish.cuisine), spiceLabel(dish)].filter(Boolean).join(' · ')

export const allergenLine = ({ contains }: Dish): string | null =>
  contains.length > 0 ? `Usually contains ${joinWords(contains)}` : null
