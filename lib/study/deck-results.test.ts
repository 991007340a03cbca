import { beforeAll, expect, test } from 'vitest'
import { getDb } from '@/lib/database/connection'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { deckResults, readDeckRounds, resetDeckResults } from './deck-results'
import { createDeck, getDecksSnapshot, recordScore } from './decks'

beforeAll(() => openTestDatabase())

test('results are those of all finished rounds, until they are reset', async () => {
  const { id } = await createDeck('Verbs')
  await recordScore(id, 67)
  const play = (finishedAt: number, total: number, correct: number) =>
    getDb().run(
      `INSERT INTO deck_sessions (id, deck_id, source_type, source_label, mode, started_at, finished_at,
         total_cards, correct_count, retry_count) VALUES (?, ?, 'deck', 'Verbs', 'vocabulary', 0, ?, ?, ?, 0)`,
      [String(finishedAt), id, finishedAt, total, correct],
    )
  play(2000, 3, 2)
  play(3000, 0, 0)
  play(1000, 3, 1)
  expect(deckResults(readDeckRounds(id))).toEqual({
    rounds: 2,
    lastPracticed: 2000,
    lastScore: 67,
    bestScore: 67,
    averageScore: 50,
    recent: [
      { finishedAt: 2000, score: 67 },
      { finishedAt: 1000, score: 33 },
    ],
  })
  play(4000, 2, 5)
  expect(deckResults(readDeckRounds(id)).lastScore).toBe(100)

  resetDeckResults(id)
  expect(deckResults(readDeckRounds(id))).toEqual({ rounds: 0, recent: [] })
  expect(getDecksSnapshot()[0]).toMatchObject({
    bestScore: undefined,
    lastScore: undefined,
    sessionsPlayed: 0,
  })
})
