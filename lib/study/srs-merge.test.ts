import { beforeAll, beforeEach, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { applySrsRow, collectSrsRowsSince, reconcileSrsFromStats, type SrsRow } from './srs-merge'
import { getSrsState, recordSrsReview, setWordRetired } from './word-srs'

const NOON = new Date('2026-03-10T12:00').getTime()

beforeAll(openTestDatabase)
beforeEach(() => {
  getDb().exec('DELETE FROM word_srs; DELETE FROM word_stats')
  recordSrsReview('猫', '猫', true, NOON)
})

test('the newer state of a word wins as a whole', () => {
  const [ours] = collectSrsRowsSince(NOON - 1) as [SrsRow]
  expect(collectSrsRowsSince(NOON)).toEqual([])
  expect(applySrsRow(ours)).toBe(false)

  setWordRetired('猫', true, NOON + 1000)
  const { retiredAt, ...fromOldApp } = { ...ours, difficulty: 12, updatedAt: NOON + 2000 }
  expect(retiredAt).toBeNull()
  expect(applySrsRow(fromOldApp)).toBe(true)
  expect(collectSrsRowsSince(0)).toEqual([{ ...fromOldApp, difficulty: 10, retiredAt: NOON + 1000 }])
  expect(applySrsRow({ ...ours, retiredAt: 0, updatedAt: NOON + 3000 })).toBe(true)
  expect(collectSrsRowsSince(0)[0]!.retiredAt).toBeNull()

  expect(applySrsRow({ ...ours, dueAt: undefined, updatedAt: NOON + 4000 })).toBe(false)
  expect(() => applySrsRow({ ...ours, entryId: '' })).toThrow('no key')

  // another device has one of the same moment, and is to get ours
  expect(applySrsRow({ ...ours, reps: 9, updatedAt: NOON + 3000 })).toBe(false)
  expect(collectSrsRowsSince(NOON + 3000)).toMatchObject([{ reps: 1 }])
})

test('an answer that only the statistics know moves the schedule once', () => {
  const count = (id: string, streak: number, lastSeen: number) =>
    getDb().run(
      'INSERT INTO word_stats (entry_id, simplified, fc_seen, fc_streak, fc_last_seen) VALUES (?, ?, 1, ?, ?)',
      [id, id, streak, lastSeen],
    )
  count('猫', 0, NOON + 60_000)
  expect(reconcileSrsFromStats()).toBe(0)
  count('狗', 0, NOON)
  expect(reconcileSrsFromStats()).toBe(1)
  expect(getSrsState('狗')).toMatchObject({ lapses: 1, lastReviewAt: NOON })
  expect(reconcileSrsFromStats()).toBe(0)
})
