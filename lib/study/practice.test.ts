import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getActiveSession, saveActiveSession } from '@/lib/active-session'
import { getDb, setSetting } from '@/lib/database/connection'
import type { SettingKey } from '@/lib/database/setting-list'
import { rereadSettings, writeSetting } from '@/lib/database/settings'
import { addWordsToDeck, createDeck, getDecksSnapshot } from './decks'
import { getFlashcardSettings, type FlashcardValues } from './flashcard-settings'
import { followLearnList } from './following'
import { getListWords } from './learn-lists'
import { dealRound, drillRound, finishRound, openRound, rulesOf, type PracticeRound } from './practice'
import { afterAnswer, roundResult } from './round'
import { getSrsState } from './word-srs'
import { recordFlashcardResult } from './word-stats'

vi.mock('./curated-lists', () => ({ readCuratedLists: () => [] }))

const DAY = 86_400_000

beforeAll(openTestDatabase)
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-06-10T12:00') })
  getDb().exec(`DELETE FROM settings; DELETE FROM word_srs; DELETE FROM word_stats; DELETE FROM deck_sessions;
    DELETE FROM active_flashcard_sessions`)
  rereadSettings()
})

/** Answers every card, the first so many times wrongly. */
function play({ start }: PracticeRound, misses = 0) {
  let round = start
  for (let i = 0; round.pile.length > 0; i++) {
    recordFlashcardResult(round.pile[0]!, i >= misses)
    round = afterAnswer(round, i >= misses, 'endround')
  }
  return roundResult(round)
}

const recorded = () => getDb().all('SELECT source_type, correct_count, wrong_words FROM deck_sessions')

test('a round of new words with one miss schedules them, and the next one has others', () => {
  followLearnList('hsk:1')
  const source = { kind: 'learn' } as const
  const round = openRound(source)!
  const result = play(round, 1)
  const outcome = finishRound(source, round, 'vocabulary', result)
  const left = getListWords('hsk:1').length - 5
  expect(outcome).toMatchObject({
    accuracy: 80,
    waiting: left,
    summary: `5 new words · ${left} left in the list`,
  })

  const today = new Date('2026-06-10T04:00').getTime()
  const days = round.start.pile.map((id) => (getSrsState(id)!.dueAt - today) / DAY)
  expect(days).toEqual([1, 3, 3, 3, 3])
  expect(dealRound(source)!.start.pile.filter((id) => round.start.pile.includes(id))).toEqual([])

  const drill = drillRound(source, result.wrongWords)
  expect(rulesOf(source, drill, getFlashcardSettings()).schedule).toBe(false)
  expect(finishRound(source, drill, 'vocabulary', play(drill))).toMatchObject({ waiting: 0, summary: null })
  expect(recorded()).toEqual([
    { source_type: 'learn', correct_count: 4, wrong_words: JSON.stringify(result.wrongWords) },
    { source_type: 'learn-drill', correct_count: 1, wrong_words: '[]' },
  ])
})

test('who restarts a round with all the words that are left gets them again', () => {
  followLearnList('hsk:1')
  getListWords('hsk:1')
    .slice(3)
    .forEach(({ id }) => recordFlashcardResult(id, true))
  const { pile } = dealRound({ kind: 'learn' })!.start
  expect(pile).toHaveLength(3)
  expect(new Set(dealRound({ kind: 'learn' }, pile)!.start.pile)).toEqual(new Set(pile))
  pile.forEach((id) => recordFlashcardResult(id, true))
  expect(dealRound({ kind: 'learn' }, pile)).toBeNull()
})

test('a paused round goes on: of today if it is Learn or Review, of any day else', () => {
  followLearnList('hsk:1')
  for (const source of [{ kind: 'learn' }, { kind: 'hsk', level: 1 }] as const) {
    const key = source.kind === 'hsk' ? 'hsk:1' : 'learn'
    const paused = afterAnswer(openRound(source)!.start, true, 'spaced')
    saveActiveSession(key, 'As it was', paused)
    expect(openRound(source)).toEqual({ title: 'As it was', start: paused, isDrill: false })
    vi.setSystemTime(Date.now() + DAY)
    expect(openRound(source)!.title).toBe(source.kind === 'hsk' ? 'As it was' : 'Learn')
    expect(getActiveSession(key)).toEqual(source.kind === 'hsk' ? expect.anything() : null)
  }
})

test('rounds of a deck follow its order and compare with its best', async () => {
  const deck = await createDeck('Pets')
  const words = getListWords('hsk:1')
    .slice(0, 12)
    .map(({ id }) => id)
  await addWordsToDeck(deck.id, words)
  writeSetting('fc_deck_round', 10)
  writeSetting('fc_shuffle', 'inorder')
  const source = { kind: 'deck', deckId: deck.id } as const

  const round = openRound(source)!
  expect(round.start.pile).toEqual(words.filter((id) => round.start.pile.includes(id)))
  expect(round.start.pile).toHaveLength(10)
  expect(finishRound(source, round, 'vocabulary', play(round, 3)).deckBest).toEqual({ prevBest: undefined })
  const second = finishRound(source, round, 'vocabulary', play(round))
  expect(second).toMatchObject({ accuracy: 100, deckBest: { prevBest: 70 } })
  expect(getDecksSnapshot()[0]).toMatchObject({ bestScore: 100, sessionsPlayed: 2 })
})

test('rounds of a list are drawn from the words that did not come up yet, and offer to learn it', () => {
  const source = { kind: 'hsk', level: 1 } as const
  const round = openRound(source)!
  const next = dealRound(source, round.start.pile)!
  expect(new Set([...round.start.pile, ...next.start.pile]).size).toBe(20)
  expect(finishRound(source, round, 'vocabulary', play(round)).offer?.label).toBe('HSK 1')
  followLearnList('hsk:1')
  expect(finishRound(source, next, 'vocabulary', play(next)).offer).toBeNull()
  expect(dealRound({ kind: 'hsk', level: 8 })).toBeNull()
})

test.each<[SettingKey, string, Partial<FlashcardValues>]>([
  ['fc_autoplay', 'flip', { autoPlayWord: 'flip' }],
  ['fc_autoplay', 'true', { autoPlayWord: 'front' }],
  ['fc_show_pinyin_front', 'both', { pinyinFront: 'both' }],
  ['fc_show_example', 'false', { exampleMode: 'off' }],
  ['fc_show_example', 'back', { exampleMode: 'back' }],
  ['fc_shuffle', 'weak', { order: 'weak' }],
  ['fc_shuffle', 'false', { order: 'inorder' }],
  ['fc_stroke_autoplay', 'before', { strokeAudio: 'before' }],
  ['fc_randomize_example', '0', { randomizeExample: true }],
  ['fc_show_traditional', '1', { showTraditional: false }],
  ['fc_stroke_hint_after', '0', { strokeHintAfter: 0 }],
])('%s "%s" reads as it was meant', (key, text, values) => {
  setSetting(key, text)
  expect(getFlashcardSettings()).toMatchObject(values)
})
