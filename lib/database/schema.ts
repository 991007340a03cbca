import { devLog, devWarn } from '@/lib/dev-log'
import type { Database } from './connection'
import { transaction } from './transaction'

/** Only told in reports of faults: what an older database lacks, `migrate` sees from its tables. */
export const SCHEMA_VERSION = 10

/**
 * Every table with its columns, in the order of creation. Times are milliseconds since 1970, flags 0 or 1
 * (in `dictionary`: 1 or NULL), lists and records JSON text. Other tables name a dictionary entry by its
 * `entry_id`; the number `id` changes when the dictionary is rebuilt. Rows that are synchronised carry
 * `updated_at`, and are marked as deleted instead of removed.
 */
const TABLES = {
  meta: {
    key: 'TEXT PRIMARY KEY',
    value: 'TEXT NOT NULL',
  },
  dictionary: {
    id: 'INTEGER PRIMARY KEY AUTOINCREMENT',
    entry_id: 'TEXT NOT NULL',
    simplified: 'TEXT NOT NULL',
    traditional: "TEXT NOT NULL DEFAULT ''",
    pinyin: "TEXT NOT NULL DEFAULT ''",
    pinyin_plain: "TEXT NOT NULL DEFAULT ''",
    pinyin_nospace: "TEXT NOT NULL DEFAULT ''",
    hsk: 'INTEGER',
    category: 'TEXT',
    type: 'TEXT',
    definitions: "TEXT NOT NULL DEFAULT '[]'",
    measure_word: 'TEXT',
    breakdown: 'TEXT',
    examples: 'TEXT',
    tips: 'TEXT',
    pop_culture: 'TEXT',
    frequency: 'INTEGER',
    vulgar: 'INTEGER',
    stroke_count: 'INTEGER',
    radical: 'TEXT',
    radical_form: 'TEXT',
    radical_source: 'TEXT',
    components: 'TEXT',
    kangxi_number: 'INTEGER',
    kangxi: 'TEXT',
    parent: 'TEXT',
    position: 'TEXT',
    no_svg: 'INTEGER',
    content_hash: "TEXT NOT NULL DEFAULT ''",
  },
  decks: {
    id: 'TEXT PRIMARY KEY',
    name: 'TEXT NOT NULL',
    created_at: 'INTEGER NOT NULL',
    updated_at: 'INTEGER NOT NULL',
    best_score: 'INTEGER',
    last_score: 'INTEGER',
    sessions_played: 'INTEGER NOT NULL DEFAULT 0',
    is_deleted: 'INTEGER NOT NULL DEFAULT 0',
    kind: "TEXT NOT NULL DEFAULT 'user'",
    read_only: 'INTEGER NOT NULL DEFAULT 0',
    published_deck_id: 'INTEGER',
  },
  deck_manifests: {
    deck_id: 'TEXT PRIMARY KEY',
    published_deck_id: 'INTEGER NOT NULL',
    version: 'INTEGER NOT NULL',
    title: 'TEXT',
    yt_video_id: 'TEXT',
    cards_json: 'TEXT NOT NULL',
    fetched_at: 'INTEGER NOT NULL',
  },
  deck_words: {
    deck_id: 'TEXT NOT NULL REFERENCES decks(id) ON DELETE CASCADE',
    entry_id: 'TEXT NOT NULL',
    simplified: 'TEXT NOT NULL',
    position: 'INTEGER NOT NULL',
    added_at: 'INTEGER NOT NULL DEFAULT 0',
    updated_at: 'INTEGER NOT NULL DEFAULT 0',
    is_deleted: 'INTEGER NOT NULL DEFAULT 0',
    'PRIMARY KEY': '(deck_id, entry_id)',
  },
  word_history: {
    entry_id: 'TEXT PRIMARY KEY',
    simplified: 'TEXT NOT NULL',
    viewed_at: 'INTEGER NOT NULL',
  },
  word_stats: {
    entry_id: 'TEXT PRIMARY KEY',
    simplified: 'TEXT NOT NULL',
    view_count: 'INTEGER NOT NULL DEFAULT 0',
    fc_seen: 'INTEGER NOT NULL DEFAULT 0',
    fc_correct: 'INTEGER NOT NULL DEFAULT 0',
    fc_wrong: 'INTEGER NOT NULL DEFAULT 0',
    fc_streak: 'INTEGER NOT NULL DEFAULT 0',
    first_seen_at: 'INTEGER',
    last_seen_at: 'INTEGER',
    fc_last_seen: 'INTEGER',
    stroke_seen: 'INTEGER NOT NULL DEFAULT 0',
    stroke_correct: 'INTEGER NOT NULL DEFAULT 0',
    stroke_wrong: 'INTEGER NOT NULL DEFAULT 0',
    stroke_streak: 'INTEGER NOT NULL DEFAULT 0',
    stroke_last_seen: 'INTEGER',
    updated_at: 'INTEGER NOT NULL DEFAULT 0',
  },
  deck_sessions: {
    id: 'TEXT PRIMARY KEY',
    deck_id: 'TEXT',
    source_type: 'TEXT NOT NULL',
    source_label: 'TEXT NOT NULL',
    mode: 'TEXT NOT NULL',
    started_at: 'INTEGER NOT NULL',
    finished_at: 'INTEGER NOT NULL',
    total_cards: 'INTEGER NOT NULL',
    correct_count: 'INTEGER NOT NULL',
    retry_count: 'INTEGER NOT NULL',
    wrong_words: 'TEXT',
    wrong_entry_ids: 'TEXT',
    practiced_entry_ids: 'TEXT',
    elapsed_ms: 'INTEGER',
    updated_at: 'INTEGER NOT NULL DEFAULT 0',
  },
  active_flashcard_sessions: {
    source_key: 'TEXT PRIMARY KEY',
    title: 'TEXT NOT NULL',
    state: 'TEXT NOT NULL',
    initial_count: 'INTEGER NOT NULL',
    progress_done: 'INTEGER NOT NULL',
    updated_at: 'INTEGER NOT NULL',
  },
  word_srs: {
    entry_id: 'TEXT PRIMARY KEY',
    simplified: 'TEXT NOT NULL',
    stability: 'REAL NOT NULL',
    difficulty: 'REAL NOT NULL',
    reps: 'INTEGER NOT NULL DEFAULT 0',
    lapses: 'INTEGER NOT NULL DEFAULT 0',
    last_review_at: 'INTEGER NOT NULL',
    due_at: 'INTEGER NOT NULL',
    retired_at: 'INTEGER',
    updated_at: 'INTEGER NOT NULL DEFAULT 0',
  },
  // Earlier versions of the app still write these two on shared accounts; this one only empties them.
  review_days: {
    day: 'TEXT PRIMARY KEY',
    entry_ids: 'TEXT NOT NULL',
    created_at: 'INTEGER NOT NULL',
    rev: 'INTEGER NOT NULL DEFAULT 0',
  },
  learn_days: {
    day: 'TEXT NOT NULL',
    list_id: 'TEXT NOT NULL',
    entry_ids: 'TEXT NOT NULL',
    created_at: 'INTEGER NOT NULL',
    rev: 'INTEGER NOT NULL DEFAULT 0',
    'PRIMARY KEY': '(day, list_id)',
  },
  translate_history: {
    id: 'TEXT PRIMARY KEY',
    input: 'TEXT NOT NULL',
    input_lower: 'TEXT NOT NULL',
    status: 'TEXT NOT NULL',
    result: 'TEXT',
    error: 'TEXT',
    created_at: 'INTEGER NOT NULL',
    finished_at: 'INTEGER',
    updated_at: 'INTEGER NOT NULL',
    deleted: 'INTEGER NOT NULL DEFAULT 0',
    prompt_version: 'INTEGER NOT NULL DEFAULT 1',
    preview: 'TEXT',
    search_text: 'TEXT',
  },
  scans: {
    id: 'TEXT PRIMARY KEY',
    created_at: 'INTEGER NOT NULL',
    rotation: 'INTEGER NOT NULL DEFAULT 0',
    image_path: 'TEXT NOT NULL',
    thumb_path: 'TEXT NOT NULL',
    width: 'INTEGER NOT NULL',
    height: 'INTEGER NOT NULL',
    ocr_state: 'TEXT NOT NULL',
    ocr: 'TEXT',
    ai_state: 'TEXT NOT NULL',
    ai: 'TEXT',
    ai_error: 'TEXT',
    show_ai: 'INTEGER NOT NULL DEFAULT 1',
    title: "TEXT NOT NULL DEFAULT ''",
    search_text: "TEXT NOT NULL DEFAULT ''",
    preview: 'TEXT',
    menu: 'TEXT',
    menu_with: 'TEXT',
    run_id: 'TEXT',
  },
  scan_translations: {
    history_id: 'TEXT PRIMARY KEY',
    scan_id: 'TEXT NOT NULL',
  },
  camera_pictures: {
    id: 'TEXT PRIMARY KEY',
    image_name: 'TEXT NOT NULL',
    thumb_name: 'TEXT NOT NULL',
    width: 'INTEGER NOT NULL',
    height: 'INTEGER NOT NULL',
    lines: 'TEXT NOT NULL',
    created_at: 'INTEGER NOT NULL',
    opened_at: 'INTEGER NOT NULL',
  },
  settings: {
    key: 'TEXT PRIMARY KEY',
    value: 'TEXT NOT NULL',
    updated_at: 'INTEGER NOT NULL DEFAULT 0',
  },
} as const

export type TableName = keyof typeof TABLES
export const tableNames = Object.keys(TABLES) as TableName[]

/** A row as the database gives it. */
export type Row<Table extends TableName> = {
  -readonly [Column in Exclude<keyof (typeof TABLES)[Table], 'PRIMARY KEY'>]: ValueOf<
    (typeof TABLES)[Table][Column]
  >
}
type ValueOf<Definition> =
  | (Definition extends `TEXT${string}` ? string : number)
  | (Definition extends `${string}${'NOT NULL' | 'PRIMARY KEY'}${string}` ? never : null)

export const createTableSql = (name: TableName) =>
  `CREATE TABLE IF NOT EXISTS ${name} (${Object.entries(TABLES[name])
    .map((definition) => definition.join(' '))
    .join(', ')});`

/** The columns of a table as they are defined above, by name. */
export const columnDefinitions = (name: TableName) =>
  new Map(Object.entries(TABLES[name]).filter(([column]) => column !== 'PRIMARY KEY'))

const createIndexSql = (definition: string) => `CREATE INDEX IF NOT EXISTS ${definition};`

/** A rebuild of the dictionary drops these and makes them again, in this order. */
export const DICTIONARY_INDEXES = [
  { name: 'idx_dict_entry_id', on: 'entry_id', unique: true },
  { name: 'idx_dict_simplified', on: 'simplified' },
  { name: 'idx_dict_traditional', on: 'traditional' },
  { name: 'idx_dict_hsk', on: 'hsk', where: 'hsk' },
  { name: 'idx_dict_category', on: 'category', where: 'category' },
  { name: 'idx_dict_type', on: 'type', where: 'type' },
  { name: 'idx_dict_pinyin_plain', on: 'pinyin_plain' },
  { name: 'idx_dict_pinyin_nospace', on: 'pinyin_nospace' },
  { name: 'idx_dict_frequency', on: 'frequency', where: 'frequency' },
  { name: 'idx_dict_simplified_freq', on: 'simplified, frequency' },
  { name: 'idx_dict_radical', on: 'radical', where: 'radical' },
  { name: 'idx_dict_type_freq', on: 'type, frequency, id', where: 'type' },
  { name: 'idx_dict_hsk_pinyin', on: 'hsk, pinyin_plain, id', where: 'hsk' },
  { name: 'idx_dict_radical_freq', on: 'radical, frequency, id', where: 'radical' },
  { name: 'idx_dict_kangxi_number', on: 'kangxi_number', where: 'kangxi_number' },
].map(({ name, on, unique, where }) => ({
  name,
  sql:
    `CREATE ${unique ? 'UNIQUE ' : ''}INDEX IF NOT EXISTS ${name} ON dictionary(${on})` +
    (where ? ` WHERE ${where} IS NOT NULL;` : ';'),
}))

const INDEXES = [
  'idx_deckwords_simplified ON deck_words(simplified)',
  'idx_history_viewed ON word_history(viewed_at DESC)',
  'idx_wordstats_updated ON word_stats(updated_at)',
  'idx_sessions_deck ON deck_sessions(deck_id)',
  'idx_sessions_finished ON deck_sessions(finished_at DESC)',
  'idx_sessions_updated ON deck_sessions(updated_at)',
  'idx_wordsrs_due ON word_srs(due_at)',
  'idx_wordsrs_updated ON word_srs(updated_at)',
  'idx_thistory_created_at ON translate_history(created_at DESC)',
  'idx_thistory_input_lower ON translate_history(input_lower)',
  'idx_thistory_status ON translate_history(status)',
  'idx_thistory_updated_at ON translate_history(updated_at)',
  'idx_scans_created_at ON scans(created_at DESC)',
]

export const CAMERA_PICTURES_DDL =
  createTableSql('camera_pictures') +
  createIndexSql('idx_camera_pictures_opened ON camera_pictures(opened_at DESC)')

const FULL_TEXT_TABLE = `
  CREATE VIRTUAL TABLE dictionary_fts USING fts5(
    simplified, definitions,
    content='dictionary', content_rowid='id', tokenize='unicode61', prefix='2 3'
  );
`

const REMOVE_OLD_TEXT = `
  INSERT INTO dictionary_fts(dictionary_fts, rowid, simplified, definitions)
  VALUES ('delete', old.id, old.simplified, old.definitions);`
const ADD_NEW_TEXT = `
  INSERT INTO dictionary_fts(rowid, simplified, definitions)
  VALUES (new.id, new.simplified, new.definitions);`

const FULL_TEXT_TRIGGERS = {
  dict_fts_insert: `AFTER INSERT ON dictionary BEGIN ${ADD_NEW_TEXT} END`,
  dict_fts_delete: `AFTER DELETE ON dictionary BEGIN ${REMOVE_OLD_TEXT} END`,
  dict_fts_update: `AFTER UPDATE ON dictionary BEGIN ${REMOVE_OLD_TEXT} ${ADD_NEW_TEXT} END`,
}

/** Makes whatever the database lacks. Runs at every start and never removes data. */
export function createSchema(db: Database): void {
  db.exec(
    [
      'PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;',
      ...tableNames.map(createTableSql),
      ...DICTIONARY_INDEXES.map((index) => index.sql),
      ...INDEXES.map(createIndexSql),
      CAMERA_PICTURES_DDL,
    ].join('\n'),
  )
  createFullTextTable(db)
  createFullTextTriggers(db)
}

export function tableExists(db: Database, name: string): boolean {
  return db.first("SELECT 1 FROM sqlite_master WHERE type = 'table' AND name = ?", [name]) !== null
}

/** Also replaces the table of earlier versions, which had no prefix indexes. */
function createFullTextTable(db: Database) {
  const existing = db.first<{ sql: string }>("SELECT sql FROM sqlite_master WHERE name = 'dictionary_fts'")
  if (existing?.sql.includes('prefix=')) return
  const start = Date.now()
  try {
    transaction(db, () => {
      db.exec('DROP TABLE IF EXISTS dictionary_fts')
      db.exec(FULL_TEXT_TABLE)
      rebuildFullText(db)
    })
    if (existing) devLog(`dictionary_fts prefix rebuild: ${Date.now() - start}ms`)
  } catch (error) {
    devWarn('dictionary_fts create failed (FTS5 unavailable?)', error)
  }
}

/** Without the full-text table there are no triggers either: they would fail every write to the dictionary. */
export function createFullTextTriggers(db: Database): void {
  if (!tableExists(db, 'dictionary_fts')) return
  for (const [name, body] of Object.entries(FULL_TEXT_TRIGGERS))
    db.exec(`CREATE TRIGGER IF NOT EXISTS ${name} ${body}`)
}

export function dropFullTextTriggers(db: Database): void {
  for (const name in FULL_TEXT_TRIGGERS) db.exec(`DROP TRIGGER IF EXISTS ${name}`)
}

export function rebuildFullText(db: Database): void {
  if (tableExists(db, 'dictionary_fts'))
    db.exec("INSERT INTO dictionary_fts(dictionary_fts) VALUES ('rebuild')")
}
