import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { on } from '@/lib/events'
import * as decks from './decks'

const changed = vi.fn()

beforeAll(async () => {
  await openTestDatabase()
  on('decks-changed', changed)
})
beforeEach(() => {
  vi.useFakeTimers({ now: 1000 })
  getDb().exec('DELETE FROM decks; DELETE FROM deck_words; DELETE FROM deck_sessions')
  decks.invalidateDecks()
})

const wordsOf = (id: string) => decks.getDecksSnapshot().find((deck) => deck.id === id)?.words
const rowOf = (entryId: string) => getDb().first('SELECT * FROM deck_words WHERE entry_id = ?', [entryId])

test('a word that comes back stands at the end, with new stamps', async () => {
  const { id } = await decks.createDeck('Pets')
  await decks.addWordsToDeck(id, ['猫', '狗', '猫', '长-zhǎng'])
  await decks.removeWordFromDeck(id, '猫')
  expect(wordsOf(id)).toEqual(['狗', '长-zhǎng'])
  expect(rowOf('猫')).toMatchObject({ is_deleted: 1, added_at: 1001 })

  vi.setSystemTime(2000)
  await decks.addWordsToDeck(id, ['狗', '猫'])
  expect(wordsOf(id)).toEqual(['狗', '长-zhǎng', '猫'])
  expect(rowOf('猫')).toMatchObject({ position: 3, is_deleted: 0, added_at: 2000, updated_at: 2000 })
  expect(rowOf('长-zhǎng')).toMatchObject({ simplified: '长', updated_at: 1001 })

  changed.mockClear()
  await decks.addWordToDeck(id, '狗')
  expect(changed).not.toHaveBeenCalled()
  await decks.reorderDeckWords(id, ['猫', '长-zhǎng', '狗'])
  expect(wordsOf(id)).toEqual(['猫', '长-zhǎng', '狗'])
  expect(changed).toHaveBeenCalledTimes(1)
})

test('the deck used last comes first, and deleted ones are gone', async () => {
  const old = await decks.createDeck('Old')
  vi.setSystemTime(2000)
  const unused = await decks.createDeck('Unused')
  const deleted = await decks.createDeck('Deleted')
  await decks.deleteDeck(deleted.id)
  await decks.recordScore(old.id, 85)
  await decks.recordScore(old.id, 70)
  getDb().run(
    `INSERT INTO deck_sessions (id, deck_id, source_type, source_label, mode, started_at, finished_at,
       total_cards, correct_count, retry_count) VALUES ('s', ?, 'deck', 'Old', 'vocabulary', 0, 3000, 1, 1, 0)`,
    [old.id],
  )
  decks.invalidateDecks()
  expect(decks.getDecksSnapshot().map(({ id }) => id)).toEqual([old.id, unused.id])
  expect(decks.getDecksSnapshot()[0]).toMatchObject({ bestScore: 85, lastScore: 70, sessionsPlayed: 2 })
})

test('the words of a published deck are its fetched cards and stay as they are', async () => {
  getDb().exec(
    `INSERT INTO decks (id, name, created_at, updated_at, kind, read_only) VALUES ('p', 'News', 1, 1, 'published', 1);
     INSERT INTO deck_manifests VALUES ('p', 7, 1, NULL, NULL, '[{"entryId":"水"},{"entryId":""},{"entryId":"火"}]', 1)`,
  )
  changed.mockClear()
  await decks.addWordToDeck('p', '猫')
  await decks.removeWordFromDeck('p', '水')
  await decks.reorderDeckWords('p', ['火', '水'])
  expect(changed).not.toHaveBeenCalled()
  expect(rowOf('猫')).toBeNull()
  expect(wordsOf('p')).toEqual(['水', '火'])
})
