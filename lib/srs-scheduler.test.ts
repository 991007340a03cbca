import { expect, test } from 'vitest'
import { dayStart, reviewCard, seedFromEvents, type CardAnswer, type SrsState } from './srs-scheduler'

const UTC8 = 480
const at = (time: string) => Date.parse(`2026-${time}+08:00`)

test('a study day begins at 4:00 local time', () => {
  expect(dayStart(at('01-10T03:59'), UTC8)).toBe(at('01-09T04:00'))
  expect(dayStart(at('01-10T04:00'), UTC8)).toBe(at('01-10T04:00'))
  expect(dayStart(Date.parse('2026-03-01T02:00-05:00'), -300)).toBe(Date.parse('2026-02-28T04:00-05:00'))
})

test('a word is scheduled by the FSRS-5 model', () => {
  const answers: [
    time: string,
    CardAnswer,
    stability: number,
    difficulty: number,
    lapses: number,
    due: string,
  ][] = [
    ['01-10T09:00', 'good', 3.173, 5.282434, 0, '01-13'],
    ['01-13T10:00', 'good', 10.738926, 5.272968, 0, '01-24'],
    ['01-26T07:00', 'again', 2.26357, 6.790568, 1, '01-27'],
    ['01-26T08:00', 'again', 1.134113, 7.81094, 2, '01-27'],
    ['01-26T09:00', 'good', 1.134113, 7.81094, 2, '01-27'],
  ]
  let state: SrsState | null = null
  for (const [i, [time, answer, stability, difficulty, lapses, due]] of answers.entries()) {
    state = reviewCard(state, answer, at(time), UTC8)
    expect(state.stability).toBeCloseTo(stability, 5)
    expect(state.difficulty).toBeCloseTo(difficulty, 5)
    expect(state).toMatchObject({
      reps: i + 1,
      lapses,
      lastReviewAt: at(time),
      dueAt: at(`${due}T04:00`),
    })
  }
})

test('limits hold over many answers, and a broken state recovers', () => {
  let state: SrsState | null = null
  for (let day = 0; day < 60_000; day += 1000) {
    state = reviewCard(state, 'good', day * 86_400_000, 0)
    expect(state.stability).toBeLessThanOrEqual(3650)
  }
  expect(state!.dueAt - dayStart(state!.lastReviewAt, 0)).toBe(3650 * 86_400_000)

  const broken = { ...state!, stability: NaN, difficulty: NaN }
  const next = reviewCard(broken, 'again', broken.lastReviewAt + 86_400_000, 0)
  expect(next.stability).toBe(0.01)
  expect(next.difficulty).toBeGreaterThan(5)
})

test('past answers are replayed in the order of their time', () => {
  const events = [
    { entryId: '好', atMs: at('01-13T10:00'), correct: true },
    { entryId: '水', atMs: at('01-10T09:00'), correct: false },
    { entryId: '好', atMs: at('01-10T09:00'), correct: true },
  ]
  const states = seedFromEvents(events, UTC8)
  expect(states.get('好')!.stability).toBeCloseTo(10.738926, 5)
  expect(states.get('水')).toMatchObject({ reps: 1, lapses: 1, stability: 0.40255 })
})
