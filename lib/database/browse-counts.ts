import { devWarn } from '@/lib/dev-log'
import { findCategory, SEVERAL_READINGS } from '@/lib/dictionary/categories'
import type { Database } from './connection'
import { getMeta, setMeta } from './meta'

/** Frequency ranks from, to (both included), and what the band is called. */
export const FREQ_BANDS: readonly (readonly [from: number, to: number, label: string])[] = [
  [1, 500, '1–500'],
  [501, 1000, '500–1k'],
  [1001, 2000, '1k–2k'],
  [2001, 5000, '2k–5k'],
  [5001, 10000, '5k–10k'],
  [10001, 20000, '10k–20k'],
]

/** How many words each browse list holds. */
export interface BrowseCounts {
  hsk: Record<string, number>
  /** By "<from>-<to>". */
  freqBands: Record<string, number>
  category: Record<string, number>
  special: Record<keyof typeof SPECIAL_COUNTS, number>
}

const sizeOf = (category: string) =>
  `SELECT COUNT(*) AS n FROM dictionary WHERE ${findCategory(category)!.where}`

const SPECIAL_COUNTS = {
  chengyu: sizeOf('chengyu'),
  properNouns: sizeOf('proper-nouns'),
  measureWords: sizeOf('measure-words'),
  phrases: sizeOf('phrases'),
  quotations: "SELECT COUNT(*) AS n FROM dictionary WHERE type = 'quotation' AND vulgar IS NULL",
  polyphones: `SELECT COUNT(*) AS n FROM (${SEVERAL_READINGS})`,
  polyphonesBrowse: sizeOf('polyphones'),
  radicals: 'SELECT COUNT(DISTINCT kangxi_number) AS n FROM dictionary',
}

export function freqBandLabel(from: number, to: number): string {
  const band = FREQ_BANDS.find((band) => band[0] === from && band[1] === to)
  return band?.[2] ?? `${from.toLocaleString('en-US')}–${to.toLocaleString('en-US')}`
}

export function computeBrowseCounts(db: Database): BrowseCounts {
  const count = (sql: string, values: number[] = []) => db.first<{ n: number }>(sql, values)?.n ?? 0
  const countBy = (column: 'hsk' | 'category') =>
    Object.fromEntries(
      db
        .all<{ value: string | number; n: number }>(
          `SELECT ${column} AS value, COUNT(*) AS n FROM dictionary WHERE ${column} IS NOT NULL GROUP BY ${column}`,
        )
        .map(({ value, n }) => [value, n]),
    )
  const inBand =
    'SELECT COUNT(*) AS n FROM dictionary WHERE entry_id = simplified AND frequency BETWEEN ? AND ?'

  return {
    hsk: countBy('hsk'),
    freqBands: Object.fromEntries(
      FREQ_BANDS.map(([from, to]) => [`${from}-${to}`, count(inBand, [from, to])]),
    ),
    category: countBy('category'),
    special: Object.fromEntries(
      Object.entries(SPECIAL_COUNTS).map(([name, sql]) => [name, count(sql)]),
    ) as BrowseCounts['special'],
  }
}

/** Counts once per dictionary version: it takes a second look at every row. */
export function persistBrowseCounts(db: Database, version: string): BrowseCounts {
  const counts = computeBrowseCounts(db)
  setMeta('browse_counts', JSON.stringify({ version, counts }), db)
  return counts
}

/** Null when the counts have to be made (again) for this version of the dictionary. */
export function loadPersistedBrowseCounts(db: Database, version: string): BrowseCounts | null {
  const stored = getMeta('browse_counts', db)
  if (!stored) return null
  try {
    const { version: countedVersion, counts } = JSON.parse(stored)
    // an earlier version of the app may not have known all lists
    const isComplete = Object.keys(SPECIAL_COUNTS).every((list) => counts?.special?.[list] !== undefined)
    return countedVersion === version && isComplete ? counts : null
  } catch (error) {
    devWarn('browse_counts meta unreadable, recomputing', error)
    return null
  }
}
