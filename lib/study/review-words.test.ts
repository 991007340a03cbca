import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { DAY_MS } from '@/lib/local-day'
import { getDb } from '@/lib/database/connection'
import { studyDayStart } from '@/lib/srs-scheduler'
import { followLearnList } from './following'
import { recordSession } from './finished-rounds'
import { readReviewPage } from './review-page'
import { setReviewScope } from './review-settings'
import { filterWords, statsLine, wordFinder, type ReviewWordsFilter } from './review-words'
import { getSessionDays } from './study-days'
import { readWordsView } from './words-view'
import { getManagedWords, setWordRetired, type ManagedWord } from './word-srs'
import { recordFlashcardResult } from './word-stats'

vi.mock('./curated-lists', () => ({ readCuratedLists: () => [] }))

const at = (time: string) => vi.setSystemTime(new Date(`2026-03-${time}`))

beforeAll(openTestDatabase)
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] })
  at('10T12:00')
  getDb().exec(
    'DELETE FROM settings; DELETE FROM word_srs; DELETE FROM word_stats; DELETE FROM deck_sessions',
  )
})

const ids = (filter: ReviewWordsFilter) =>
  filterWords(getManagedWords())[filter].map(({ entryId }) => entryId)

test('every word is under the filters that it belongs to, and a stopped one only where it can be taken up', () => {
  recordFlashcardResult('猫', false)
  at('11T12:00')
  recordFlashcardResult('水', false)
  for (let i = 0; i < 5; i++) recordFlashcardResult('你好', true)
  at('12T04:00')
  expect([ids('due'), ids('weak'), ids('practicing'), ids('solid')]).toEqual([
    ['猫', '水'],
    ['水', '猫'],
    [],
    ['你好'],
  ])
  const { dueAt } = getManagedWords().find(({ entryId }) => entryId === '猫')!
  setWordRetired('猫', true)
  expect([ids('due'), ids('weak'), ids('retired'), ids('all').length]).toEqual([['水'], ['水'], ['猫'], 3])
  expect(readReviewPage()).toMatchObject({
    dueLine: '1 word due today',
    reviewed: 2,
    buckets: { solid: 1, practicing: 0, weak: 1, retired: 1 },
  })
  setWordRetired('猫', false)
  expect(filterWords(getManagedWords()).due[0]).toMatchObject({ entryId: '猫', dueAt })
})

test('a list without due words keeps a round from starting, and the page still says what is due', () => {
  followLearnList('hsk:2')
  recordFlashcardResult('你好', false)
  at('11T12:00')
  setReviewScope('hsk:2')
  expect(readReviewPage()).toMatchObject({
    dueLine: '1 word due today',
    scopeLabel: 'HSK 2',
    canStart: false,
  })
})

test('words are found by what they are, sound like or mean', async () => {
  for (const id of ['你好', '猫', '水']) recordFlashcardResult(id, true)
  const find = await wordFinder(getManagedWords())
  for (const query of ['ni3hao', 'ni hao', 'Nǐ hǎo', '你', 'HELLO'])
    expect([query, ...find(query)]).toEqual([query, '你好'])
  expect(find('dog').size).toBe(0)
})

test.each<[Partial<ManagedWord>, dueInDays: number, string]>([
  [{ seen: 0 }, 0, 'Seen 0 · due today'],
  [{ seen: 12, correct: 10 }, 3, 'Seen 12 · 83% right · due in 3 days'],
  [{ seen: 2, correct: 2 }, -1, 'Seen 2 · 100% right · due 1 day ago'],
  [
    { seen: 4, correct: 2, retiredAt: new Date('2026-03-10T03:59').getTime() },
    0,
    'Seen 4 · 50% right · stopped yesterday',
  ],
  [{ seen: 0, retiredAt: new Date('2026-03-08T12:00').getTime() }, 0, 'Seen 0 · stopped 2 days ago'],
])('%j', (answers, dueInDays, line) => {
  const dueAt = studyDayStart() + dueInDays * DAY_MS
  expect(statsLine({ retiredAt: null, correct: 0, dueAt, ...answers } as ManagedWord)).toBe(line)
})

test('past rounds and days list their words and can be played', () => {
  for (const practicedWords of [['猫', '独角兽'], ['水']])
    recordSession({
      deckId: null,
      sourceType: 'learn',
      sourceLabel: '',
      mode: 'vocabulary',
      startedAt: Date.now(),
      finishedAt: Date.now() + practicedWords.length,
      totalCards: 2,
      correctCount: 2,
      retryCount: 0,
      wrongWords: [],
      practicedWords,
    })
  const { dayStartMs: day, rounds } = getSessionDays('learn')[0]!
  const round = rounds[1]!.id
  at('13T12:00')
  expect(readWordsView({ round, feature: 'learn' })).toEqual({
    title: 'Round 2 · 10 Mar',
    entryIds: ['猫'],
    source: { kind: 'round', sessionId: round, feature: 'learn' },
  })
  expect(readWordsView({ day: String(day), feature: 'learn' })).toMatchObject({
    title: 'All rounds · 10 Mar',
    entryIds: ['水', '猫'],
    source: { kind: 'learn-day', day },
  })
  expect(readWordsView({ missed: String(day) })).toMatchObject({ entryIds: [], source: null })
  expect(readWordsView({ list: 'hsk:99' })).toEqual({ title: 'Words', entryIds: [], source: null })
})
