import { devLog, devWarn } from '@/lib/dev-log'
import { DAY_MS } from '@/lib/local-day'
import { localTzOffsetMin, seedFromEvents, type ReviewEvent } from '@/lib/srs-scheduler'
import type { Database } from './connection'
import { mendEditTimes } from './edit-time'
import { initialValue, mendValues } from './mend-values'
import { deleteMeta, getMeta, setMeta } from './meta'
import { columnDefinitions, createTableSql, tableExists, tableNames, type TableName } from './schema'
import { transaction } from './transaction'

/**
 * Brings a database of an earlier version of the app to the current shape. Every step sees from the tables
 * themselves whether it has work to do, so all of them run at every start.
 */
export function migrate(db: Database): void {
  mendOldValues(db)
  assignSyncMarks(db)
  migrateToV4(db)
  migrateToV7(db)
  for (const table of tableNames) addMissingColumns(db, table)
  if (tableExists(db, 'scans')) db.exec('CREATE INDEX IF NOT EXISTS idx_scans_menu_with ON scans(menu_with)')
  migrateToV6(db)
  migrateToV8(db)
  migrateToV10(db)
}

const columnsOf = (db: Database, table: string) =>
  db.all<{ name: string }>('SELECT name FROM pragma_table_info(?)', [table]).map(({ name }) => name)

/** Whether the table is there, but from before it had this column. */
const lacksColumn = (db: Database, table: string, column: string) =>
  tableExists(db, table) && !columnsOf(db, table).includes(column)

/** Once, before any step reads them, so that no row can stop one. The dictionary is ours and written anew. */
function mendOldValues(db: Database) {
  if (getMeta('migrate_values_mended', db)) return
  transaction(db, () => mendEditTimes(db))
  for (const table of tableNames) if (table !== 'dictionary' && tableExists(db, table)) mendValues(db, table)
  setMeta('migrate_values_mended', '1', db)
}

function addMissingColumns(db: Database, table: TableName) {
  if (!tableExists(db, table)) return
  const existing = columnsOf(db, table)
  for (const [column, definition] of columnDefinitions(table)) {
    if (existing.includes(column)) continue
    // The dictionary is built anew, or the entries that are there already would have nothing in this column
    if (table === 'dictionary') deleteMeta('dict_decode_version', db)
    // one that is required must say what the rows that are there already have in it
    const initial = definition.endsWith('NOT NULL') ? `DEFAULT ${initialValue(definition)}` : ''
    db.exec(`ALTER TABLE ${table} ADD COLUMN ${column} ${definition} ${initial}`)
    devLog(`migrate: added ${table}.${column}`)
  }
}

/** Words are known by their entry id, not by their characters alone. */
function migrateToV4(db: Database) {
  db.exec('DROP TABLE IF EXISTS translate_cache')
  if (lacksColumn(db, 'translate_history', 'prompt_version')) {
    devLog('migrateToV4: dropping pre-v3 translate tables')
    db.exec('DROP TABLE translate_history')
  }
  if (lacksColumn(db, 'dictionary', 'entry_id')) {
    devLog('migrateToV4: dropping v3 dictionary for full reseed')
    transaction(db, () => {
      db.exec('DROP TABLE dictionary; DROP TABLE IF EXISTS dictionary_fts;')
      deleteMeta('dict_version', db)
    })
  }
  for (const table of ['deck_words', 'word_history', 'word_stats'] as const)
    if (lacksColumn(db, table, 'entry_id')) rekeyByEntryId(db, table)
}

function rekeyByEntryId(db: Database, table: TableName) {
  devLog(`migrateToV4: rekeying ${table} by entry_id`)
  const current = columnDefinitions(table)
  const kept = columnsOf(db, table).filter((column) => current.has(column))
  transaction(db, () => {
    db.exec(`ALTER TABLE ${table} RENAME TO old_${table}`)
    db.exec(createTableSql(table))
    db.exec(`
      INSERT OR REPLACE INTO ${table} (entry_id, ${kept.join(', ')})
      SELECT simplified, ${kept.join(', ')} FROM old_${table};
      DROP TABLE old_${table};
    `)
  })
}

/** Pinyin is searched without apostrophes. */
function migrateToV6(db: Database) {
  const without = (column: string) => `replace(replace(${column}, '''', ''), '’', '')`
  cleanPinyinKeys(db, 'migrate_v6_verified', {
    pinyin_plain: without('pinyin_plain'),
    pinyin_nospace: without('pinyin_nospace'),
  })
}

/** Decks may be published ones. The next sync has to fetch them all, as if it were the first. */
function migrateToV7(db: Database) {
  if (!lacksColumn(db, 'decks', 'published_deck_id')) return
  transaction(db, () => {
    addMissingColumns(db, 'decks')
    deleteMeta('last_synced_at', db)
  })
}

/**
 * How far an account was synchronised says nothing of the next one. Earlier versions didn't note whose marks they were,
 * and kept them when nobody was signed in: then the next account has to be told everything, and gets nothing of what
 * the last one has already sent.
 */
function assignSyncMarks(db: Database) {
  if (getMeta('last_synced_account', db) !== null) return
  const user = db.first<{ id: number | null }>(
    "SELECT json_extract(value, '$.id') AS id FROM meta WHERE key = 'cached_user' AND json_valid(value)",
  )
  if (user?.id) return setMeta('last_synced_account', String(user.id), db)
  const sentUntil = getMeta('last_local_sync_at', db)
  transaction(db, () => {
    deleteMeta('last_synced_at', db)
    if (sentUntil === null || getMeta('sync_others_until', db) !== null) return
    setMeta('sync_others_until', sentUntil, db)
    setMeta('srs_full_pushed', '1', db)
  })
}

/** Words are reviewed by their own schedule, which starts from what was practised so far. */
function migrateToV8(db: Database) {
  if (tableExists(db, 'word_srs')) return
  const events = sessionAnswers(db)
  const names = new Map<string, string>()
  if (tableExists(db, 'word_stats')) {
    const practised = new Set(events.map((event) => event.entryId))
    const stats = db.all<{
      entry_id: string
      simplified: string
      fc_seen: number
      fc_streak: number
      fc_last_seen: number | null
    }>('SELECT entry_id, simplified, fc_seen, fc_streak, fc_last_seen FROM word_stats')
    for (const { entry_id, simplified, fc_seen, fc_streak, fc_last_seen } of stats) {
      names.set(entry_id, simplified)
      if (fc_seen > 0 && isPast(fc_last_seen) && !practised.has(entry_id))
        events.push({ entryId: entry_id, atMs: fc_last_seen, correct: fc_streak > 0 })
    }
  }

  const states = seedFromEvents(events, localTzOffsetMin())
  transaction(db, () => {
    db.exec(createTableSql('word_srs'))
    for (const [id, state] of states)
      db.run(
        `INSERT OR IGNORE INTO word_srs (entry_id, simplified, stability, difficulty, reps, lapses,
          last_review_at, due_at, updated_at) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)`,
        [
          id,
          names.get(id) || id.split('-')[0] || id,
          state.stability,
          state.difficulty,
          state.reps,
          state.lapses,
          state.lastReviewAt,
          state.dueAt,
          state.lastReviewAt,
        ],
      )
  })
  devLog(`migrateToV8: seeded ${states.size} words from ${events.length} events`)
}

/** An answer without a time can't be scheduled from. Of clocks that were ahead, those of other time zones are fine. */
const isPast = (time: number | null): time is number =>
  time !== null && time > 0 && time < Date.now() + DAY_MS

/** The answers of every vocabulary round: a word practised and not missed was answered correctly. */
function sessionAnswers(db: Database): ReviewEvent[] {
  if (!tableExists(db, 'deck_sessions')) return []
  const sessions = db.all<{ atMs: number; practised: string | null; wrong: string | null }>(
    `SELECT finished_at AS atMs, practiced_entry_ids AS practised, wrong_entry_ids AS wrong
     FROM deck_sessions WHERE mode = 'vocabulary'`,
  )
  return sessions.flatMap(({ atMs, practised, wrong }) => {
    if (!isPast(atMs)) return []
    try {
      const missed = new Set(parseIds(wrong))
      const ids = new Set([...parseIds(practised), ...missed])
      return [...ids].map((entryId) => ({ entryId, atMs, correct: !missed.has(entryId) }))
    } catch (error) {
      devWarn('migrateToV8: unreadable session row skipped', error)
      return []
    }
  })
}

function parseIds(json: string | null): string[] {
  const ids = json ? JSON.parse(json) : []
  if (!Array.isArray(ids)) throw new Error(`not a list: ${json}`)
  return ids.filter((id) => typeof id === 'string')
}

/** Pinyin is searched without the hyphens of idioms. */
function migrateToV10(db: Database) {
  cleanPinyinKeys(db, 'migrate_v10_verified', {
    pinyin_plain: "replace(pinyin_plain, '-', ' ')",
    pinyin_nospace: "replace(pinyin_nospace, '-', '')",
  })
}

/** Looks through the whole dictionary, so once per dictionary version is enough: `stamp` notes for which. */
function cleanPinyinKeys(db: Database, stamp: string, clean: Record<string, string>) {
  if (!tableExists(db, 'dictionary')) return
  const version = getMeta('dict_version', db)
  if (!version || getMeta(stamp, db) === version) return
  const columns = Object.entries(clean)
  db.exec(`
    UPDATE dictionary SET ${columns.map(([column, cleaned]) => `${column} = ${cleaned}`).join(', ')}
    WHERE ${columns.map(([column, cleaned]) => `${column} <> ${cleaned}`).join(' OR ')}
  `)
  setMeta(stamp, version, db)
}
