import { getDb } from '@/lib/database/connection'
import { getMeta } from '@/lib/database/meta'
import { rowToSearchResult, type KangxiInfo, type SearchResultRow, type WordComponent } from './entry'
import { LIGHT_COLUMNS } from './light-rows'
import { pageSql, type ListItem } from './lists'
import { sortSql } from './sorts'

/** One of the 214 radicals under which the Kangxi dictionary files the characters. */
export interface RadicalTile {
  id: string
  simplified: string
  number: number
  name?: string
  strokes?: number
  /** How many characters are filed under it. */
  charCount: number
  pinyinPlain: string
  pinyin: string
  /** The forms that it takes in characters, such as 氵 for 水. */
  variants: string[]
}

export type RadicalChar = ListItem & {
  components?: WordComponent[]
  /** How the radical is written in it; missing where it can't be seen. */
  radicalForm?: string
}

const UNCOUNTED_STROKES = 99

/** The orders of the radicals themselves; equals keep the order of their numbers. */
export const KANGXI_SORTS: Record<
  'kangxi' | 'strokes' | 'usage' | 'pinyin',
  { label: string; compare: (a: RadicalTile, b: RadicalTile) => number }
> = {
  kangxi: { label: 'By Kangxi #', compare: (a, b) => a.number - b.number },
  strokes: {
    label: 'By stroke count',
    compare: (a, b) => (a.strokes ?? UNCOUNTED_STROKES) - (b.strokes ?? UNCOUNTED_STROKES),
  },
  usage: { label: 'Most used', compare: (a, b) => b.charCount - a.charCount },
  pinyin: {
    label: 'Pinyin A–Z',
    compare: (a, b) => (a.pinyinPlain < b.pinyinPlain ? -1 : a.pinyinPlain > b.pinyinPlain ? 1 : 0),
  },
}

/** A character is filed under a radical unless it is one itself, or only a form of one. */
const RADICAL_CHAR_WHERE = `entry_id = simplified AND no_svg IS NULL
  AND (type IS NULL OR type NOT IN ('radical_variant', 'kangxi_radical'))`

let tiles: { version: string; list: RadicalTile[] } | undefined

/** In the order of their numbers. One list for all callers: copy it to sort it. */
export function getKangxiRadicals(): RadicalTile[] {
  const version = getMeta('dict_version') ?? ''
  if (tiles?.version !== version) tiles = { version, list: readKangxiRadicals() }
  return tiles.list
}

interface RadicalRow {
  entry_id: string
  simplified: string
  traditional: string
  kangxi: string | null
  kangxi_number: number
  pinyin_plain: string
  pinyin: string
}

function readKangxiRadicals(): RadicalTile[] {
  const db = getDb()
  const rows = db.all<RadicalRow>(
    `SELECT entry_id, simplified, traditional, kangxi, kangxi_number, pinyin_plain, pinyin FROM dictionary
     WHERE kangxi_number IS NOT NULL ORDER BY kangxi_number, (entry_id = simplified) DESC`,
  )
  const counts = new Map(
    db
      .all<{ radical: string; n: number }>(
        `SELECT radical, COUNT(*) AS n FROM dictionary
         WHERE radical IS NOT NULL AND ${RADICAL_CHAR_WHERE} GROUP BY radical`,
      )
      .map(({ radical, n }) => [radical, n]),
  )
  const mainRows = rows.filter((row, i) => row.kangxi_number !== rows[i - 1]?.kangxi_number)
  return mainRows.map((row) => {
    const { name, strokes, variants = [] }: Partial<KangxiInfo> = row.kangxi ? JSON.parse(row.kangxi) : {}
    return {
      id: row.entry_id,
      simplified: row.simplified,
      number: row.kangxi_number,
      ...(name && { name }),
      ...(strokes && { strokes }),
      charCount: counts.get(row.simplified) ?? counts.get(row.traditional) ?? 0,
      pinyinPlain: row.pinyin_plain,
      pinyin: row.pinyin,
      variants: variants.map(({ char }) => char),
    }
  })
}

/**
 * The characters under a radical, or only those under one of its forms. Those in which it can't be seen count as under
 * the radical itself, so that each character has its place.
 */
function filedUnder(radical: string, form: string | undefined): [where: string, values: string[]] {
  const where = `radical = ? AND ${RADICAL_CHAR_WHERE}`
  return form ? [`${where} AND COALESCE(radical_form, radical) = ?`, [radical, form]] : [where, [radical]]
}

export function getRadicalChars(
  radical: string,
  form?: string,
  sort = 'frequency',
  limit?: number,
  offset?: number,
): RadicalChar[] {
  const [where, values] = filedUnder(radical, form)
  return readChars(`${where} ORDER BY ${sortSql(sort)}${pageSql(limit, offset)}`, values)
}

type RadicalCharRow = SearchResultRow & { components: string | null; radical_form: string | null }

const readChars = (where: string, values: string[]): RadicalChar[] =>
  getDb()
    .all<RadicalCharRow>(
      `SELECT ${LIGHT_COLUMNS}, components, radical_form FROM dictionary WHERE ${where}`,
      values,
    )
    .map(({ components, radical_form, ...row }) => ({
      ...rowToSearchResult(row),
      ...(components && { components: JSON.parse(components) as WordComponent[] }),
      ...(radical_form && { radicalForm: radical_form }),
    }))

/** The most common characters that hold a radical in this form. */
export const getUsedInEntries = (radical: string, form: string, limit: number): RadicalChar[] =>
  getRadicalChars(radical, form, 'frequency', limit)

export function countRadicalChars(radical: string, form?: string): number {
  const [where, values] = filedUnder(radical, form)
  return getDb().first<{ c: number }>(`SELECT COUNT(*) AS c FROM dictionary WHERE ${where}`, values)?.c ?? 0
}
