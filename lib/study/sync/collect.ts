import { getDb } from '@/lib/database/connection'
import type { Row } from '@/lib/database/schema'
import { SYNCED_SETTINGS } from '@/lib/database/setting-list'
import { devWarn } from '@/lib/dev-log'
import { marks } from '@/lib/dictionary/light-rows'
import { parseAnswer } from '@/lib/translation/row-text'
import { collectSrsRowsSince } from '../srs-merge'
import {
  type DeckSession,
  type SyncDeck,
  type SyncDeckWord,
  type SyncHistoryRow,
  type SyncRows,
  type SyncSetting,
  type SyncTranslateRow,
  type WordStatsRow,
} from './wire'

/** Every column of `word_stats`, as the server calls it. */
const STATS: Record<keyof Row<'word_stats'>, keyof WordStatsRow> = {
  entry_id: 'entryId',
  simplified: 'simplified',
  view_count: 'viewCount',
  fc_seen: 'fcSeen',
  fc_correct: 'fcCorrect',
  fc_wrong: 'fcWrong',
  fc_streak: 'fcStreak',
  fc_last_seen: 'fcLastSeen',
  stroke_seen: 'strokeSeen',
  stroke_correct: 'strokeCorrect',
  stroke_wrong: 'strokeWrong',
  stroke_streak: 'strokeStreak',
  stroke_last_seen: 'strokeLastSeen',
  first_seen_at: 'firstSeenAt',
  last_seen_at: 'lastSeenAt',
  updated_at: 'updatedAt',
}
const STATS_FIELDS = Object.entries(STATS)
  .map(([column, field]) => `${column} AS ${field}`)
  .join(', ')

/** What was changed on this device after `since`; review states after `srsSince`. Empty lists are left out. */
export function collectChanges(since: number, srsSince: number): Partial<SyncRows> {
  const rows: SyncRows = {
    decks: changedDecks(since),
    wordHistory: getDb().all<SyncHistoryRow>(
      'SELECT entry_id AS entryId, simplified, viewed_at AS viewedAt FROM word_history WHERE viewed_at > ?',
      [since],
    ),
    settings: getDb().all<SyncSetting>(
      `SELECT key, value, updated_at AS clientUpdatedAt FROM settings
       WHERE updated_at > ? AND key IN ${marks(SYNCED_SETTINGS)}`,
      [since, ...SYNCED_SETTINGS],
    ),
    deckSessions: changedSessions(since),
    wordStats: getDb().all<WordStatsRow>(`SELECT ${STATS_FIELDS} FROM word_stats WHERE updated_at > ?`, [
      since,
    ]),
    wordSrs: collectSrsRowsSince(srsSince),
    translateHistory: changedTranslations(since),
  }
  return Object.fromEntries(Object.entries(rows).filter(([, list]) => list.length > 0))
}

/** A changed word marks its deck as changed, which then travels with all its words. */
function changedDecks(since: number): SyncDeck[] {
  return getDb()
    .all<Omit<SyncDeck, 'isDeleted' | 'readOnly'> & { isDeleted: number; readOnly: number }>(
      `SELECT id, name, created_at AS createdAt, updated_at AS updatedAt, best_score AS bestScore,
         last_score AS lastScore, sessions_played AS sessionsPlayed, is_deleted AS isDeleted, read_only AS readOnly
       FROM decks WHERE updated_at > ?`,
      [since],
    )
    .map(({ readOnly, isDeleted, ...deck }) => ({
      ...deck,
      isDeleted: isDeleted === 1,
      ...(!readOnly && { words: wordsOf(deck.id) }),
    }))
}

const wordsOf = (deckId: string): SyncDeckWord[] =>
  getDb()
    .all<Omit<SyncDeckWord, 'isDeleted'> & { isDeleted: number }>(
      `SELECT entry_id AS entryId, simplified, position, added_at AS addedAt,
         CASE updated_at WHEN 0 THEN added_at ELSE updated_at END AS updatedAt, is_deleted AS isDeleted
       FROM deck_words WHERE deck_id = ? ORDER BY position`,
      [deckId],
    )
    .map((word) => ({ ...word, isDeleted: word.isDeleted === 1 }))

type SessionRow = Omit<DeckSession, 'wrongWords' | 'wrongEntryIds' | 'practicedEntryIds'> &
  Record<'wrongWords' | 'wrongEntryIds' | 'practicedEntryIds', string | null>

const changedSessions = (since: number): DeckSession[] =>
  getDb()
    .all<SessionRow>(
      `SELECT id, deck_id AS deckId, source_type AS sourceType, source_label AS sourceLabel, mode,
         started_at AS startedAt, finished_at AS finishedAt, total_cards AS totalCards,
         correct_count AS correctCount, retry_count AS retryCount, wrong_words AS wrongWords,
         wrong_entry_ids AS wrongEntryIds, practiced_entry_ids AS practicedEntryIds,
         COALESCE(elapsed_ms, 0) AS elapsedMs, updated_at AS updatedAt
       FROM deck_sessions WHERE updated_at > ?`,
      [since],
    )
    .map(({ wrongWords, wrongEntryIds, practicedEntryIds, ...session }) => ({
      ...session,
      wrongWords: parseIds(wrongWords) ?? [],
      wrongEntryIds: parseIds(wrongEntryIds),
      practicedEntryIds: parseIds(practicedEntryIds),
    }))

/** A list that can't be read is left out, and the round still counts. */
function parseIds(text: string | null): string[] | undefined {
  try {
    const ids: unknown = JSON.parse(text ?? 'null')
    return Array.isArray(ids) ? ids : undefined
  } catch (error) {
    devWarn('words of a finished round are unreadable', error)
    return undefined
  }
}

/** One that still waits for its answer belongs to this device alone. */
const changedTranslations = (since: number): SyncTranslateRow[] =>
  getDb()
    .all<Omit<SyncTranslateRow, 'deleted' | 'result'> & { deleted: number; result: string | null }>(
      `SELECT id, input, status, result, error, created_at AS createdAt, finished_at AS finishedAt, deleted,
         prompt_version AS promptVersion
       FROM translate_history WHERE updated_at > ? AND status <> 'pending'`,
      [since],
    )
    .map((row) => ({
      ...row,
      deleted: row.deleted === 1,
      result: parseAnswer(row.result),
    }))
