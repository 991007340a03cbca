import { getDb, type SqlValue } from '@/lib/database/connection'
import { rowToSearchResult, type SearchResult, type SearchResultRow } from './entry'

/** What lists need of an entry. The other columns hold long texts, which are slow to read and to parse. */
export const LIGHT_COLUMNS =
  'entry_id, simplified, traditional, pinyin, hsk, category, type, frequency, vulgar, definitions'

/** The entries that `conditions`, the rest of the statement after the table's name, picks. */
export const lightRows = (conditions: string, values: SqlValue[]): SearchResult[] =>
  getDb()
    .all<SearchResultRow>(`SELECT ${LIGHT_COLUMNS} FROM dictionary ${conditions}`, values)
    .map(rowToSearchResult)

/** The values of an IN condition: one mark for each. */
export const marks = (values: readonly unknown[]) => `(${values.map(() => '?').join(', ')})`

/** With "at least `text`", an index finds what begins with it: the columns compare by code point. */
export const prefixUpper = (text: string) => text + '\u{10FFFF}'
