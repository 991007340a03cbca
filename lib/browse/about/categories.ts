import { kangxiBadge, specialCategories, type CategoryLook } from '@/lib/dictionary/categories'
import { getCategoryBrowseCounts } from '@/lib/dictionary/list-counts'
import { citeTokens } from '../cite'
import type { AboutContent, AboutLine } from './content'

export function aboutCategories(litKey: string | undefined): AboutContent {
  const counts = getCategoryBrowseCounts()
  const row = (key: string, badge: CategoryLook, size: string, line: AboutLine) => ({
    badge,
    count: size,
    line,
    dim: litKey !== undefined && litKey !== key,
  })
  const rows = specialCategories
    .filter(({ count }) => counts[count])
    .map((category) => {
      const { key, noun, count, about } = category
      const [text, ...words] = about
      return row(key, category, `${counts[count].toLocaleString()} ${noun}`, citeTokens(text, words))
    })
  if (counts.radicals) {
    const line =
      `The ${counts.radicals} radicals of the Kangxi Dictionary of 1716, still used to file characters. ` +
      'Each one opens the characters filed under it.'
    rows.unshift(row('radicals', kangxiBadge, `${counts.radicals.toLocaleString()} radicals`, line))
  }
  const explanation =
    'Categories group words by kind, not by level or rank. Each list holds every entry the dictionary marks that way.'
  const diagram = { kind: 'categories' as const, rows }
  return litKey === undefined
    ? { lede: explanation, topics: [{ diagram }] }
    : { topics: [{ title: 'Categories', body: explanation, diagram }] }
}
