import { getDb, type SqlValue } from '@/lib/database/connection'
import { rowToSearchResult, SEARCH_RESULT_COLUMNS, type SearchResult, type SearchResultRow } from './entry'

export const LIGHT_COLUMNS = SEARCH_RESULT_COLUMNS.join(', ')

/** The entries that `conditions`, the rest of the statement after the table's name, picks. */
export const lightRows = (conditions: string, values: SqlValue[]): SearchResult[] =>
  getDb()
    .all<SearchResultRow>(`SELECT ${LIGHT_COLUMNS} FROM dictionary ${conditions}`, values)
    .map(rowToSearchResult)

/** The values of an IN condition: one mark for each. */
export const marks = (values: readonly unknown[]) => `(${values.map(() => '?').join(', ')})`

/** With "at least `text`", an index finds what begins with it: the columns compare by code point. */
export const prefixUpper = (text: string) => text + '\u{10FFFF}'
