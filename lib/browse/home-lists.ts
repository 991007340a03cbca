import { FREQ_BANDS } from '@/lib/database/browse-counts'
import { kangxiBadge, specialCategories, type CategoryLook } from '@/lib/dictionary/categories'
import { getCategoryBrowseCounts, getFrequencyBandCounts } from '@/lib/dictionary/list-counts'
import { hskLabel } from '@/lib/hsk/labels'
import { getHskBrowseCounts, getHskCardRows } from '@/lib/hsk/word-lists'
import type { Path } from '@/lib/navigation/push-once'
import { categoryCardWords, frequencyCardWords } from './card-words'

/** A word list with a card on the home. */
interface HomeList {
  /** Its name and size. */
  label: string
  /** Sample words, drawn anew at every call. */
  rows: string[][]
  /** The address of its page. */
  path: Path
}

/** The lists that the home offers, without the empty ones. */
export const homeLists = () => ({ hsk: hskLists(), categories: categoryLists(), frequency: frequencyLists() })

function hskLists(): (HomeList & { level: number; count: string })[] {
  const counts = getHskBrowseCounts()
  return [1, 2, 3, 4, 5, 6, 7]
    .filter((level) => counts[level])
    .map((level) => {
      const count = counts[level]!.toLocaleString()
      return {
        level,
        count,
        label: `${hskLabel(level)}, ${count} words`,
        rows: getHskCardRows(level),
        path: `/hsk?level=${level}`,
      }
    })
}

function categoryLists(): (HomeList & { badge: CategoryLook })[] {
  const counts = getCategoryBrowseCounts()
  const radicals = { ...kangxiBadge, key: 'radicals', noun: 'radicals', count: 'radicals' as const }
  return [radicals, ...specialCategories]
    .filter(({ count }) => counts[count])
    .map((category) => ({
      badge: category,
      label: `${category.label}, ${counts[category.count].toLocaleString()} ${category.noun}`,
      rows: categoryCardWords(category.key).rows,
      path: category === radicals ? '/radicals' : `/browse?special=${category.key}`,
    }))
}

function frequencyLists(): (HomeList & { band: string; count: string })[] {
  const counts = getFrequencyBandCounts()
  return FREQ_BANDS.filter(([from, to]) => counts[`${from}-${to}`]).map(([from, to, band]) => {
    const count = counts[`${from}-${to}`]!.toLocaleString()
    return {
      band,
      count,
      label: `Frequency ${band}, ${count} words`,
      rows: frequencyCardWords(from, to).rows,
      path: `/browse?from=${from}&to=${to}`,
    }
  })
}
