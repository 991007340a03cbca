import { expect, test } from 'vitest'
import { DAY_MS } from '@/lib/local-day'
import { hashString } from '@/lib/random'
import { seededRand } from './daily-random'
import { selectDailyDeck, type DueCandidate } from './review-selection'

const today = Date.parse('2026-01-10T04:00Z')
const now = today + DAY_MS / 2

test('the random numbers of a day are the same on every device', () => {
  const rand = seededRand(0)
  expect(rand()).toBe(0.23606797284446657)
  // the state is 1013904223, times 1664525, plus 1013904223
  expect(rand()).toBe(Number((1013904223n * 1664525n + 1013904223n) % 2n ** 32n) / 2 ** 32)
  expect([hashString(''), hashString('abc')]).toEqual([2166136261, 440920331])
})

/** A word that was answered `interval` days before it fell due, `overdue` days ago. */
const due = (entryId: string, overdue: number, interval: number, lapses = 0): DueCandidate => ({
  entryId,
  dueAt: today - overdue * DAY_MS,
  lastReviewAt: today - (overdue + interval) * DAY_MS,
  stability: interval,
  lapses,
})
const select = (candidates: DueCandidate[], size: number, seed = 1) =>
  selectDailyDeck(candidates, size, now, 0, seededRand(seed))

const numbered = (count: number, word: (i: number) => DueCandidate) =>
  Array.from({ length: count }, (_, i) => word(i))

test('urgent words alternate with some of the backlog', () => {
  // the longer the interval, the less a day of delay matters
  const urgent = numbered(30, (i) => due(`urgent${i}`, 1, i + 1))
  const backlog = numbered(50, (i) => due(`old${i}`, 10 + i, 5))
  const round = select([...backlog, ...urgent], 10)
  expect(round.filter((_, i) => i % 2 === 0)).toEqual([0, 1, 2, 3, 4].map((i) => `urgent${i}`))
  expect(round.filter((id) => id.startsWith('old'))).toHaveLength(5)
  expect(select([...urgent, ...backlog.reverse()], 10)).toEqual(round)
  expect(select([...urgent, ...backlog], 10, 2)).not.toEqual(round)
})

test('missed words first, well-known ones last, and everything when little is due', () => {
  const known = { ...due('known', 8, 1, 1), stability: 100 }
  const words = [
    known,
    due('due', 0, 2),
    due('missed', 0, 1, 1),
    due('old', 8, 3, 1),
    due('forgotten', 7, 3, 1),
  ]
  expect(select(words, 10)).toEqual(['missed', 'old', 'forgotten', 'due', 'known'])
  expect(select([{ ...known, stability: NaN, lastReviewAt: now + DAY_MS }], 10)).toEqual(['known'])
  expect(select([], 10)).toEqual([])
})
