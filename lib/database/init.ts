import { loadDatabaseEngine } from '@/platform/database'
import { devLog, devWarn } from '@/lib/dev-log'
import { DECODE_VERSION } from '@/lib/dictionary/entry'
import { getDb, isDatabaseOpen, type Database } from './connection'
import { getBundledDictionarySource, type DictionarySource } from './dictionary-source'
import { recallEditTimes } from './edit-time'
import { migrateFromLegacyStore } from './legacy-import'
import { getMeta, setMeta } from './meta'
import { migrate } from './migrations'
import { moveSavedWords } from './replaced-entries'
import { createSchema, SCHEMA_VERSION, tableExists } from './schema'
import { dropFirstSeedDdl, seedDictionary, type SeedProgress } from './seed'

let ready: Promise<void> | undefined

/**
 * Opens the database and brings it up to date. Nothing else may use the database before this has settled. The
 * work is done once per run: every further call gets the outcome of the first. `progress` is called only while
 * the dictionary is being written.
 */
export function initDatabase(progress?: SeedProgress, source?: DictionarySource): Promise<void> {
  ready ??= isDatabaseOpen() ? Promise.resolve() : openAndPrepare(progress, source)
  return ready
}

async function openAndPrepare(progress?: SeedProgress, source?: DictionarySource) {
  await loadDatabaseEngine()
  await prepareDatabase(getDb(), progress, source)
  recallEditTimes(getDb())
}

/** Everything that a start does with the database file, whatever state an earlier run left it in. */
export async function prepareDatabase(
  db: Database,
  progress?: SeedProgress,
  source?: DictionarySource,
): Promise<void> {
  if (tableExists(db, 'meta')) {
    try {
      migrate(db)
    } catch (error) {
      devWarn('schema migration error', error)
      throw error
    }
    // Rows without a version are what a build that was cut short has left
    if (tableExists(db, 'dictionary') && !getMeta('dict_version', db)) dropFirstSeedDdl(db)
  }
  createSchema(db)
  setMeta('schema_version', String(SCHEMA_VERSION), db)

  await updateDictionary(db, source ?? getBundledDictionarySource(), progress)
  moveSavedWords(db)
  if (!getMeta('async_storage_migrated', db) && (await migrateFromLegacyStore(db)))
    setMeta('async_storage_migrated', '1', db)
}

async function updateDictionary(db: Database, source: DictionarySource, progress?: SeedProgress) {
  const version = getMeta('dict_version', db)
  const decodeVersion = getMeta('dict_decode_version', db) ?? '1'
  const decodedByOlderApp = Boolean(version) && decodeVersion !== String(DECODE_VERSION)
  if (version === source.version && !decodedByOlderApp) return

  devLog(
    `Dictionary update: ${version || '(none)'} → ${source.version}` +
      (decodedByOlderApp ? ` (decoded by an older app: ${decodeVersion} → ${DECODE_VERSION})` : ''),
  )
  const start = Date.now()
  await seedDictionary(db, !version, source, progress, decodedByOlderApp)
  devLog(`Dictionary updated in ${Date.now() - start}ms`)
}
