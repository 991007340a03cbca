import { getDb } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import { devWarn } from '@/lib/dev-log'
import { resolveSimplified } from '@/lib/dictionary/lookup'
import { newId } from './ids'
import { scheduleSync } from './schedule-sync'
import type { PracticeMode } from './practice-modes'

/** A round as it ended. Words are entry ids. */
export interface FinishedRound {
  deckId: string | null
  /** As `sourceMeta` tells for the round's source. */
  sourceType: string
  sourceLabel: string
  mode: PracticeMode
  startedAt: number
  finishedAt: number
  totalCards: number
  correctCount: number
  retryCount: number
  wrongWords: string[]
  practicedWords?: string[]
  elapsedMs?: number
}

/** Keeps a finished round for the histories. One that can't be kept is lost without harm to anything else. */
export function recordSession(round: FinishedRound): void {
  try {
    getDb().run(
      `INSERT INTO deck_sessions (id, deck_id, source_type, source_label, mode, started_at, finished_at,
         total_cards, correct_count, retry_count, wrong_words, wrong_entry_ids, practiced_entry_ids, elapsed_ms,
         updated_at)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)`,
      [
        newId(),
        round.deckId,
        round.sourceType,
        round.sourceLabel,
        round.mode,
        round.startedAt,
        round.finishedAt,
        round.totalCards,
        round.correctCount,
        round.retryCount,
        JSON.stringify(round.wrongWords.map(resolveSimplified)),
        JSON.stringify(round.wrongWords),
        round.practicedWords ? JSON.stringify(round.practicedWords) : null,
        round.elapsedMs ?? null,
        nextEditTime(),
      ],
    )
    scheduleSync()
  } catch (error) {
    devWarn('recordSession failed', error)
  }
}

/** When each deck was practised last, by its id. */
export function getLastStudiedMap(): Map<string, number> {
  const rows = getDb().all<{ deck_id: string; last: number }>(
    `SELECT deck_id, MAX(finished_at) AS last FROM deck_sessions WHERE deck_id IS NOT NULL GROUP BY deck_id`,
  )
  return new Map(rows.map(({ deck_id, last }) => [deck_id, last]))
}
