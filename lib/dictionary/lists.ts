import { CHENGYU_WHERE } from '@/lib/database/browse-counts'
import { getDb, type SqlValue } from '@/lib/database/connection'
import type { SearchResult } from './entry'
import { lightRows, marks } from './light-rows'
import { ensurePolyphoneGlyphs, readingsOf, type PolyphoneReading } from './polyphones'

/** A word as lists show it. */
export type ListItem = SearchResult

export type PolyphoneItem = ListItem & { readings: PolyphoneReading[] }

/** A list that has a page of its own: the words of a frequency band, or one of the special lists. */
export type BrowseListSpec = { kind: 'freq'; from: number; to: number } | { kind: 'category'; key: string }

export interface BrowseListKey {
  id: string
  type: string | null
}

/** Which part of a list, and in which order; all of it without a limit. */
type Part = [sort?: string, limit?: number, offset?: number]

const COMMON_ORDERS: [key: string, sql: string][] = [
  ['pinyin', 'pinyin_plain, id'],
  ['pinyin-desc', 'pinyin_plain DESC, id'],
  ['frequency', 'frequency ASC NULLS LAST, id'],
  ['frequency-desc', 'COALESCE(frequency, 0) DESC, id'],
]
const SORT_ORDERS = new Map([
  ...COMMON_ORDERS,
  ['chars', 'length(simplified), pinyin_plain, id'],
  ['chars-desc', 'length(simplified) DESC, pinyin_plain, id'],
  ['hsk', 'hsk IS NULL, hsk, frequency IS NULL, frequency, id'],
  ['strokes', 'stroke_count IS NULL, stroke_count, frequency IS NULL, frequency, id'],
])
const POLYPHONE_SORT_ORDERS = new Map([
  ...COMMON_ORDERS,
  ['readings', 'readings, pinyin_plain, id'],
  ['readings-desc', 'readings DESC, pinyin_plain, id'],
])

const orderBy = (orders: Map<string, string>, key: string) => orders.get(key) ?? orders.get('pinyin')!

/** The ORDER BY text for a sort key; by pinyin for one that these lists don't know. */
export const sortSql = (key = 'pinyin'): string => orderBy(SORT_ORDERS, key)

export const pageSql = (limit: number | undefined, offset = 0): string =>
  limit === undefined ? '' : ` LIMIT ${Math.floor(limit)} OFFSET ${Math.floor(offset)}`

const IN_BAND = 'frequency >= ? AND frequency <= ? AND entry_id = simplified'

const SPECIAL_LIST_WHERE = new Map([
  ['chengyu', CHENGYU_WHERE],
  ['proper-nouns', "type = 'proper noun' AND vulgar IS NULL"],
  ['measure-words', "type = 'measure word' AND vulgar IS NULL"],
  ['phrases', "type = 'phrase' AND vulgar IS NULL"],
])

/** The words that meet a condition, the most common first unless asked otherwise. */
const listWords = (
  where: string,
  values: SqlValue[],
  [sort = 'frequency', limit, offset]: Part,
): ListItem[] => lightRows(`WHERE ${where} ORDER BY ${sortSql(sort)}${pageSql(limit, offset)}`, values)

const specialList =
  (key: string) =>
  (...part: Part) =>
    listWords(SPECIAL_LIST_WHERE.get(key)!, [], part)

export const getWordsByHskLevel = (level: number, sort = 'pinyin', limit?: number, offset?: number) =>
  listWords('hsk = ?', [level], [sort, limit, offset])

export const getWordsByFrequencyBand = (from: number, to: number, ...part: Part) =>
  listWords(IN_BAND, [from, to], part)

export const getChengyu = specialList('chengyu')
export const getProperNouns = specialList('proper-nouns')
export const getMeasureWords = specialList('measure-words')
export const getPhrases = specialList('phrases')
export const getQuotations = (...part: Part) => listWords("type = 'quotation' AND vulgar IS NULL", [], part)

/** Characters with several readings: the main one of each stands for all. */
export function getPolyphones(sort = 'readings-desc', limit?: number, offset?: number): PolyphoneItem[] {
  const items = lightRows(polyphonesBy(sort) + pageSql(limit, offset), [])
  if (items.length === 0) return []
  const readings = readingsOf(getDb(), limit === undefined ? null : items.map((item) => item.simplified))
  return items.map((item) => ({ ...item, readings: readings.get(item.simplified) ?? [] }))
}

function polyphonesBy(sort: string): string {
  ensurePolyphoneGlyphs(getDb())
  return `JOIN polyphone_glyphs USING (simplified) WHERE entry_id = simplified AND vulgar IS NULL
    ORDER BY ${orderBy(POLYPHONE_SORT_ORDERS, sort)}`
}

const IDS_PER_STATEMENT = 500

/** By entry id; an id that the dictionary lacks is missing. */
export function getListItemsByIds(ids: readonly string[]): Map<string, ListItem> {
  const items = new Map<string, ListItem>()
  for (let start = 0; start < ids.length; start += IDS_PER_STATEMENT) {
    const slice = ids.slice(start, start + IDS_PER_STATEMENT)
    for (const item of lightRows(`WHERE entry_id IN ${marks(slice)}`, slice)) items.set(item.id, item)
  }
  return items
}

/** What follows the table's name for the words of a list; null when there is no such list. */
function listConditions(spec: BrowseListSpec, sort: string): [sql: string, values: SqlValue[]] | null {
  if (spec.kind === 'freq') return [`WHERE ${IN_BAND} ORDER BY ${sortSql(sort)}`, [spec.from, spec.to]]
  if (spec.key === 'polyphones') return [polyphonesBy(sort), []]
  const where = SPECIAL_LIST_WHERE.get(spec.key)
  return where ? [`WHERE ${where} ORDER BY ${sortSql(sort)}`, []] : null
}

/** The order of a whole list. Its page reads only the words that come into view. */
export function getBrowseListKeys(spec: BrowseListSpec, sort: string): BrowseListKey[] {
  const list = listConditions(spec, sort)
  if (!list) return []
  const [conditions, values] = list
  return getDb()
    .all<{ entry_id: string; type: string | null }>(
      `SELECT entry_id, type FROM dictionary ${conditions}`,
      values,
    )
    .map(({ entry_id: id, type }) => ({ id, type }))
}

/** The characters of the most common words in a list, for where nothing else is shown of them. */
export function getCommonWords(spec: BrowseListSpec, limit: number): string[] {
  const list = listConditions(spec, 'frequency')
  if (!list) return []
  const [conditions, values] = list
  return getDb()
    .all<{ simplified: string; vulgar: number | null }>(
      `SELECT simplified, vulgar FROM dictionary ${conditions}${pageSql(limit)}`,
      values,
    )
    .flatMap(({ simplified, vulgar }) => (vulgar ? [] : simplified))
}
