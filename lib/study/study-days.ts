import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { DAY_MS } from '@/lib/local-day'
import { studyDayStart } from '@/lib/srs-scheduler'
import type { StudyFeature } from './practice-sources'

/** A day of the Learn or the Review history. */
export interface SessionDay {
  dayStartMs: number
  scorePct: number
  sessions: number
  /** The words that were practised, in the order of their first card. */
  entryIds: string[]
  /** Those of them that were missed at first sight. */
  missedIds: string[]
  /** The first of the day first. */
  rounds: SessionRound[]
}

export interface SessionRound {
  id: string
  startedAt: number
  finishedAt: number
  /** Of review rounds only. */
  scorePct: number | null
  entryIds: string[]
  wrongIds: string[]
}

/** How many days with rounds a history holds. */
export const HISTORY_DAYS = 30
const MAX_ROUNDS = 2000

interface RoundRow {
  id: string
  startedAt: number
  finishedAt: number
  total: number
  correct: number
  practiced: string | null
  wrong: string | null
}

/** The latest days first. Repetitions of past rounds don't enter it: they are recorded under names of their own. */
export function getSessionDays(feature: StudyFeature, maxDays = HISTORY_DAYS): SessionDay[] {
  const rows = getDb().all<RoundRow>(
    `SELECT id, started_at AS startedAt, finished_at AS finishedAt, total_cards AS total,
       correct_count AS correct, practiced_entry_ids AS practiced, wrong_entry_ids AS wrong
     FROM deck_sessions WHERE source_type = ? ORDER BY finished_at DESC LIMIT ${MAX_ROUNDS}`,
    [feature],
  )
  const days = new Map<number, RoundRow[]>()
  for (const row of rows) {
    const day = studyDayStart(row.finishedAt)
    if (!days.has(day) && days.size === maxDays) break
    days.set(day, [row, ...(days.get(day) ?? [])])
  }
  return [...days].map(([day, rounds]) => toDay(day, rounds, feature))
}

/** The day that began at that time; the clocks may have changed since, or the user's time zone. */
export const findSessionDay = (feature: StudyFeature, dayStartMs: number): SessionDay | undefined =>
  getSessionDays(feature).find((day) => Math.abs(day.dayStartMs - dayStartMs) < DAY_MS / 2)

/** The words of a finished round. */
export function getRoundWords(roundId: string): string[] {
  const row = getDb().first<{ ids: string | null }>(
    'SELECT practiced_entry_ids AS ids FROM deck_sessions WHERE id = ?',
    [roundId],
  )
  return parseIds(row?.ids, 'round')
}

const toRound = (row: RoundRow, feature: StudyFeature): SessionRound => ({
  id: row.id,
  startedAt: row.startedAt,
  finishedAt: row.finishedAt,
  scorePct: feature === 'review' && row.total > 0 ? percent(row.correct, row.total) : null,
  entryIds: parseIds(row.practiced, 'session'),
  wrongIds: parseIds(row.wrong, 'session'),
})

function toDay(dayStartMs: number, rows: RoundRow[], feature: StudyFeature): SessionDay {
  const rounds = rows.map((row) => toRound(row, feature))
  /** Whether a word was missed when it first came up that day. */
  const words = new Map<string, boolean>()
  for (const { entryIds, wrongIds } of rounds)
    for (const id of [...entryIds, ...wrongIds]) if (!words.has(id)) words.set(id, wrongIds.includes(id))

  const missedIds = [...words.keys()].filter((id) => words.get(id))
  return {
    dayStartMs,
    scorePct: words.size > 0 ? percent(words.size - missedIds.length, words.size) : 100,
    sessions: rounds.length,
    entryIds: [...words.keys()],
    missedIds,
    rounds,
  }
}

const percent = (part: number, whole: number): number => Math.round((part / whole) * 100)

function parseIds(text: string | null | undefined, what: string): string[] {
  try {
    const ids: unknown = JSON.parse(text ?? '[]')
    return Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : []
  } catch (error) {
    devWarn(`${what}: unreadable id list skipped`, error)
    return []
  }
}
