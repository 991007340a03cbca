import type { Database } from '@/lib/database/connection'
import { getDb } from '@/lib/database/connection'
import { getMeta } from '@/lib/database/meta'
import { marks } from './light-rows'

/** One reading of characters that have several. */
export interface PolyphoneReading {
  pinyin: string
  firstDef: string
}

let builtForVersion: string | undefined

/**
 * Makes the temporary table `polyphone_glyphs` (`simplified`, and how many `readings` it has), unless it stands
 * for this version of the dictionary.
 */
export function ensurePolyphoneGlyphs(db: Database): void {
  const version = getMeta('dict_version', db) ?? ''
  if (version === builtForVersion) return
  db.exec(`
    DROP TABLE IF EXISTS temp.polyphone_glyphs;
    CREATE TEMP TABLE polyphone_glyphs AS
      SELECT simplified, COUNT(*) AS readings FROM dictionary GROUP BY simplified HAVING COUNT(*) > 1;
    CREATE INDEX temp.idx_polyphone_glyphs ON polyphone_glyphs(simplified);
  `)
  builtForVersion = version
}

/** By simplified form, the main reading first; null asks for everything in `polyphone_glyphs`. */
export function readingsOf(db: Database, simplifieds: string[] | null): Map<string, PolyphoneReading[]> {
  const rows = db.all<{ simplified: string; pinyin: string; definitions: string }>(
    `SELECT simplified, pinyin, definitions FROM dictionary
     WHERE simplified IN ${simplifieds ? marks(simplifieds) : '(SELECT simplified FROM polyphone_glyphs)'}
     ORDER BY (entry_id = simplified) DESC, id`,
    simplifieds ?? [],
  )
  const readings = new Map<string, PolyphoneReading[]>()
  for (const { simplified, pinyin, definitions } of rows) {
    const reading = { pinyin, firstDef: (JSON.parse(definitions) as string[])[0] ?? '' }
    const others = readings.get(simplified)
    if (others) others.push(reading)
    else readings.set(simplified, [reading])
  }
  return readings
}

export const getPolyphoneReadings = (simplifieds: string[]): Map<string, PolyphoneReading[]> =>
  simplifieds.length ? readingsOf(getDb(), simplifieds) : new Map()
