import { beforeAll, expect, test, vi } from 'vitest'
import { getDb } from '@/lib/database/connection'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { computeUserStats, streaks } from './user-stats'

beforeAll(openTestDatabase)

test.each([
  ['nothing yet', [], 0, 0],
  ['three days that ended yesterday', [7, 8, 9], 3, 3],
  ['today after a gap', [5, 6, 7, 10, 10], 1, 3],
  ['two days long ago', [1, 3], 0, 1],
])('%s', (_, days, currentStreak, longestStreak) => {
  expect(streaks(days, 10)).toMatchObject({ currentStreak, longestStreak })
})

test('a night between two days counts as none, also when the clocks change', () => {
  vi.stubEnv('TZ', 'Europe/Berlin')
  // the clocks went back on 25 October 2026, and that day had 25 hours
  vi.useFakeTimers({ now: new Date('2026-10-26T00:15') })
  const view = getDb().run.bind(getDb(), 'INSERT INTO word_history VALUES (?, ?, ?)')
  view(['猫', '猫', Date.parse('2026-10-24T23:30')])
  view(['狗', '狗', Date.parse('2026-10-25T00:30')])
  expect(computeUserStats()).toMatchObject({
    daysActive: 2,
    currentStreak: 2,
    memberSince: Date.parse('2026-10-24T23:30'),
    dictionary: { uniqueWords: 2 },
  })
  vi.useRealTimers()
})

test('what was deleted, failed or never fetched is left out', () => {
  getDb().exec(`
    INSERT INTO decks (id, name, created_at, updated_at, is_deleted, read_only) VALUES
      ('own', '', 1000, 0, 0, 0), ('gone', '', 1, 0, 1, 0), ('read', '', 1000, 0, 0, 1), ('new', '', 1000, 0, 0, 1);
    INSERT INTO deck_words (deck_id, entry_id, simplified, position, is_deleted) VALUES
      ('own', '猫', '猫', 0, 0), ('own', '狗', '狗', 1, 1), ('gone', '猫', '猫', 0, 0);
    INSERT INTO deck_manifests (deck_id, published_deck_id, version, cards_json, fetched_at)
      VALUES ('read', 1, 1, '[{"entryId":"猫"},{"entryId":"狗"},{}]', 0);
    INSERT INTO deck_sessions (id, source_type, source_label, mode, started_at, finished_at, total_cards,
      correct_count, retry_count) VALUES ('a', '', '', '', 1000, 0, 10, 0, 0), ('b', '', '', '', 1000, 0, 5, 0, 0);
    INSERT INTO translate_history (id, input, input_lower, status, created_at, updated_at, deleted) VALUES
      ('a', '', '', 'completed', 1000, 0, 0), ('b', '', '', 'failed', 1000, 0, 0), ('c', '', '', 'completed', 1, 0, 1);
    INSERT INTO word_stats (entry_id, simplified, stroke_seen) VALUES ('猫', '猫', 3), ('狗', '狗', 0);
  `)
  expect(computeUserStats()).toMatchObject({
    memberSince: 1000,
    flashcards: { decks: 3, cards: 3, sessions: 2, cardsPracticed: 15 },
    translations: { total: 1 },
    strokes: { charactersPracticed: 1, totalPractices: 3 },
  })
})
