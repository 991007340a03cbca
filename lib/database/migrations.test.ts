import { beforeEach, expect, test } from 'vitest'
import { loadDatabaseEngine, openDatabase, type Database } from '@/platform/database'
import { testSource } from '@/tests/fixtures/dictionary'
import { prepareDatabase } from './init'
import { getMeta } from './meta'

let db: Database

beforeEach(async () => {
  await loadDatabaseEngine()
  db = openDatabase('test')
  db.exec('CREATE TABLE meta (key TEXT PRIMARY KEY, value TEXT NOT NULL)')
})

const upgrade = () => prepareDatabase(db, undefined, testSource())

test('a database that knew words by their characters keeps decks, words and their places', async () => {
  db.exec(`
    CREATE TABLE dictionary (id INTEGER PRIMARY KEY, simplified TEXT UNIQUE, definitions TEXT);
    CREATE VIRTUAL TABLE dictionary_fts USING fts5(simplified, definitions, content='dictionary', content_rowid='id');
    INSERT INTO dictionary VALUES (1, '旧', '["old"]');
    INSERT INTO meta VALUES ('dict_version', 'v3'), ('last_synced_at', '5');

    CREATE TABLE decks (id TEXT PRIMARY KEY, name TEXT NOT NULL, created_at INTEGER NOT NULL,
      updated_at INTEGER NOT NULL, best_score INTEGER, last_score INTEGER,
      sessions_played INTEGER NOT NULL DEFAULT 0, is_deleted INTEGER NOT NULL DEFAULT 0);
    CREATE TABLE deck_words (deck_id TEXT NOT NULL REFERENCES decks(id) ON DELETE CASCADE,
      simplified TEXT NOT NULL, position INTEGER NOT NULL, added_at INTEGER, PRIMARY KEY (deck_id, simplified));
    INSERT INTO decks VALUES ('d1', 'Animals', 10, 20, 90, 80, 3, 0);
    INSERT INTO deck_words VALUES ('d1', '猫', 1, 11), ('d1', '狗', 0, NULL);

    CREATE TABLE word_history (simplified TEXT PRIMARY KEY, viewed_at INTEGER NOT NULL);
    INSERT INTO word_history VALUES ('猫', 30);
    CREATE TABLE word_stats (simplified TEXT PRIMARY KEY, view_count INTEGER, fc_seen INTEGER, fc_correct INTEGER,
      fc_wrong INTEGER, fc_streak INTEGER, first_seen_at INTEGER, last_seen_at INTEGER, fc_last_seen INTEGER,
      updated_at INTEGER);
    CREATE INDEX idx_wordstats_updated ON word_stats(updated_at);
    INSERT INTO word_stats VALUES ('猫', 4, 2, 1, 1, 0, 1, 2, 3, 9), ('狗', 1, 0, 0, 0, 0, 1, 2, NULL, 9);
    CREATE TABLE settings (key TEXT PRIMARY KEY, value TEXT NOT NULL);
    INSERT INTO settings VALUES ('font_scale', '1.2');
    CREATE TABLE translate_history (id TEXT PRIMARY KEY, input TEXT);
  `)

  await upgrade()

  expect(db.all('SELECT * FROM decks')).toEqual([
    expect.objectContaining({ id: 'd1', name: 'Animals', best_score: 90, kind: 'user', read_only: 0 }),
  ])
  const word = { deck_id: 'd1', updated_at: 0, is_deleted: 0 }
  expect(db.all('SELECT * FROM deck_words ORDER BY position')).toEqual([
    { ...word, entry_id: '狗', simplified: '狗', position: 0, added_at: 0 },
    { ...word, entry_id: '猫', simplified: '猫', position: 1, added_at: 11 },
  ])
  expect(db.all('SELECT * FROM word_history')).toEqual([{ entry_id: '猫', simplified: '猫', viewed_at: 30 }])
  expect(db.first("SELECT * FROM word_stats WHERE entry_id = '猫'")).toMatchObject({
    view_count: 4,
    stroke_seen: 0,
    updated_at: 9,
  })
  expect(db.all('SELECT entry_id, lapses FROM word_srs')).toEqual([{ entry_id: '猫', lapses: 1 }])
  expect(db.first('SELECT * FROM settings')).toEqual({ key: 'font_scale', value: '1.2', updated_at: 0 })
  expect(db.first("SELECT 1 FROM dictionary WHERE simplified = '旧'")).toBeNull()
  expect(getMeta('dict_version', db)).toBe('test-1')
  expect(getMeta('last_synced_at', db)).toBeNull()

  const tables = () => db.all("SELECT name, sql FROM sqlite_master WHERE type = 'table' ORDER BY name")
  const upgraded = tables()
  await upgrade()
  expect(tables()).toEqual(upgraded)
})

test('a table gets the columns that it lacks, also those that every row must fill', async () => {
  db.exec("CREATE TABLE scans (id TEXT PRIMARY KEY); INSERT INTO scans VALUES ('s1')")
  await upgrade()
  expect(db.first('SELECT * FROM scans')).toMatchObject({
    id: 's1',
    image_path: '',
    width: 0,
    show_ai: 1,
    ai: null,
  })
})

test('the review schedule starts from every answer that practice has recorded, in order', async () => {
  db.exec(`
    CREATE TABLE deck_sessions (id TEXT PRIMARY KEY, deck_id TEXT, source_type TEXT, source_label TEXT, mode TEXT,
      started_at INTEGER, finished_at INTEGER, total_cards INTEGER, correct_count INTEGER, retry_count INTEGER,
      wrong_words TEXT, wrong_entry_ids TEXT, practiced_entry_ids TEXT, updated_at INTEGER NOT NULL DEFAULT 0);
    INSERT INTO deck_sessions (id, mode, finished_at, practiced_entry_ids, wrong_entry_ids) VALUES
      ('later', 'vocabulary', 900000000, '["长-zhǎng", "水"]', '["长-zhǎng"]'),
      ('first', 'vocabulary', 100000000, '["长-zhǎng"]', NULL),
      ('unreadable', 'vocabulary', 100000000, '["火"', NULL),
      ('without a time', 'vocabulary', 'yesterday', '["水"]', '["水"]'),
      ('strokes', 'strokes', 100000000, '["火"]', NULL);
  `)

  await upgrade()

  expect(
    db.all('SELECT entry_id, simplified, reps, lapses, last_review_at, updated_at, retired_at FROM word_srs'),
  ).toEqual([
    {
      entry_id: '长-zhǎng',
      simplified: '长',
      reps: 2,
      lapses: 1,
      last_review_at: 900000000,
      updated_at: 900000000,
      retired_at: null,
    },
    expect.objectContaining({ entry_id: '水', reps: 1, lapses: 0 }),
  ])
})

test.each([
  { user: '{"id":7,"email":"ann@example.org"}', account: '7', cursor: '2026-01-01T00:00:00Z', others: null },
  { user: null, account: null, cursor: null, others: '500' },
])(
  'what was synchronised belongs to whoever is signed in: $user',
  async ({ user, account, cursor, others }) => {
    db.exec(
      "INSERT INTO meta VALUES ('last_synced_at', '2026-01-01T00:00:00Z'), ('last_local_sync_at', '500')",
    )
    if (user) db.run("INSERT INTO meta VALUES ('cached_user', ?)", [user])
    await upgrade()
    expect(
      ['last_synced_account', 'last_synced_at', 'sync_others_until', 'last_local_sync_at'].map((key) =>
        getMeta(key, db),
      ),
    ).toEqual([account, cursor, others, '500'])
  },
)

test('search keys of unchanged entries lose their apostrophes and hyphens', async () => {
  await upgrade()
  db.exec(`
    UPDATE dictionary SET pinyin_plain = 'xi''an', pinyin_nospace = 'xi’an' WHERE entry_id = '西安';
    UPDATE dictionary SET pinyin_plain = 'hua-she', pinyin_nospace = 'hua-she' WHERE entry_id = '画蛇添足';
    DELETE FROM meta WHERE key LIKE 'migrate%';
  `)
  await upgrade()
  const keys = (id: string) =>
    Object.values(db.first('SELECT pinyin_plain, pinyin_nospace FROM dictionary WHERE entry_id = ?', [id])!)
  expect(keys('西安')).toEqual(['xian', 'xian'])
  expect(keys('画蛇添足')).toEqual(['hua she', 'huashe'])
})

test('an installed dictionary gets the columns that a later version of the app adds, with their contents', async () => {
  await upgrade()
  const drawn = () => db.all('SELECT entry_id FROM dictionary WHERE no_svg = 1')
  const before = drawn()
  expect(before).not.toEqual([])
  db.exec('ALTER TABLE dictionary DROP COLUMN no_svg')
  await upgrade()
  expect(drawn()).toEqual(before)
})
