import { devLog } from '@/lib/dev-log'
import { DECODE_VERSION, entryId } from '@/lib/dictionary/entry'
import { persistBrowseCounts } from './browse-counts'
import { bulkInsert } from './bulk-insert'
import type { Database } from './connection'
import { dictInsertSql, rowValues } from './dictionary-rows'
import type { DictionarySource, HashedEntry } from './dictionary-source'
import { deleteMeta, setMeta } from './meta'
import { nextTick } from './next-tick'
import {
  createFullTextTriggers,
  DICTIONARY_INDEXES,
  dropFullTextTriggers,
  rebuildFullText,
  tableExists,
} from './schema'
import { transaction } from './transaction'

/** Counts of entries, and whether the database had no dictionary before. */
export type SeedProgress = (done: number, total: number, kind: 'first' | 'update') => void

/** From this share of changed entries in the first shard on, rebuilding is quicker than updating. */
const REBUILD_SHARE = 0.3
const SMALLEST_SAMPLED_SOURCE = 1000

/**
 * Fills the dictionary from `source`: all of it when it is the `first` time or when most has changed, else only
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
  const kind = first ? 'first' : 'update'
  const total = source.totalEntries
  const size = `${total.toLocaleString('en-US')} entries in ${source.shardCount} shards`
  devLog(first ? `First seed: ${size}` : `Incremental update: ${size}`)

  const stored = first ? new Map<string, string>() : storedHashes(db)
  const isChanged = ([hash, entry]: HashedEntry) => stored.get(entryId(entry)) !== hash
  let firstShard: HashedEntry[] | undefined
  let rebuild = first || decodedByOlderApp
  if (decodedByOlderApp) devLog('Update: rows decoded by an older app => ESCALATE to full reseed')
  if (!rebuild && total >= SMALLEST_SAMPLED_SOURCE) {
    firstShard = await source.loadShard(0)
    const changed = firstShard.filter(isChanged).length
    const share = firstShard.length ? changed / firstShard.length : 0
    rebuild = share >= REBUILD_SHARE
    devLog(
      `Update: shard 0 sample ${changed}/${firstShard.length} changed (${share.toFixed(3)}) ` +
        `vs threshold ${REBUILD_SHARE} => ${rebuild ? 'ESCALATE to full reseed' : 'incremental'}`,
    )
  }
  if (rebuild) dropFirstSeedDdl(db)

  const target = { insertSql: (rows: number) => dictInsertSql(rows, !rebuild), values: rowValues }
  const start = Date.now()
  const time = { load: 0, prep: 0, db: 0 }
  let done = 0
  let written = 0
  for (let i = 0; i < source.shardCount; i++) {
    const loadStart = Date.now()
    const shard = (i === 0 && firstShard) || (await source.loadShard(i))
    time.load += Date.now() - loadStart
    if (shard.length === 0) continue

    const pairs = rebuild ? shard : shard.filter(isChanged)
    const { prepMs, dbMs } = await bulkInsert(db, pairs, target, (k) =>
      progress?.(Math.min(total, done + Math.round((shard.length * k) / pairs.length)), total, kind),
    )
    time.prep += prepMs
    time.db += dbMs
    written += pairs.length
    done += shard.length
    if (!rebuild) for (const [, entry] of shard) stored.delete(entryId(entry))
    progress?.(done, total, kind)
    await nextTick()
  }
  devLog(`Seed insert phase: ${written} rows in ${Date.now() - start}ms`)
  devLog(
    `Seed time: loading ${time.load}ms, preparing ${Math.round(time.prep)}ms, database ${Math.round(time.db)}ms`,
  )

  if (rebuild) {
    await finalizeFirstSeedDdl(db)
  } else {
    devLog(`Incremental update: ${written} new/changed out of ${done}`)
    removeEntries(db, [...stored.keys()])
  }
  setMeta('dict_decode_version', String(DECODE_VERSION), db)
  setMeta('dict_version', source.version, db)

  const countStart = Date.now()
  persistBrowseCounts(db, source.version)
  devLog(`Browse counts persisted in ${Date.now() - countStart}ms`)
}

function storedHashes(db: Database): Map<string, string> {
  const rows = db.all<{ entry_id: string; content_hash: string }>(
    'SELECT entry_id, content_hash FROM dictionary',
  )
  return new Map(rows.map((row) => [row.entry_id, row.content_hash]))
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
  createFullTextTriggers(db)
  rebuildFullText(db)
  devLog(`First seed: FTS rebuilt in ${Date.now() - start}ms`)
}
