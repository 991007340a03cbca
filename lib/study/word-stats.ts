import { getDb } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import type { Row } from '@/lib/database/schema'
import { resolveSimplified } from '@/lib/dictionary/lookup'
import { marks } from '@/lib/dictionary/light-rows'
import { PRACTICE_MODES, type PracticeMode } from './practice-modes'
import { recordSrsReview } from './word-srs'

/** How often a word's page was opened and how its flashcards were answered. */
export interface WordStats {
  entryId: string
  simplified: string
  viewCount: number
  fcSeen: number
  fcCorrect: number
  fcWrong: number
  /** Correct answers since the last wrong one. */
  fcStreak: number
  firstSeenAt: number | null
  lastSeenAt: number | null
  fcLastSeen: number | null
}

/** Counts one look at a word's page. */
export function recordView(entryId: string, simplified = resolveSimplified(entryId)): void {
  const now = Date.now()
  getDb().run(
    `INSERT INTO word_stats (entry_id, simplified, view_count, first_seen_at, last_seen_at, updated_at)
     VALUES (?, ?, 1, ?, ?, ?)
     ON CONFLICT (entry_id) DO UPDATE SET
       view_count = view_count + 1, last_seen_at = excluded.last_seen_at, updated_at = excluded.updated_at`,
    [entryId, simplified, now, now, nextEditTime(now)],
  )
}

type Column = keyof Row<'word_stats'>

/** Counts an answer. It moves the word's review when its mode does that, unless `schedule` is false. */
export function recordFlashcardResult(
  entryId: string,
  correct: boolean,
  mode: PracticeMode = 'vocabulary',
  { schedule = true }: { schedule?: boolean } = {},
): void {
  const now = Date.now()
  const simplified = resolveSimplified(entryId)
  const { counter, movesReview } = PRACTICE_MODES[mode]
  if (movesReview && schedule) recordSrsReview(entryId, simplified, correct, now)

  const seen: Column = `${counter}_seen`
  const result: Column = `${counter}_${correct ? 'correct' : 'wrong'}`
  const streak: Column = `${counter}_streak`
  const lastSeen: Column = `${counter}_last_seen`
  getDb().run(
    `INSERT INTO word_stats (entry_id, simplified, ${seen}, ${result}, ${streak}, ${lastSeen}, first_seen_at, updated_at)
     VALUES (?, ?, 1, 1, ?, ?, ?, ?)
     ON CONFLICT (entry_id) DO UPDATE SET
       ${seen} = ${seen} + 1, ${result} = ${result} + 1, ${streak} = ${correct ? `${streak} + 1` : 0},
       ${lastSeen} = excluded.${lastSeen}, updated_at = excluded.updated_at`,
    [entryId, simplified, correct ? 1 : 0, now, now, nextEditTime(now)],
  )
}

const IDS_PER_STATEMENT = 500

/** By entry id; words that were never met are missing. */
export function getWordStatsBulk(entryIds: readonly string[]): Map<string, WordStats> {
  const stats = new Map<string, WordStats>()
  for (let start = 0; start < entryIds.length; start += IDS_PER_STATEMENT) {
    const ids = entryIds.slice(start, start + IDS_PER_STATEMENT)
    const rows = getDb().all<WordStats>(
      `SELECT entry_id AS entryId, simplified, view_count AS viewCount, fc_seen AS fcSeen,
         fc_correct AS fcCorrect, fc_wrong AS fcWrong, fc_streak AS fcStreak, first_seen_at AS firstSeenAt,
         last_seen_at AS lastSeenAt, fc_last_seen AS fcLastSeen
       FROM word_stats WHERE entry_id IN ${marks(ids)}`,
      ids,
    )
    for (const row of rows) stats.set(row.entryId, row)
  }
  return stats
}
