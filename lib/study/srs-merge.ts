import { getDb } from '@/lib/database/connection'
import { LATEST_TIME } from '@/lib/database/edit-time'
import { transaction } from '@/lib/database/transaction'
import { devWarn } from '@/lib/dev-log'
import { resolveSimplified } from '@/lib/dictionary/lookup'
import { countIn, numberIn, timeIn } from './sync/received'
import { editTimeOf, storedRow, takeLater, type Told } from './sync/take-later'
import { gradeWord, notifySrsChanged } from './word-srs'

// How review states travel between the devices of a user

/** A review state on its way. */
export interface SrsRow {
  entryId: string
  simplified: string
  stability: number
  difficulty: number
  reps: number
  lapses: number
  lastReviewAt: number
  dueAt: number
  /** Null while the word is reviewed. */
  retiredAt: number | null
  updatedAt: number
}

/** What has changed since then. */
export const collectSrsRowsSince = (watermark: number): SrsRow[] =>
  getDb().all<SrsRow>(
    `SELECT entry_id AS entryId, simplified, stability, difficulty, reps, lapses, last_review_at AS lastReviewAt,
       due_at AS dueAt, retired_at AS retiredAt, updated_at AS updatedAt
     FROM word_srs WHERE updated_at > ?`,
    [watermark],
  )

const NOTHING_SINCE: Told = { until: Infinity, othersUntil: 0, isFirst: false }

const numberOf = (value: unknown): number => numberIn(value) ?? NaN
/** A time that never comes would take the word out of the review for good. */
const timeOf = (value: unknown): number => (numberOf(value) <= LATEST_TIME ? numberOf(value) : NaN)

/** Takes over a state that is later than ours; false when it is not. */
export function applySrsRow(row: Partial<SrsRow>, told: Told = NOTHING_SINCE): boolean {
  const { entryId } = row
  if (!entryId) throw new Error('no key')
  const state = {
    stability: numberOf(row.stability),
    difficulty: numberOf(row.difficulty),
    reps: numberOf(row.reps ?? 0),
    lapses: numberOf(row.lapses ?? 0),
    lastReviewAt: timeOf(row.lastReviewAt),
    dueAt: timeOf(row.dueAt),
    updatedAt: numberOf(row.updatedAt),
  }
  if (!Object.values(state).every(Number.isFinite)) {
    devWarn(`srs row ${entryId} skipped: non-numeric field`)
    return false
  }

  // earlier versions of the app don't know stopped words and leave the field out
  const retiredAt =
    row.retiredAt === undefined
      ? (storedRow('word_srs', 'entry_id', entryId)?.retired_at ?? NaN)
      : numberOf(row.retiredAt)
  const merged = {
    entry_id: entryId,
    simplified: row.simplified || resolveSimplified(entryId),
    stability: Math.max(0.01, state.stability),
    difficulty: Math.min(10, Math.max(1, state.difficulty)),
    reps: Math.trunc(countIn(state.reps) ?? 0),
    lapses: Math.trunc(countIn(state.lapses) ?? 0),
    last_review_at: state.lastReviewAt,
    due_at: state.dueAt,
    retired_at: timeIn(retiredAt) ?? null,
    updated_at: editTimeOf(state.updatedAt),
  }
  return takeLater('word_srs', 'entry_id', merged, told)
}

/** An answer and the time of its review differ by less. */
const TOLERANCE_MS = 60_000

/**
 * Answers that reached the statistics but not the schedule, as those from another device may, move it once. Tells how
 * many words that concerned.
 */
export function reconcileSrsFromStats(): number {
  const db = getDb()
  const missed = db.all<{ entry_id: string; simplified: string; fc_streak: number; fc_last_seen: number }>(
    `SELECT entry_id, word_stats.simplified, fc_streak, fc_last_seen
     FROM word_stats LEFT JOIN word_srs USING (entry_id)
     WHERE fc_seen > 0 AND fc_last_seen IS NOT NULL
       AND (last_review_at IS NULL OR fc_last_seen > last_review_at + ?)`,
    [TOLERANCE_MS],
  )
  if (missed.length === 0) return 0
  transaction(db, () => {
    for (const { entry_id: id, simplified, fc_streak: streak, fc_last_seen: answeredAt } of missed)
      gradeWord(id, simplified || resolveSimplified(id), streak > 0, answeredAt)
  })
  notifySrsChanged()
  return missed.length
}
