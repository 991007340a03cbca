import { getDb, type SqlValue } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { marks } from '@/lib/dictionary/light-rows'
import { getHskLevelCounts } from '@/lib/dictionary/list-counts'
import { getListItemsByIds, type ListItem } from '@/lib/dictionary/lists'
import { sortSql } from '@/lib/dictionary/sorts'
import type { Random } from '@/lib/random'
import { hskBrowseList, type HskBrowseRow, type HskSortKey, type LevelPair } from './browse-list'
import { CARD_SHAPES, pickCardRows } from './card-rows'
import { hskRows } from './data'

/** A word in a list, with what it means there. */
export type HskListItem = ListItem & { key: string; pair: LevelPair | null }

/** The most common first; words without a rank last, by their pinyin. */
export const HSK_FREQUENCY_ORDER =
  'frequency ASC NULLS LAST, CASE WHEN frequency IS NULL THEN pinyin_plain END, id'

const CARD_CANDIDATES = 300

/** How long the word list of each level is. */
export function getHskBrowseCounts(): Record<number, number> {
  const counts: Record<number, number> = { ...getHskLevelCounts() }
  for (const { level } of hskRows()) counts[level] = (counts[level] ?? 0) + 1
  return counts
}

/** Sample words for the card of a level. */
export function getHskCardRows(level: number, random?: Random): string[][] {
  try {
    const words = getDb().all<{ simplified: string }>(
      `SELECT simplified FROM dictionary
       WHERE hsk = ? AND (vulgar IS NULL OR vulgar = 0) AND (type IS NULL OR type != 'alt')
         AND length(simplified) <= 2
       ORDER BY ${HSK_FREQUENCY_ORDER} LIMIT ${CARD_CANDIDATES}`,
      [level],
    )
    return pickCardRows(
      words.map(({ simplified }) => simplified),
      CARD_SHAPES.words,
      random,
    )
  } catch (error) {
    devWarn(`hsk card words failed for level ${level}`, error)
    return []
  }
}

const browseLists = new Map<string, HskBrowseRow[]>()

/** The word list of a level in one of the orders that its page offers. */
export function getHskBrowseList(level: number, sort: string): HskBrowseRow[] {
  const cacheKey = `${level}|${sort}`
  const known = browseLists.get(cacheKey)
  if (known) return known

  const order = sort === 'frequency' ? HSK_FREQUENCY_ORDER : sortSql(sort)
  const levelKeys = sortKeys(`hsk = ? ORDER BY ${order}`, [level])
  const again = hskRows().filter((row) => row.level === level && row.baseLevel !== level)
  const secondListings =
    again.length > 0
      ? sortKeys(
          `entry_id IN ${marks(again)}`,
          again.map((row) => row.entry),
        )
      : []
  const list = hskBrowseList(
    level,
    sort,
    levelKeys,
    new Map(secondListings.map((sortKey) => [sortKey.id, sortKey])),
    hskRows(),
  )
  if (levelKeys.length > 0) browseLists.set(cacheKey, list)
  return list
}

function sortKeys(condition: string, values: SqlValue[]): HskSortKey[] {
  return getDb()
    .all<{
      entry_id: string
      type: string | null
      pinyin_plain: string
      frequency: number | null
      id: number
      chars: number
    }>(
      `SELECT entry_id, type, pinyin_plain, frequency, id, length(simplified) AS chars
       FROM dictionary WHERE ${condition}`,
      values,
    )
    .map(({ entry_id, type, pinyin_plain, frequency, id, chars }) => ({
      id: entry_id,
      type,
      pinyinPlain: pinyin_plain,
      frequency,
      order: id,
      chars,
    }))
}

const listItems = new Map<string, ListItem>()

/** The words of these rows, in their order; a row whose word the dictionary lacks is left out. */
export function resolveHskRows(rows: readonly HskBrowseRow[]): HskListItem[] {
  const missing = new Set(rows.map((row) => row.id).filter((id) => !listItems.has(id)))
  for (const [id, item] of getListItemsByIds([...missing])) listItems.set(id, item)
  return rows.flatMap(({ key, id, pair, sense }) => {
    const item = listItems.get(id)
    return item ? [{ ...item, key, pair, definitions: sense ?? item.definitions }] : []
  })
}
