import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { getMasteryLevel, masteryFromCounts, smartShuffle, weightedSelect } from './mastery'
import { countDue, getManagedWords, getSrsState, setWordRetired } from './word-srs'
import { getWordStatsBulk, recordFlashcardResult, recordView } from './word-stats'

const at = (time: string) => vi.setSystemTime(new Date(`2026-03-${time}`))

beforeAll(openTestDatabase)
beforeEach(() => {
  getDb().exec('DELETE FROM word_stats; DELETE FROM word_srs')
  vi.useFakeTimers()
  at('10T12:00')
})

const answer = (id: string, ...answers: boolean[]) =>
  answers.forEach((correct) => recordFlashcardResult(id, correct))
const statsOf = (id: string) => getWordStatsBulk([id]).get(id)

test('an answer counts for the word and moves its review', () => {
  answer('长-zhǎng', true)
  expect(statsOf('长-zhǎng')).toMatchObject({
    simplified: '长',
    viewCount: 0,
    fcCorrect: 1,
    firstSeenAt: Date.now(),
  })
  const { dueAt } = getSrsState('长-zhǎng')!
  expect(new Date(dueAt)).toEqual(new Date('2026-03-13T04:00'))

  at('10T13:00')
  recordView('长-zhǎng')
  answer('长-zhǎng', true)
  expect(getSrsState('长-zhǎng')).toMatchObject({ dueAt, reps: 2, lastReviewAt: Date.now() })
  expect(statsOf('长-zhǎng')!.firstSeenAt).toBeLessThan(Date.now())

  answer('长-zhǎng', false)
  expect(statsOf('长-zhǎng')).toMatchObject({
    viewCount: 1,
    fcSeen: 3,
    fcCorrect: 2,
    fcWrong: 1,
    fcStreak: 0,
  })
})

test('writing and drills leave the review alone', () => {
  recordFlashcardResult('猫', false, 'strokes')
  expect(getMasteryLevel(statsOf('猫'))).toBe('unseen')
  expect(getDb().first('SELECT * FROM word_stats')).toMatchObject({
    stroke_seen: 1,
    stroke_wrong: 1,
    fc_seen: 0,
  })
  recordFlashcardResult('猫', true, 'vocabulary', { schedule: false })
  expect(statsOf('猫')!.fcSeen).toBe(1)
  expect(getSrsState('猫')).toBeNull()
})

test('a stopped word is never due but stays learned', () => {
  answer('猫', false)
  answer('狗', false)
  const tomorrow = new Date('2026-03-11T05:00').getTime()
  expect(countDue(Date.now())).toEqual({ today: 0, tomorrow: 2, reviewed: 2 })
  expect(countDue(tomorrow)).toEqual({ today: 2, tomorrow: 0, reviewed: 2 })
  setWordRetired('猫', true)
  expect(countDue(tomorrow)).toEqual({ today: 1, tomorrow: 0, reviewed: 1 })
  expect(getManagedWords()).toHaveLength(2)
  setWordRetired('猫', false)
  expect(countDue(tomorrow).today).toBe(2)
})

test.each([
  [0, 0, 0, 'unseen'],
  [4, 1, 1, 'weak'],
  [2, 1, 1, 'practicing'],
  [10, 8, 4, 'practicing'],
  [10, 8, 5, 'solid'],
  [10, 7, 6, 'practicing'],
])('%i answers, %i correct, the last %i in a row: %s', (seen, correct, streak, level) =>
  expect(masteryFromCounts(seen, correct, streak)).toBe(level),
)

test('weak words come first, and each word once', () => {
  answer('水', true, true, true, true, true)
  answer('火', false)
  answer('猫', true)
  expect(smartShuffle(['水', '猫', '狗', '火'])).toEqual(['火', '狗', '猫', '水'])
  const ids = Array.from({ length: 1201 }, (_, i) => `${i}`)
  expect(new Set(weightedSelect(ids, 600)).size).toBe(600)
  expect(weightedSelect(ids, 2000).sort()).toEqual(ids.sort())
})
