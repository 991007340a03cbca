import { getDb } from '@/lib/database/connection'
import { rowToWord, type SearchResult, type Word, type DictionaryRow } from './entry'
import { lightRows, marks } from './light-rows'
import { sentenceCaseFallback } from './pinyin'

// Every row of the dictionary is one reading of its characters. An entry id names any of them; the characters
// alone name the main reading, whose id they are.
const MAIN_READING = 'simplified = ? AND entry_id = simplified'

const CACHED_ROWS = 2000
const lightRowCache = new Map<string, SearchResult | null>()
const traditionalRowCache = new Map<string, SearchResult | null>()

/** When the cache is full, the row that was read first makes room. */
function remember(cache: typeof lightRowCache, key: string, row: SearchResult | null): SearchResult | null {
  if (cache.size >= CACHED_ROWS) cache.delete(cache.keys().next().value!)
  cache.set(key, row)
  return row
}

function firstWord(condition: string, values: string[]): Word | null {
  const row = getDb().first<DictionaryRow>(`SELECT * FROM dictionary WHERE ${condition}`, values)
  return row && rowToWord(row)
}

const firstLight = (condition: string, values: string[]): SearchResult | null =>
  lightRows(`WHERE ${condition}`, values)[0] ?? null

export const lookupEntry = (entryId: string) => firstWord('entry_id = ?', [entryId])

export const lookupEntryLight = (entryId: string) => firstLight('entry_id = ?', [entryId])

/** Those of any number of ids that the dictionary has. Few are missing, so those are what is read. */
export function existingEntries(entryIds: string[]): string[] {
  const rows = getDb().all<{ id: string }>(
    'SELECT value AS id FROM json_each(?) WHERE NOT EXISTS (SELECT 1 FROM dictionary WHERE entry_id = value)',
    [JSON.stringify(entryIds)],
  )
  const missing = new Set(rows.map(({ id }) => id))
  return entryIds.filter((id) => !missing.has(id))
}

export const lookupWord = (simplified: string) => firstWord(MAIN_READING, [simplified])

export const lookupWordLight = (simplified: string) => firstLight(MAIN_READING, [simplified])

export const wordExists = (simplified: string): boolean =>
  getDb().first(`SELECT 1 AS x FROM dictionary WHERE ${MAIN_READING} LIMIT 1`, [simplified]) !== null

/** For lists and tiles that are drawn again and again. */
export function lookupEntryLightCached(entryId: string): SearchResult | null {
  const cached = lightRowCache.get(entryId)
  return cached === undefined ? remember(lightRowCache, entryId, lookupEntryLight(entryId)) : cached
}

/** One answer for each id, in their order; what is not cached is read with one statement. */
export function lookupEntriesLightCached(entryIds: string[]): (SearchResult | null)[] {
  const rows = new Map<string, SearchResult | null>()
  const missing: string[] = []
  for (const id of new Set(entryIds)) {
    const cached = lightRowCache.get(id)
    if (cached === undefined) missing.push(id)
    rows.set(id, cached ?? null)
  }
  if (missing.length > 0) {
    for (const row of lightRows(`WHERE entry_id IN ${marks(missing)}`, missing)) rows.set(row.id, row)
    for (const id of missing) remember(lightRowCache, id, rows.get(id)!)
  }
  return entryIds.map((id) => rows.get(id)!)
}

/** The reading that a text gives for these characters; at the start of a sentence it has a capital. */
export function lookupReadingByPinyinLight(
  simplified: string,
  pinyin: string | null | undefined,
): SearchResult | null {
  if (!pinyin) return null
  const read = (pinyin: string) => firstLight('simplified = ? AND pinyin = ? LIMIT 1', [simplified, pinyin])
  const row = read(pinyin)
  if (row) return row
  const uncapitalised = sentenceCaseFallback(pinyin)
  return uncapitalised ? read(uncapitalised) : null
}

export function lookupTraditionalLightCached(traditional: string): SearchResult | null {
  const cached = traditionalRowCache.get(traditional)
  if (cached !== undefined) return cached
  const row = firstLight(
    'traditional = ? ORDER BY (entry_id = simplified) DESC, frequency IS NULL, frequency LIMIT 1',
    [traditional],
  )
  return remember(traditionalRowCache, traditional, row)
}

/** The main reading first. */
export const lookupAllReadingsLight = (simplified: string): SearchResult[] =>
  lightRows('WHERE simplified = ? ORDER BY (entry_id = simplified) DESC, frequency', [simplified])

/** The characters of an entry, or the id itself when the dictionary lacks it. */
export function resolveSimplified(entryId: string): string {
  const row = getDb().first<{ simplified: string }>('SELECT simplified FROM dictionary WHERE entry_id = ?', [
    entryId,
  ])
  return row?.simplified ?? entryId
}

export const getDictionaryCount = (): number =>
  getDb().first<{ cnt: number }>('SELECT COUNT(*) AS cnt FROM dictionary')?.cnt ?? 0

/** The radical that is written with this character. */
export const lookupRadicalInfo = (char: string) =>
  firstWord('(simplified = ? OR traditional = ?) AND kangxi_number IS NOT NULL LIMIT 1', [char, char])

/** The radicals that take this form in some characters. */
export const getCanonicalsForVariant = (char: string): Word[] =>
  getDb()
    .all<DictionaryRow>('SELECT * FROM dictionary WHERE kangxi_number IS NOT NULL ORDER BY kangxi_number')
    .map(rowToWord)
    .filter((word) => word.kangxi?.variants?.some((variant) => variant.char === char))
