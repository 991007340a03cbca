import { devLog, devWarn } from '@/lib/dev-log'
import { bulkInsert, type BulkTarget } from './bulk-insert'
import { bundledShards, type BundledShards } from './bundled-shards'
import { getDb } from './connection'
import { getMeta, setMeta } from './meta'
import { nextTick } from './next-tick'

/**
 * How a character is drawn, stroke by stroke in writing order, in a square of 1024 units whose y axis points up:
 * the outlines as SVG paths, and the line through the middle of each.
 */
export interface StrokeData {
  strokes: string[]
  medians: [x: number, y: number][][]
}

/** A stroke file: characters with their strokes and medians. */
type StrokesShard = Record<string, { s: StrokeData['strokes']; m: StrokeData['medians'] }>

export interface StrokesSource extends BundledShards<StrokesShard> {
  totalChars: number
}

export function getBundledStrokesSource(): StrokesSource {
  const manifest = require('@/assets/data/strokes/manifest.json')
  const source = bundledShards<StrokesShard>('strokes', manifest, [
    require('@/assets/data/strokes/strokes-00.bin'),
    require('@/assets/data/strokes/strokes-01.bin'),
    require('@/assets/data/strokes/strokes-02.bin'),
    require('@/assets/data/strokes/strokes-03.bin'),
    require('@/assets/data/strokes/strokes-04.bin'),
    require('@/assets/data/strokes/strokes-05.bin'),
    require('@/assets/data/strokes/strokes-06.bin'),
    require('@/assets/data/strokes/strokes-07.bin'),
  ])
  return { ...source, totalChars: manifest.chars }
}

export function ensureStrokesTable(): void {
  getDb().exec('CREATE TABLE IF NOT EXISTS strokes (char TEXT PRIMARY KEY, data TEXT NOT NULL)')
}

export const countStrokes = (): number => getDb().first<{ n: number }>('SELECT COUNT(*) AS n FROM strokes')!.n

export function strokesNeedSeeding(source = getBundledStrokesSource()): boolean {
  return getMeta('strokes_version') !== source.version
}

const strokesTable: BulkTarget<[char: string, drawing: StrokesShard[string]]> = {
  insert: { into: 'INSERT OR REPLACE INTO strokes', columns: ['char', 'data'] },
  values: ([char, { s, m }]) => [char, JSON.stringify({ strokes: s, medians: m } satisfies StrokeData)],
}

/**
 * Writes the stroke drawings unless they are current. A failure is only logged: the app works with the characters
 * written so far, and the next start tries again.
 */
export async function seedStrokes(
  progress?: (done: number, total: number) => void,
  source = getBundledStrokesSource(),
): Promise<void> {
  if (!strokesNeedSeeding(source)) return
  devLog(`Seeding stroke data: ${source.totalChars.toLocaleString('en-US')} chars...`)
  const start = Date.now()
  try {
    let done = 0
    for (let i = 0; i < source.shardCount; i++) {
      const drawings = Object.entries(await source.loadShard(i))
      await bulkInsert(getDb(), drawings, strokesTable, (written) =>
        progress?.(done + written, source.totalChars),
      )
      done += drawings.length
      await nextTick()
    }
    setMeta('strokes_version', source.version)
    devLog(`Strokes seeded: ${done} characters in ${Date.now() - start}ms`)
  } catch (error) {
    devWarn('Failed to seed strokes', error)
  }
}

/** What was looked up in this run; null for characters without a drawing. */
const known = new Map<string, StrokeData | null>()

export function getStrokeData(char: string): StrokeData | null {
  const memo = known.get(char)
  if (memo !== undefined) return memo
  try {
    const row = getDb().first<{ data: string }>('SELECT data FROM strokes WHERE char = ?', [char])
    const data = row && (JSON.parse(row.data) as StrokeData)
    known.set(char, data)
    return data
  } catch (error) {
    devWarn(`getStrokeData failed for ${char}`, error)
    return null
  }
}

export function hasStrokeData(char: string): boolean {
  const memo = known.get(char)
  if (memo !== undefined) return memo !== null
  try {
    return getDb().first('SELECT 1 FROM strokes WHERE char = ?', [char]) !== null
  } catch (error) {
    devWarn(`hasStrokeData failed for ${char}`, error)
    return false
  }
}
