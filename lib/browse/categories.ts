import { getCategoryBrowseCounts } from '@/lib/dictionary/list-counts'
import type { Palette, TintName } from '@/lib/theme/palettes'

/** How the badge of a word list looks: `hue` on a wash of `tint`. */
export interface CategoryBadge {
  label: string
  tint: TintName
  hue: keyof Palette['category']
}

/** A word list that gathers one kind of words. */
export interface SpecialCategory extends CategoryBadge {
  key: string
  /** What its words are called after a count. */
  noun: string
  /** What the list is called on its page. */
  heading: string
}

export const kangxiBadge: CategoryBadge = { label: 'Kangxi', tint: 'kangxi', hue: 'kangxi' }

export const specialCategories: SpecialCategory[] = [
  {
    key: 'polyphones',
    label: 'Polyphone',
    tint: 'violet',
    hue: 'violet',
    noun: 'characters',
    heading: 'polyphones',
  },
  { key: 'chengyu', label: 'Chengyu', tint: 'emerald', hue: 'emerald', noun: 'idioms', heading: 'idioms' },
  {
    key: 'proper-nouns',
    label: 'Proper Nouns',
    tint: 'pink',
    hue: 'pink',
    noun: 'entries',
    heading: 'proper nouns',
  },
  {
    key: 'measure-words',
    label: 'Measure Word',
    tint: 'sky',
    hue: 'sky',
    noun: 'classifiers',
    heading: 'measure words',
  },
  {
    key: 'phrases',
    label: 'Phrase',
    tint: 'amberDeep',
    hue: 'amber',
    noun: 'expressions',
    heading: 'phrases',
  },
]

/** How many words each category holds, by the key of its list. */
export function categoryCounts(): Record<string, number> {
  const counts = getCategoryBrowseCounts()
  return {
    radicals: counts.radicals,
    polyphones: counts.polyphones,
    chengyu: counts.chengyu,
    'proper-nouns': counts.properNouns,
    'measure-words': counts.measureWords,
    phrases: counts.phrases,
  }
}
