import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getActiveSession, saveActiveSession, type ActiveSessionState } from '@/lib/active-session'
import { getDb, getSetting, setSetting } from '@/lib/database/connection'
import { getDevLogs } from '@/lib/dev-log'
import { addWordsToDeck, createDeck, deleteDeck, removeWordFromDeck } from './decks'
import {
  followLearnList,
  getFollowedListIds,
  getFollowStates,
  getLearnListId,
  getListProgress,
  setFollowedOrder,
  unfollowLearnList,
} from './following'
import { deckListId, getListWords, learnListDef } from './learn-lists'
import {
  getFreshLearnActive,
  getFreshLearnPile,
  getLearnRoundSize,
  getLearnWaitingCount,
  pickLearnRound,
  setLearnOrder,
  setLearnRoundSize,
} from './learn-rounds'
import { getReviewCounts, getReviewScopeOptions, pickRound } from './review-rounds'
import { getReviewScope, getRoundSize, setReviewScope, setRoundSize } from './review-settings'
import { recordFlashcardResult } from './word-stats'

vi.mock('./curated-lists', () => ({
  readCuratedLists: () => [
    {
      id: 'pets',
      title: 'Pets',
      icon: 'paw',
      description: '',
      entries: ['狗', '独角兽', '狗屁', '长-zhǎng', '猫'],
    },
  ],
}))

const at = (time: string) => vi.setSystemTime(new Date(`2026-03-${time}`))

beforeAll(openTestDatabase)
beforeEach(() => {
  vi.useFakeTimers()
  at('10T12:00')
  getDb().exec(`DELETE FROM settings; DELETE FROM word_srs; DELETE FROM word_stats;
    DELETE FROM active_flashcard_sessions`)
})

const ids = (listId: string) => getListWords(listId).map(({ id }) => id)
const learn = (...words: string[]) => words.forEach((id) => recordFlashcardResult(id, false))
const paused = (startedAt: string) =>
  ({
    pile: ['猫', '狗', '猫'],
    totalCards: 5,
    doneCount: 3,
    startedAt: new Date(`2026-03-${startedAt}`).getTime(),
  }) as ActiveSessionState

test('the lists that everybody has leave out vulgar words and other readings', () => {
  expect(ids('hsk:3')).not.toContain('长-zhǎng')
  expect(ids('cat:chengyu:1-100')).toEqual(ids('cat:chengyu'))
  expect(ids('cat:chengyu:101-300')).toEqual([])
  expect(ids('pick:pets')).toEqual(['狗', '猫'])
  expect(getDevLogs()[0]!.message).toBe('learn: pick:pets skips 1 id(s) missing from the dictionary: 独角兽')
  expect([learnListDef('hsk:8'), learnListDef(''), ids('hsk:8')]).toEqual([null, null, []])
})

test('a deck can be followed as it is, and keeps its place while it is empty', async () => {
  const { id } = await createDeck('Mine')
  const list = deckListId(id)
  followLearnList(list)
  expect(getFollowedListIds()).toEqual([])

  await addWordsToDeck(id, ['长-zhǎng', '狗屁'])
  expect(ids(list)).toEqual(['长-zhǎng', '狗屁'])
  followLearnList(list)
  followLearnList('hsk:1')
  await removeWordFromDeck(id, '长-zhǎng')
  await removeWordFromDeck(id, '狗屁')
  expect(getFollowedListIds()).toEqual(['hsk:1'])
  await addWordsToDeck(id, ['猫'])
  expect(getFollowedListIds()).toEqual([list, 'hsk:1'])
  expect(getSetting('fc_learn_list')).toBe('hsk:1')

  await deleteDeck(id)
  setFollowedOrder(['hsk:9', 'hsk:1', 'hsk:1'])
  expect(JSON.parse(getSetting('fc_learn_lists')!)).toEqual(['hsk:1', list])
  unfollowLearnList(list)
  expect(getSetting('fc_learn_lists')).toBe('["hsk:1"]')
})

test('the one list of earlier versions is followed, which is no new edit', () => {
  setSetting('fc_learn_list', 'hsk:2', 77)
  expect(getFollowedListIds()).toEqual(['hsk:2'])
  expect(getDb().first("SELECT * FROM settings WHERE key = 'fc_learn_lists'")).toMatchObject({
    updated_at: 77,
  })
  unfollowLearnList('hsk:2')
  setSetting('fc_learn_list', 'hsk:2')
  expect(getFollowedListIds()).toEqual([])
  setSetting('fc_learn_lists', '{')
  expect(getFollowedListIds()).toEqual([])
})

test('a learn round deals the next words that are new', () => {
  expect([pickLearnRound(), getLearnWaitingCount(), getLearnListId()]).toEqual([[], 0, null])
  followLearnList('pick:pets')
  followLearnList('hsk:1')
  const [, ...others] = ids('hsk:1').filter((id) => id !== '狗' && id !== '猫')
  learn(ids('hsk:1')[0]!, '狗')
  expect(pickLearnRound()).toEqual(['猫', ...others.slice(0, 4)])
  expect(pickLearnRound(Date.now(), ['猫'])).toEqual(others.slice(0, 5))
  expect(getListProgress('pick:pets')).toEqual({ learned: 1, total: 2 })
  expect([getLearnListId(), getLearnWaitingCount()]).toEqual(['pick:pets', 1])
  learn('猫')
  expect(getLearnListId()).toBe('hsk:1')
  expect([...getFollowStates().values()]).toEqual(['finished', 'now'])
})

test('a random order lasts until four in the morning', () => {
  followLearnList('hsk:1')
  setLearnRoundSize(30)
  setLearnOrder('random')
  const round = pickLearnRound()
  at('11T03:59')
  expect(pickLearnRound()).toEqual(round)
  at('11T04:00')
  expect(pickLearnRound()).not.toEqual(round)
})

test('a paused round ends with its study day', () => {
  saveActiveSession('learn', 'Learn', paused('10T03:50'))
  saveActiveSession('deck:1', 'Mine', paused('01T12:00'))
  at('10T03:59')
  expect([getFreshLearnActive(), getFreshLearnPile()]).toEqual([{ done: 3, total: 5 }, ['猫', '狗']])
  at('10T04:00')
  expect(getFreshLearnActive()).toBeNull()
  expect(getActiveSession('learn')).toBeNull()
  expect(getActiveSession('deck:1')!.state).toMatchObject(paused('01T12:00'))
  saveActiveSession('deck:1', 'Mine', { ...paused('01T12:00'), pile: [] })
  expect(getActiveSession('deck:1')).toBeNull()
})

test('review deals what is due, in one list when the user wants', () => {
  learn('猫', '水', '狗')
  at('11T12:00')
  expect(pickRound()).toEqual(pickRound())
  expect(new Set(pickRound())).toEqual(new Set(['猫', '水', '狗']))
  expect(pickRound(Date.now(), ['猫', '狗'])).toEqual(['水'])

  followLearnList('hsk:1')
  saveActiveSession('review', 'Review', paused('11T05:00'))
  setReviewScope(null)
  expect(getActiveSession('review')).not.toBeNull()
  setReviewScope('pick:pets')
  expect(getActiveSession('review')).toBeNull()
  expect(new Set(pickRound())).toEqual(new Set(['猫', '狗']))
  expect(getReviewCounts()).toMatchObject({ waiting: 3, scopedWaiting: 2, tomorrow: 0, reviewed: 3 })
  expect(getReviewScopeOptions().map(({ id, waiting }) => [id, waiting])).toEqual([
    [null, 3],
    ['hsk:1', 3],
    ['pick:pets', 2],
  ])
  setSetting('fc_review_scope', 'deck:gone')
  expect(getReviewScope()).toBeNull()
})

test.each([
  // answered in London on Saturday, due on Sunday after the clocks went forward
  ['Europe/London', '2026-03-28T12:00Z', 'Europe/London', '2026-03-29T04:30Z'],
  // answered in London, due in Shanghai
  ['Europe/London', '2026-01-10T12:00Z', 'Asia/Shanghai', '2026-01-10T21:00Z'],
])('a word missed in %s (%s) is due the next morning in %s', (from, answered, to, morning) => {
  try {
    vi.stubEnv('TZ', from)
    vi.setSystemTime(new Date(answered))
    learn('猫')
    expect(getReviewCounts()).toMatchObject({ waiting: 0, tomorrow: 1 })
    vi.stubEnv('TZ', to)
    vi.setSystemTime(new Date(morning))
    expect(getReviewCounts()).toMatchObject({ waiting: 1, tomorrow: 0 })
    expect(pickRound()).toEqual(['猫'])
  } finally {
    vi.unstubAllEnvs()
  }
})

test('round sizes are read and written within their limits', () => {
  expect([getRoundSize(), getLearnRoundSize()]).toEqual([10, 5])
  setSetting('fc_review_goal', '15 words')
  expect([getRoundSize(), getSetting('fc_review_round_size')]).toEqual([15, '15'])
  setSetting('fc_review_round_size', '1000')
  expect(getRoundSize()).toBe(15)
  for (const [size, stored] of [
    [2000, '999'],
    [0, '1'],
    [7.9, '7'],
  ] as const) {
    setRoundSize(size)
    expect(getSetting('fc_review_round_size')).toBe(stored)
  }
})

test('a paused round of anything but words is lost, and what else is odd in one is not', () => {
  const store = (state: unknown) =>
    getDb().run(
      `INSERT OR REPLACE INTO active_flashcard_sessions
         (source_key, title, state, initial_count, progress_done, updated_at) VALUES ('review', '', ?, 1, 0, 0)`,
      [JSON.stringify(state)],
    )
  for (const pile of [undefined, 'ab', [], [{}], ['猫', 7]]) {
    store({ pile, totalCards: 2 })
    expect(getActiveSession('review')).toBeNull()
  }
  store({ pile: ['猫'], totalCards: 2, doneCount: 1, wordResults: [null], exampleIdx: 3 })
  expect(getActiveSession('review')?.state).toMatchObject({ doneCount: 1, wordResults: [], exampleIdx: {} })
})
