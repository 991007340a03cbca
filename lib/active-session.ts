import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { isRecord } from '@/lib/is-record'
import { studyDayStart } from '@/lib/srs-scheduler'
import type { StudyFeature } from '@/lib/study/practice-sources'

/** What a round needs to go on later, as it was after the latest answer. */
export interface ActiveSessionState {
  /** Entry ids that are still to be answered, the card on screen first. */
  pile: string[]
  doneCount: number
  retries: number
  /** Entry ids, in the order of their first miss. */
  wrongWords: string[]
  totalCards: number
  /** Every answer; `simplified` holds the entry id. */
  wordResults: { simplified: string; correct: boolean }[]
  /** When the round was dealt. */
  startedAt: number
  elapsedMs: number
  /** Which example was chosen, by the characters of a word. */
  exampleIdx: Record<string, number>
  /** Which side came first, by entry id, in rounds that mix both. */
  directions?: Record<string, 'cn-en' | 'en-cn'>
  revealed: boolean
}

export interface ActiveSession {
  title: string
  state: ActiveSessionState
}

export interface ActiveSessionSummary {
  done: number
  total: number
}

// One paused round for each source of words, by its key. Nothing here throws: a round that can't be kept or read is
// as good as none.

export function saveActiveSession(sourceKey: string, title: string, state: ActiveSessionState): void {
  try {
    getDb().run(
      `INSERT OR REPLACE INTO active_flashcard_sessions
         (source_key, title, state, initial_count, progress_done, updated_at) VALUES (?, ?, ?, ?, ?, ?)`,
      [sourceKey, title, JSON.stringify(state), state.totalCards, state.doneCount, Date.now()],
    )
  } catch (error) {
    devWarn(`saveActiveSession(${sourceKey}) failed`, error)
  }
}

export function getActiveSession(sourceKey: string): ActiveSession | null {
  try {
    const row = getDb().first<{ title: string; state: string }>(
      'SELECT title, state FROM active_flashcard_sessions WHERE source_key = ?',
      [sourceKey],
    )
    const state = row && readState(JSON.parse(row.state))
    return state ? { title: row.title, state } : null
  } catch (error) {
    devWarn(`getActiveSession(${sourceKey}) failed`, error)
    return null
  }
}

const isTexts = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((item) => typeof item === 'string')

/** Null where there is nothing to go on with. What is missing beside the words is made up for. */
function readState(stored: unknown): ActiveSessionState | null {
  if (!isRecord(stored)) return null
  const { pile, totalCards, wrongWords, wordResults, exampleIdx, directions } = stored
  if (!isTexts(pile) || pile.length === 0 || !Number.isFinite(totalCards)) return null
  const count = (name: string) => (Number.isFinite(stored[name]) ? (stored[name] as number) : 0)
  const isResult = (result: unknown) => isRecord(result) && typeof result.simplified === 'string'
  return {
    pile,
    totalCards: totalCards as number,
    doneCount: count('doneCount'),
    retries: count('retries'),
    startedAt: count('startedAt'),
    elapsedMs: count('elapsedMs'),
    wrongWords: isTexts(wrongWords) ? wrongWords : [],
    wordResults: (Array.isArray(wordResults) ? wordResults.filter(isResult) : []) as [],
    exampleIdx: (isRecord(exampleIdx) ? exampleIdx : {}) as ActiveSessionState['exampleIdx'],
    ...(isRecord(directions) && { directions: directions as ActiveSessionState['directions'] }),
    revealed: stored.revealed === true,
  }
}

export function deleteActiveSession(sourceKey: string): void {
  try {
    getDb().run('DELETE FROM active_flashcard_sessions WHERE source_key = ?', [sourceKey])
  } catch (error) {
    devWarn(`deleteActiveSession(${sourceKey}) failed`, error)
  }
}

/** How far each paused round is, by the key of its source. */
export function getActiveSessionSummaries(): Map<string, ActiveSessionSummary> {
  try {
    const rows = getDb().all<{ source_key: string } & ActiveSessionSummary>(
      'SELECT source_key, progress_done AS done, initial_count AS total FROM active_flashcard_sessions',
    )
    return new Map(rows.map(({ source_key, done, total }) => [source_key, { done, total }]))
  } catch (error) {
    devWarn('getActiveSessionSummaries failed', error)
    return new Map()
  }
}

/** A paused round of Learn or Review. It belongs to the study day that dealt it and is dropped on the next. */
export function getTodaysSession(feature: StudyFeature, now = Date.now()): ActiveSession | null {
  const session = getActiveSession(feature)
  if (!session || session.state.startedAt >= studyDayStart(now)) return session
  deleteActiveSession(feature)
  return null
}

export function getTodaysProgress(feature: StudyFeature, now?: number): ActiveSessionSummary | null {
  const session = getTodaysSession(feature, now)
  return session && { done: session.state.doneCount, total: session.state.totalCards }
}

/** The words that are left in today's paused round. */
export function getTodaysPile(feature: StudyFeature, now?: number): string[] | null {
  const session = getTodaysSession(feature, now)
  return session && [...new Set(session.state.pile)]
}
