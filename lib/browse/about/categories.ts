import type { Token } from '@/lib/dictionary/tokens'
import { categoryCounts, kangxiBadge, specialCategories, type CategoryBadge } from '../categories'
import { citeTokens } from '../cite'
import type { AboutContent, AboutLine } from './content'

const CATEGORY_SENTENCES: Record<string, [text: string, ...cites: Token[]]> = {
  polyphones: [
    'Characters read in more than one way (多音字), each reading with its own meaning. 长 is cháng, long, and zhǎng, to grow.',
    { text: '多音字' },
    { text: '长', pinyin: 'cháng' },
  ],
  chengyu: [
    'Set idioms of four characters (成语), many from old stories, like 画蛇添足, to draw legs on a snake.',
    { text: '成语' },
    { text: '画蛇添足' },
  ],
  'proper-nouns': ['Names of people, places, brands, films and books.'],
  'measure-words': [
    'The word between a number and a noun, like 本 in 三本书, three books.',
    { text: '三' },
    { text: '本', pinyin: 'běn' },
    { text: '书' },
  ],
  phrases: ['Proverbs, sayings and set phrases that are not four-character idioms.'],
}

export function aboutCategories(litKey: string | undefined): AboutContent {
  const counts = categoryCounts()
  const row = (key: string, badge: CategoryBadge, noun: string, line: AboutLine) => ({
    badge,
    count: `${counts[key]!.toLocaleString()} ${noun}`,
    line,
    dim: litKey !== undefined && litKey !== key,
  })
  const rows = specialCategories
    .filter(({ key }) => counts[key])
    .map((category) => {
      const [text, ...cites] = CATEGORY_SENTENCES[category.key]!
      return row(category.key, category, category.noun, citeTokens(text, cites))
    })
  if (counts.radicals) {
    const line =
      `The ${counts.radicals} radicals of the Kangxi Dictionary of 1716, still used to file characters. ` +
      'Each one opens the characters filed under it.'
    rows.unshift(row('radicals', kangxiBadge, 'radicals', line))
  }
  const explanation =
    'Categories group words by kind, not by level or rank. Each list holds every entry the dictionary marks that way.'
  const diagram = { kind: 'categories' as const, rows }
  return litKey === undefined
    ? { lede: explanation, topics: [{ diagram }] }
    : { topics: [{ title: 'Categories', body: explanation, diagram }] }
}
