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

export const HISTORY_DAYS = 30

/** The latest days first. There is no history yet. */
export const getSessionDays = (_feature: StudyFeature, _maxDays = HISTORY_DAYS): SessionDay[] => []

/** The words of a finished round. */
export const getRoundWords = (_roundId: string): string[] => []
