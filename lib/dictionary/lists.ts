import { getDb, type SqlValue } from '@/lib/database/connection'
import { findCategory } from './categories'
import type { SearchResult } from './entry'
import { lightRows, marks } from './light-rows'
import { ensurePolyphoneGlyphs, readingsOf, type PolyphoneReading } from './polyphones'
import { polyphoneSortSql, sortSql } from './sorts'

/** A word as lists show it. */
export type ListItem = SearchResult

export type PolyphoneItem = ListItem & { readings: PolyphoneReading[] }

/** A list that has a page of its own: the words of an HSK level or a frequency band, or one of the special lists. */
export type BrowseListSpec =
  | { kind: 'hsk'; level: number }
  | { kind: 'freq'; from: number; to: number }
  | { kind: 'category'; key: string }

export interface BrowseListKey {
  id: string
  type: string | null
}

/** Which part of a list, and in which order; all of it without a limit. */
type Part = [sort?: string, limit?: number, offset?: number]

export const pageSql = (limit: number | undefined, offset = 0): string =>
  limit === undefined ? '' : ` LIMIT ${Math.floor(limit)} OFFSET ${Math.floor(offset)}`

const IN_BAND = 'frequency >= ? AND frequency <= ? AND entry_id = simplified'

/** The words that meet a condition, the most common first unless asked otherwise. */
const listWords = (
  where: string,
  values: SqlValue[],
  [sort = 'frequency', limit, offset]: Part,
): ListItem[] => lightRows(`WHERE ${where} ORDER BY ${sortSql(sort)}${pageSql(limit, offset)}`, values)

const specialList =
  (key: string) =>
  (...part: Part) =>
    listWords(findCategory(key)!.where, [], part)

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
    ORDER BY ${polyphoneSortSql(sort)}`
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
  if (spec.kind === 'hsk') return [`WHERE hsk = ? ORDER BY ${sortSql(sort)}`, [spec.level]]
  if (spec.kind === 'freq') return [`WHERE ${IN_BAND} ORDER BY ${sortSql(sort)}`, [spec.from, spec.to]]
  if (spec.key === 'polyphones') return [polyphonesBy(sort), []]
  const category = findCategory(spec.key)
  return category ? [`WHERE ${category.where} ORDER BY ${sortSql(sort)}`, []] : null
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

/** The characters of a list's words, the most common first, without vulgar ones and by their main readings only. */
export function getCommonWords(spec: BrowseListSpec, limit?: number): string[] {
  const list = listConditions(spec, 'frequency')
  if (!list) return []
  const [conditions, values] = list
  return getDb()
    .all<{ simplified: string; listed: number }>(
      `SELECT simplified, entry_id = simplified AND vulgar IS NULL AS listed
       FROM dictionary ${conditions}${pageSql(limit)}`,
      values,
    )
    .flatMap(({ simplified, listed }) => (listed ? simplified : []))
}
