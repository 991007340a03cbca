import { getDb } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import { emit } from '@/lib/events'
import { DAY_MS } from '@/lib/local-day'
import { localTzOffsetMin, reviewCard, studyDayStart, type SrsState } from '@/lib/srs-scheduler'
import type { DueCandidate } from './review-selection'

// The review state of every word that was ever answered. A word is learned from its first answer on. One that the
// user has stopped reviewing keeps its row, so that it can go on where it was.

/** Words that the dictionary still has. */
const IN_REVIEW = 'word_srs JOIN dictionary USING (entry_id)'

const STATE_COLUMNS = `stability, difficulty, reps, lapses, last_review_at AS lastReviewAt, due_at AS dueAt`

/**
 * The latest due time that counts as today's, or as that of a day to come. Due times are the starts of study days
 * where the answer was given; half a day of tolerance keeps them on their day when the clocks change or the user
 * flies to another time zone.
 */
export const dueLimit = (now: number, daysAhead = 0): number =>
  studyDayStart(now) + (0.5 + daysAhead) * DAY_MS

export function getSrsState(entryId: string): SrsState | null {
  return getDb().first<SrsState>(`SELECT ${STATE_COLUMNS} FROM word_srs WHERE entry_id = ?`, [entryId])
}

/** Moves the word's schedule by one answer. */
export function recordSrsReview(entryId: string, simplified: string, correct: boolean, atMs: number): void {
  gradeWord(entryId, simplified, correct, atMs)
  notifySrsChanged()
}

/** As `recordSrsReview`, without telling anybody. */
export function gradeWord(entryId: string, simplified: string, correct: boolean, atMs: number): void {
  const next = reviewCard(getSrsState(entryId), correct ? 'good' : 'again', atMs, localTzOffsetMin())
  getDb().run(
    `INSERT INTO word_srs
       (entry_id, simplified, stability, difficulty, reps, lapses, last_review_at, due_at, updated_at)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)
     ON CONFLICT (entry_id) DO UPDATE SET
       simplified = excluded.simplified, stability = excluded.stability, difficulty = excluded.difficulty,
       reps = excluded.reps, lapses = excluded.lapses, last_review_at = excluded.last_review_at,
       due_at = excluded.due_at, updated_at = excluded.updated_at`,
    [
      entryId,
      simplified,
      next.stability,
      next.difficulty,
      next.reps,
      next.lapses,
      next.lastReviewAt,
      next.dueAt,
      nextEditTime(atMs),
    ],
  )
}

/** Stops the review of a word, or takes it up again. */
export function setWordRetired(entryId: string, retired: boolean, now = Date.now()): void {
  getDb().run('UPDATE word_srs SET retired_at = ?, updated_at = ? WHERE entry_id = ?', [
    retired ? now : null,
    nextEditTime(now),
    entryId,
  ])
  notifySrsChanged()
}

export const notifySrsChanged = () => emit('srs-changed')

export const dueCandidates = (now: number): DueCandidate[] =>
  getDb().all<DueCandidate>(
    `SELECT entry_id AS entryId, due_at AS dueAt, stability, last_review_at AS lastReviewAt, lapses
     FROM ${IN_REVIEW} WHERE due_at <= ? AND retired_at IS NULL`,
    [dueLimit(now)],
  )

/** How many words are due today and tomorrow, of all that are reviewed. */
export function countDue(now: number): { today: number; tomorrow: number; reviewed: number } {
  const [today, tomorrow] = [dueLimit(now), dueLimit(now, 1)]
  return getDb().first(
    `SELECT COUNT(*) FILTER (WHERE due_at <= ?) AS today,
       COUNT(*) FILTER (WHERE due_at > ? AND due_at <= ?) AS tomorrow, COUNT(*) AS reviewed
     FROM ${IN_REVIEW} WHERE retired_at IS NULL`,
    [today, today, tomorrow],
  )!
}

/** The entry ids of all learned words, also of those that the dictionary has lost. */
export function enrolledSet(): Set<string> {
  // one text is read in a fraction of the time that thousands of rows take
  const { ids } = getDb().first<{ ids: string }>('SELECT json_group_array(entry_id) AS ids FROM word_srs')!
  return new Set(JSON.parse(ids) as string[])
}

export interface ManagedWord {
  entryId: string
  /** Since when it isn't reviewed any more. */
  retiredAt: number | null
  dueAt: number
  lastReviewAt: number
  seen: number
  correct: number
  streak: number
}

/** All words in review, the one answered last first. */
export const getManagedWords = (): ManagedWord[] =>
  getDb().all<ManagedWord>(
    `SELECT entry_id AS entryId, retired_at AS retiredAt, due_at AS dueAt, last_review_at AS lastReviewAt,
       COALESCE(fc_seen, 0) AS seen, COALESCE(fc_correct, 0) AS correct, COALESCE(fc_streak, 0) AS streak
     FROM ${IN_REVIEW} LEFT JOIN word_stats USING (entry_id) ORDER BY last_review_at DESC`,
  )

/** How often each record of answers occurs among the words in review; a quick way to count them by mastery. */
export const countByAnswers = () =>
  getDb().all<Pick<ManagedWord, 'retiredAt' | 'seen' | 'correct' | 'streak'> & { count: number }>(
    `SELECT MIN(retired_at) AS retiredAt, COALESCE(fc_seen, 0) AS seen, COALESCE(fc_correct, 0) AS correct,
       COALESCE(fc_streak, 0) AS streak, COUNT(*) AS count
     FROM ${IN_REVIEW} LEFT JOIN word_stats USING (entry_id)
     GROUP BY retired_at IS NULL, fc_seen, fc_correct, fc_streak`,
  )

export const getAllSrsEntryIds = (): string[] => getManagedWords().map(({ entryId }) => entryId)

export const getAliveCount = (): number =>
  getDb().first<{ count: number }>(`SELECT COUNT(*) AS count FROM ${IN_REVIEW}`)!.count
