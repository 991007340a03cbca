import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase, testEntries } from '@/tests/fixtures/dictionary'
import { saveActiveSession, type ActiveSessionState } from '@/lib/active-session'
import { getDb } from '@/lib/database/connection'
import { buildFan, gloss } from './card-fan'
import { readFlashcardsHome } from './flashcards-home'
import { followLearnList } from './following'
import { getListWords } from './learn-lists'
import { setRoundSize } from './review-settings'
import { learnView, reviewDueLine } from './start-card'
import { recordFlashcardResult } from './word-stats'

vi.mock('./curated-lists', () => ({ readCuratedLists: () => [] }))

const DAY = 86_400_000
const words = testEntries.filter(({ id }) => !id).map(({ simplified }) => simplified)

beforeAll(openTestDatabase)
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-06-10T12:00') })
  getDb().exec('DELETE FROM settings; DELETE FROM word_srs; DELETE FROM active_flashcard_sessions')
})

test('a new user picks a list and sees the next round', () => {
  const home = readFlashcardsHome()
  expect(home.firstRun).toBe(true)
  expect(home.picks.map(({ def }) => def.id)).toEqual(['hsk:1', 'freq:1-500'])

  followLearnList('hsk:1')
  const { firstRun, auto, learn, review } = readFlashcardsHome()
  const total = getListWords('hsk:1').length
  expect([firstRun, auto]).toEqual([false, 'learn'])
  expect(learn.ids).toEqual(
    getListWords('hsk:1')
      .slice(0, 5)
      .map(({ id }) => id),
  )
  expect(learn.view).toMatchObject({ line: '5 new words from HSK 1', footerLeft: `HSK 1 · 0 of ${total}` })
  expect(review.view).toMatchObject({ line: 'Words you learn come back here', footerLeft: 'No words yet' })
})

test('words that are due wait on the review side, also while a round is paused', () => {
  for (const id of words.slice(0, 30)) recordFlashcardResult(id, false)
  setRoundSize(25)
  expect(readFlashcardsHome().review.view).toMatchObject({
    line: '30 words due tomorrow',
    button: { enabled: false },
  })
  vi.setSystemTime(Date.now() + DAY)
  const { auto, reviewCount, review } = readFlashcardsHome()
  expect([auto, reviewCount, review.ids.length]).toEqual(['review', '30', 25])
  expect(review.view).toMatchObject({
    line: 'Round of 25 · 30 due',
    button: { label: 'Start', enabled: true },
  })

  const state = { pile: ['猫'], totalCards: 25, doneCount: 25, startedAt: Date.now() } as ActiveSessionState
  saveActiveSession('review', 'Review', state)
  expect(readFlashcardsHome().review).toMatchObject({
    ids: ['猫'],
    view: { line: '1 card left in this round', button: { label: 'Continue' } },
  })
})

test.each([
  [30, 25, null, 0, 'Round of 25 · 30 due'],
  [1500, 25, 'HSK 3', 0, 'Round of 25 · 1,500 due in HSK 3'],
  [12, 25, 'HSK 3', 0, '12 due in HSK 3'],
  [30, null, null, 0, '30 words due today'],
  [1, 25, null, 5, '1 word due today'],
  [0, 25, 'HSK 3', 5, 'Nothing due in HSK 3'],
  [0, 25, null, 1, '1 word due tomorrow'],
  [0, 25, null, 0, 'Nothing due today'],
])('%i due, rounds of %s, in %s, %i tomorrow: %s', (due, roundSize, scope, tomorrow, line) =>
  expect(reviewDueLine({ due, roundSize, scope, tomorrow })).toBe(line),
)

test('Learn asks for a list when it has none to deal from', () => {
  const state = { paused: null, followed: 0, roundLength: 0, head: null, allFinished: false }
  expect(learnView(state)).toMatchObject({
    button: { label: 'Pick a list', action: 'lists' },
    footerLeft: 'No list yet',
  })
  expect(learnView({ ...state, followed: 1, allFinished: true })).toMatchObject({
    line: 'Every list is finished',
    button: { label: 'Add a list' },
    footerLeft: 'All lists finished',
  })
})

test('the fan has five places, the last one for the rest', () => {
  const faces = (count: number) => {
    const { cards, more } = buildFan('learn', words.slice(0, count), false)
    return [cards.length, more]
  }
  expect([0, 5, 6, 30].map(faces)).toEqual([
    [0, 0],
    [5, 0],
    [4, 2],
    [4, 26],
  ])
  const [cat, unknown] = buildFan('learn', ['猫', 'gone'], true).cards
  expect([cat!.face, unknown!.face.text]).toEqual([{ text: 'cat', latin: true, size: 12 }, 'gone'])
})

test.each([
  [['(polite) to ask; to invite', 'please'], 'to ask'],
  [['(a particle)'], '(a particle)'],
  [[], ''],
])('%j in short: %s', (definitions, text) => expect(gloss(definitions)).toBe(text))
