import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { studyDayStart } from '@/lib/srs-scheduler'
import { dealWords } from './deal'
import { recordSession } from './finished-rounds'
import { findSessionDay, getRoundWords, getSessionDays } from './study-days'

const at = (time: string) => new Date(`2026-03-${time}`).getTime()

beforeAll(openTestDatabase)
beforeEach(() => {
  vi.useFakeTimers({ now: at('10T12:00') })
  getDb().exec('DELETE FROM deck_sessions')
})

const finish = (time: string, practiced: string, wrong = '', sourceType = 'review') =>
  recordSession({
    deckId: null,
    sourceType,
    sourceLabel: '',
    mode: 'vocabulary',
    startedAt: at(time) - 60_000,
    finishedAt: at(time),
    totalCards: practiced.length,
    correctCount: practiced.length - wrong.length,
    retryCount: 0,
    wrongWords: [...wrong],
    practicedWords: [...practiced],
  })

test('a day has the words of its rounds, and those missed when they first came up', () => {
  finish('10T09:00', '猫狗', '狗')
  finish('10T10:00', '狗猫水', '猫')
  finish('10T11:00', '人', '人', 'review-drill')
  finish('10T03:30', '大', '大')
  const [today, yesterday, ...earlier] = getSessionDays('review')
  expect(today).toMatchObject({
    dayStartMs: studyDayStart(),
    scorePct: 67,
    sessions: 2,
    entryIds: ['猫', '狗', '水'],
    missedIds: ['狗'],
    rounds: [{ scorePct: 50 }, { scorePct: 67, wrongIds: ['猫'] }],
  })
  expect(yesterday).toMatchObject({ dayStartMs: at('09T04:00'), scorePct: 0, entryIds: ['大'] })
  expect(earlier).toEqual([])
  expect(getRoundWords(today!.rounds[1]!.id)).toEqual(['狗', '猫', '水'])

  const day = today!.dayStartMs
  expect(dealWords({ kind: 'review-day', day })).toEqual(['猫', '狗', '水'])
  expect(dealWords({ kind: 'missed', day })).toEqual(['狗'])
  expect(dealWords({ kind: 'learn-day', day })).toEqual([])
})

test('days off do not count', () => {
  for (let day = 1; day <= 9; day += 2) finish(`0${day}T12:00`, '猫', '', 'learn')
  const days = getSessionDays('learn', 3)
  expect(days.map(({ dayStartMs }) => new Date(dayStartMs).getDate())).toEqual([9, 7, 5])
  expect(days[0]!.rounds[0]!.scorePct).toBeNull()
})

test('a day is found again from another time zone', () => {
  finish('09T12:00', '猫')
  const { dayStartMs } = getSessionDays('review')[0]!
  try {
    vi.stubEnv('TZ', 'Asia/Tokyo')
    expect(findSessionDay('review', dayStartMs)?.entryIds).toEqual(['猫'])
  } finally {
    vi.unstubAllEnvs()
  }
})

test('a damaged list of words leaves the rest readable', () => {
  finish('10T09:00', '猫狗', '狗')
  getDb().exec(`UPDATE deck_sessions SET practiced_entry_ids = '["猫'`)
  expect(getSessionDays('review')).toMatchObject([{ entryIds: ['狗'], scorePct: 0 }])
})
