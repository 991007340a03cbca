import { devLog } from '@/lib/dev-log'
import { DECODE_VERSION, entryId } from '@/lib/dictionary/entry'
import { persistBrowseCounts } from './browse-counts'
import { bulkInsert } from './bulk-insert'
import type { Database } from './connection'
import { dictionaryInsert, dictionaryUpsert, rowValues } from './dictionary-rows'
import type { DictionarySource, HashedEntry } from './dictionary-source'
import { deleteMeta, setMeta } from './meta'
import { nextTick } from './next-tick'
import { createFullTextTriggers, DICTIONARY_INDEXES, dropFullTextTriggers, tableExists } from './schema'
import { transaction } from './transaction'

/** Counts of entries; "first" when the database had no dictionary before. */
export type SeedProgress = (done: number, total: number, kind: 'first' | 'update') => void

/** From this share of changed entries in the first shard on, rebuilding is quicker than updating. */
const REBUILD_SHARE = 0.3
const SMALLEST_SAMPLED_SOURCE = 1000

const ROWS_PER_FULL_TEXT_STEP = 8192

/**
 * Fills the dictionary from `source`: all of it when it is the `first` time or when much has changed, else only
 * the entries that are new, changed or gone. The version is noted at the very end, so that whatever is cut
 * short is done again at the next start.
 */
export async function seedDictionary(
  db: Database,
  first: boolean,
  source: DictionarySource,
  progress?: SeedProgress,
  decodedByOlderApp = false,
): Promise<void> {
  const total = source.totalEntries
  const size = `${total.toLocaleString('en-US')} entries in ${source.shardCount} shards`
  devLog(first ? `First seed: ${size}` : `Incremental update: ${size}`)
  const report = (done: number) => progress?.(Math.min(done, total), total, first ? 'first' : 'update')

  const stored = first ? new Map<string, string>() : storedHashes(db)
  const isChanged = ([hash, entry]: HashedEntry) => stored.get(entryId(entry)) !== hash
  // Read before anything is dropped: data that can't be read must not cost the user the old dictionary
  const firstShard = source.shardCount ? await source.loadShard(0) : []
  const shards = { ...source, loadShard: async (i: number) => (i ? source.loadShard(i) : firstShard) }

  const sampled = total >= SMALLEST_SAMPLED_SOURCE ? firstShard : []
  if (first || decodedByOlderApp || shareOf(isChanged, sampled) >= REBUILD_SHARE) {
    if (!first) devLog('Update: ESCALATE to full reseed')
    dropFirstSeedDdl(db)
    await writeEntries(db, shards, { upsert: false, isWanted: () => true }, report)
    await finalizeFirstSeedDdl(db)
  } else {
    const present = await writeEntries(db, shards, { upsert: true, isWanted: isChanged }, report)
    removeEntries(
      db,
      [...stored.keys()].filter((id) => !present.has(id)),
    )
  }

  transaction(db, () => {
    persistBrowseCounts(db, source.version)
    setMeta('dict_decode_version', String(DECODE_VERSION), db)
    setMeta('dict_version', source.version, db)
  })
}

/** Writes the entries that are wanted, reports how far it is, and gives the ids of all. */
async function writeEntries(
  db: Database,
  source: DictionarySource,
  { upsert, isWanted }: { upsert: boolean; isWanted: (pair: HashedEntry) => boolean },
  report: (done: number) => void,
): Promise<Set<string>> {
  const target = { insert: upsert ? dictionaryUpsert : dictionaryInsert, values: rowValues }
  const ids = new Set<string>()
  const time = { load: 0, prep: 0, db: 0 }
  let written = 0
  for (let i = 0; i < source.shardCount; i++) {
    const start = performance.now()
    const shard = await source.loadShard(i)
    time.load += performance.now() - start
    if (shard.length === 0) continue

    const before = ids.size
    const pairs = shard.filter(isWanted)
    const spent = await bulkInsert(db, pairs, target, (k) =>
      report(before + Math.round((shard.length * k) / pairs.length)),
    )
    time.prep += spent.prepMs
    time.db += spent.dbMs
    written += pairs.length
    for (const [, entry] of shard) ids.add(entryId(entry))
    if (pairs.length === 0) {
      report(ids.size)
      await nextTick()
    }
  }
  const [load, prep, inDb] = [time.load, time.prep, time.db].map(Math.round)
  devLog(
    `Seed: ${written} of ${ids.size} rows written; loading ${load}ms, preparing ${prep}ms, database ${inDb}ms`,
  )
  return ids
}

function storedHashes(db: Database): Map<string, string> {
  const rows = db.all<{ entry_id: string; content_hash: string }>(
    'SELECT entry_id, content_hash FROM dictionary',
  )
  return new Map(rows.map((row) => [row.entry_id, row.content_hash]))
}

function shareOf(isChanged: (pair: HashedEntry) => boolean, shard: HashedEntry[]): number {
  const changed = shard.filter(isChanged).length
  devLog(`Update: shard 0 sample ${changed}/${shard.length} changed`)
  return shard.length && changed / shard.length
}

function removeEntries(db: Database, ids: string[]) {
  if (ids.length === 0) return
  devLog(`Removing ${ids.length} obsolete entries`)
  transaction(db, () => {
    for (const id of ids) db.run('DELETE FROM dictionary WHERE entry_id = ?', [id])
  })
}

/** Empties the dictionary and takes off what would slow down filling it. From here on it has no version. */
export function dropFirstSeedDdl(db: Database): void {
  transaction(db, () => {
    deleteMeta('dict_version', db)
    dropFullTextTriggers(db)
    for (const { name } of DICTIONARY_INDEXES) db.exec(`DROP INDEX IF EXISTS ${name}`)
    db.exec('DELETE FROM dictionary')
    if (tableExists(db, 'dictionary_fts'))
      db.exec("INSERT INTO dictionary_fts(dictionary_fts) VALUES ('delete-all')")
  })
}

export async function finalizeFirstSeedDdl(db: Database): Promise<void> {
  let start = Date.now()
  for (const { sql } of DICTIONARY_INDEXES) {
    db.exec(sql)
    await nextTick()
  }
  devLog(`First seed: indexes built in ${Date.now() - start}ms`)

  start = Date.now()
  await fillFullText(db)
  createFullTextTriggers(db)
  devLog(`First seed: FTS rebuilt in ${Date.now() - start}ms`)
}

/** What the 'rebuild' command does, but in steps: as one it stops the screen for a second or more. */
async function fillFullText(db: Database) {
  if (!tableExists(db, 'dictionary_fts')) return
  const { first, last } = db.first<{ first: number; last: number }>(
    'SELECT MIN(id) AS first, MAX(id) AS last FROM dictionary',
  )!
  for (let id = first; id <= last; id += ROWS_PER_FULL_TEXT_STEP) {
    db.run(
      `INSERT INTO dictionary_fts(rowid, simplified, definitions)
       SELECT id, simplified, definitions FROM dictionary WHERE id >= ? AND id < ?`,
      [id, id + ROWS_PER_FULL_TEXT_STEP],
    )
    await nextTick()
  }
}
