import { beforeAll, expect, test, vi } from 'vitest'
import { loadDatabaseEngine, openDatabase } from '@/platform/database'
import { migrateFromLegacyStore } from './legacy-import'
import { createSchema } from './schema'

beforeAll(loadDatabaseEngine)

function setUp(values: Record<string, string>) {
  const db = openDatabase('test')
  createSchema(db)
  const store = {
    get: async (key: string) => values[key] ?? null,
    remove: async (keys: string[]) => keys.forEach((key) => delete values[key]),
  }
  return { db, values, move: () => migrateFromLegacyStore(db, store) }
}

test('moves decks, history and text size into the database', async () => {
  vi.useFakeTimers({ now: 1_000_000 })
  const { db, values, move } = setUp({
    flashcard_decks: JSON.stringify([
      { id: 'd1', name: 'Pets', createdAt: 5, updatedAt: 0, bestScore: 80, words: ['狗', '猫'] },
    ]),
    word_history: '["水","火","木"]',
    font_scale: '1.2',
    translate_cache: '{}',
  })

  expect(await move()).toBe(true)
  vi.useRealTimers()

  expect(values).toEqual({})
  expect(db.first('SELECT * FROM decks')).toMatchObject({
    name: 'Pets',
    updated_at: 5,
    best_score: 80,
    last_score: null,
  })
  expect(db.all('SELECT entry_id, position FROM deck_words ORDER BY position')).toEqual([
    { entry_id: '狗', position: 0 },
    { entry_id: '猫', position: 1 },
  ])
  expect(db.all('SELECT entry_id, viewed_at FROM word_history ORDER BY viewed_at DESC')).toEqual([
    { entry_id: '水', viewed_at: 1_000_000 },
    { entry_id: '火', viewed_at: 999_000 },
    { entry_id: '木', viewed_at: 998_000 },
  ])
  expect(db.first('SELECT * FROM settings')).toEqual({ key: 'font_scale', value: '1.2', updated_at: 0 })
})

test('every deck comes in that is one, whatever else the list holds', async () => {
  const decks = [
    { id: 'd1', name: 'Pets', createdAt: 5, words: ['狗', null, '猫'] },
    { id: 'd2', createdAt: 'yesterday', bestScore: {}, words: '水' },
    { name: 'no id' },
    null,
  ]
  const { db, values, move } = setUp({ flashcard_decks: JSON.stringify(decks), word_history: '["水",null]' })
  expect(await move()).toBe(true)
  expect(values).toEqual({})
  expect(db.all('SELECT id, name, best_score FROM decks')).toEqual([
    { id: 'd1', name: 'Pets', best_score: null },
    { id: 'd2', name: '', best_score: null },
  ])
  expect(db.all('SELECT entry_id FROM deck_words')).toHaveLength(2)
  expect(db.all('SELECT entry_id FROM word_history')).toHaveLength(1)
})

test('old translations go unread: they may be too large for it', async () => {
  const { db, values } = setUp({ translate_cache: '{}', translate_history: '[]' })
  const store = {
    get: async (key: string) => (key.startsWith('translate') ? Promise.reject(new Error('too big')) : null),
    remove: async (keys: string[]) => keys.forEach((key) => delete values[key]),
  }
  expect(await migrateFromLegacyStore(db, store)).toBe(true)
  expect(values).toEqual({})
})

test('what cannot be imported stays in the store for the next start', async () => {
  const deck = '{"id":"d1","name":"Pets","createdAt":5,"words":["狗"]}'
  const { db, values, move } = setUp({ flashcard_decks: `[${deck},{"name":"no id"`, word_history: '["水"]' })

  expect(await move()).toBe(false)
  expect(db.all('SELECT * FROM decks')).toEqual([])
  expect(db.all('SELECT * FROM word_history')).toHaveLength(1)

  values.flashcard_decks = `[${deck}]`
  expect(await move()).toBe(true)
  expect(db.all('SELECT * FROM deck_words')).toHaveLength(1)
})
