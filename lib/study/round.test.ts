import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase, testEntries } from '@/tests/fixtures/dictionary'
import { accuracyOf, afterAnswer, newRound, resumedRound, roundResult } from './round'

const words = testEntries.flatMap(({ id, simplified }) => (id ? [] : simplified))

beforeAll(openTestDatabase)

const early = () => 0
const late = () => 0.9

test.each([
  ['spaced', 21, early, 5],
  ['spaced', 21, late, 6],
  ['spaced', 61, late, 11],
  ['spaced', 8, early, 3],
  ['spaced', 3, late, 2],
  ['soon', 21, late, 4],
  ['endround', 21, early, 20],
] as const)('a missed card comes back: %s, %i cards', (mode, count, random, others) => {
  const round = newRound(words.slice(0, count), 'inorder')
  const next = afterAnswer(round, false, mode, random)
  expect(next.pile.indexOf(round.pile[0]!)).toBe(others)
  expect([next.pile.length, next.doneCount, next.retries]).toEqual([count, 0, 1])
})

test('a round counts first misses, and shows its last card until it is known', () => {
  const [a, b] = words as [string, string]
  let round = newRound([a, b], 'inorder')
  for (const correct of [true, false, false, true]) round = afterAnswer(round, correct, 'spaced')
  const result = roundResult(round)
  expect(round.pile).toEqual([])
  expect(result).toMatchObject({ total: 2, retries: 2, wrongWords: [b], practicedWords: [a, b] })
  expect(accuracyOf(result)).toBe(50)

  const once = afterAnswer(newRound([a], 'inorder'), false, 'onepass')
  expect(once).toMatchObject({ pile: [], doneCount: 1, retries: 0, wrongWords: [a] })
})

test('words that the dictionary has lost leave a paused round without a trace', () => {
  const [a, b, c] = words as [string, string, string]
  const round = afterAnswer(newRound([a, b, c], 'inorder'), true, 'spaced')
  const paused = {
    ...round,
    pile: ['gone', b, c],
    wrongWords: ['gone'],
    wordResults: [...round.wordResults, { simplified: 'gone', correct: false }],
    totalCards: 4,
    revealed: true,
  }
  expect(resumedRound(paused)).toEqual({ ...round, pile: [b, c], totalCards: 3 })
  expect(resumedRound({ ...paused, pile: ['gone'] })).toBeNull()
})
