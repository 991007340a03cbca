import { DAY_MS } from './local-day'

/**
 * When a word is due for review: the published FSRS-5 model with its default parameters. Of its four grades only
 * "again" (1) and "good" (3) occur.
 */
export interface SrsState {
  /** Days after which the chance of remembering falls to 0.9. */
  stability: number
  /** 1 to 10, higher is harder. */
  difficulty: number
  reps: number
  lapses: number
  lastReviewAt: number
  /** Start of the study day on which the word is due. */
  dueAt: number
}

export type CardAnswer = 'again' | 'good'

export interface ReviewEvent {
  entryId: string
  atMs: number
  correct: boolean
}

const W = [
  0.40255, 1.18385, 3.173, 15.69105, 7.1949, 0.5345, 1.4604, 0.0046, 1.54575, 0.1192, 1.01925, 1.9395, 0.11,
  0.29605, 2.2698, 0.2315, 2.9898, 0.51655, 0.6621,
] as const

const MINUTE = 60_000
const STUDY_DAY_START = 4 * 60 * MINUTE
const MAX_DAYS = 3650

const clamp = (x: number, low: number, high: number) => Math.min(high, Math.max(low, x))
const clampStability = (days: number) => clamp(days, 0.01, MAX_DAYS)

/** Minutes east of UTC. */
export const localTzOffsetMin = () => -new Date().getTimezoneOffset()

/** The start of the study day that holds this instant. Study days run from 4:00 to 4:00 local time. */
export function dayStart(ms: number, tzOffsetMin: number): number {
  const shift = STUDY_DAY_START - tzOffsetMin * MINUTE
  return Math.floor((ms - shift) / DAY_MS) * DAY_MS + shift
}

/** The start of the study day here and now. */
export const studyDayStart = (now = Date.now()) => dayStart(now, localTzOffsetMin())

/** The chance of remembering after so many days. */
export const retrievability = (elapsedDays: number, stability: number) =>
  (1 + ((19 / 81) * elapsedDays) / stability) ** -0.5

const rating = (answer: CardAnswer) => (answer === 'again' ? 1 : 3)

const initStability = (grade: number) => clampStability(W[grade - 1]!)

const initDifficulty = (grade: number) => W[4] - Math.exp(W[5] * (grade - 1)) + 1

function nextDifficulty(difficulty: number, grade: number): number {
  const stepped = difficulty - (W[6] * (grade - 3) * (10 - difficulty)) / 9
  return clamp(W[7] * initDifficulty(4) + (1 - W[7]) * stepped, 1, 10)
}

function stabilityAfterSuccess(stability: number, difficulty: number, recall: number): number {
  const growth =
    Math.exp(W[8]) * (11 - difficulty) * stability ** -W[9] * (Math.exp(W[10] * (1 - recall)) - 1)
  return stability * (growth + 1)
}

function stabilityAfterFailure(stability: number, difficulty: number, recall: number): number {
  const relearned =
    W[11] * difficulty ** -W[12] * ((stability + 1) ** W[13] - 1) * Math.exp(W[14] * (1 - recall))
  return Math.min(relearned, stability)
}

const stabilityShortTerm = (stability: number, grade: number) =>
  stability * Math.exp(W[17] * (grade - 3 + W[18]))

/** The state of a word after an answer; `previous` is null for a word that was never graded. */
export function reviewCard(
  previous: SrsState | null,
  answer: CardAnswer,
  atMs: number,
  tzOffsetMin: number,
): SrsState {
  const grade = rating(answer)
  const today = dayStart(atMs, tzOffsetMin)
  const failed = answer === 'again'
  const scheduled = (stability: number, difficulty: number): SrsState => ({
    stability,
    difficulty,
    reps: (previous?.reps ?? 0) + 1,
    lapses: (previous?.lapses ?? 0) + (failed ? 1 : 0),
    lastReviewAt: atMs,
    dueAt: today + (failed ? 1 : clamp(Math.round(stability), 1, MAX_DAYS)) * DAY_MS,
  })
  if (!previous) return scheduled(initStability(grade), clamp(initDifficulty(grade), 1, 10))

  const stability = Number.isFinite(previous.stability) ? previous.stability : 0.01
  const difficulty = Number.isFinite(previous.difficulty) ? previous.difficulty : 5
  const elapsed = Math.max(0, Math.round((today - dayStart(previous.lastReviewAt, tzOffsetMin)) / DAY_MS))
  // A second success on the same day proves nothing new
  if (elapsed === 0 && !failed)
    return { ...previous, stability, difficulty, reps: previous.reps + 1, lastReviewAt: atMs }

  const recall = retrievability(elapsed, stability)
  const next =
    elapsed === 0
      ? stabilityShortTerm(stability, grade)
      : failed
        ? stabilityAfterFailure(stability, difficulty, recall)
        : stabilityAfterSuccess(stability, difficulty, recall)
  return scheduled(clampStability(next), nextDifficulty(difficulty, grade))
}

/** The states that past answers lead to, by entry id. */
export function seedFromEvents(events: ReviewEvent[], tzOffsetMin: number): Map<string, SrsState> {
  const states = new Map<string, SrsState>()
  const inOrder = [...events].sort((a, b) => a.atMs - b.atMs || a.entryId.localeCompare(b.entryId))
  for (const { entryId, atMs, correct } of inOrder)
    states.set(
      entryId,
      reviewCard(states.get(entryId) ?? null, correct ? 'good' : 'again', atMs, tzOffsetMin),
    )
  return states
}
