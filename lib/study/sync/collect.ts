import { getDb } from '@/lib/database/connection'
import type { Row, TableName } from '@/lib/database/schema'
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

/** By column the field that takes it to the user's other devices. Null keeps it here, so that a new one has to decide. */
type Travels<Table extends TableName, Sent> = Record<keyof Row<Table>, keyof Sent | null>

const DECKS: Travels<'decks', SyncDeck> = {
  id: 'id',
  name: 'name',
  created_at: 'createdAt',
  updated_at: 'updatedAt',
  best_score: 'bestScore',
  last_score: 'lastScore',
  sessions_played: 'sessionsPlayed',
  is_deleted: 'isDeleted',
  read_only: 'readOnly',
  // the server tells both
  kind: null,
  published_deck_id: null,
}

const DECK_WORDS: Travels<'deck_words', SyncDeckWord> = {
  // they travel within their deck
  deck_id: null,
  entry_id: 'entryId',
  simplified: 'simplified',
  position: 'position',
  added_at: 'addedAt',
  updated_at: 'updatedAt',
  is_deleted: 'isDeleted',
}

const SESSIONS: Travels<'deck_sessions', DeckSession> = {
  id: 'id',
  deck_id: 'deckId',
  source_type: 'sourceType',
  source_label: 'sourceLabel',
  mode: 'mode',
  started_at: 'startedAt',
  finished_at: 'finishedAt',
  total_cards: 'totalCards',
  correct_count: 'correctCount',
  retry_count: 'retryCount',
  wrong_words: 'wrongWords',
  wrong_entry_ids: 'wrongEntryIds',
  practiced_entry_ids: 'practicedEntryIds',
  elapsed_ms: 'elapsedMs',
  updated_at: 'updatedAt',
}

const STATS: Travels<'word_stats', WordStatsRow> = {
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

const TRANSLATIONS: Travels<'translate_history', SyncTranslateRow> = {
  id: 'id',
  input: 'input',
  status: 'status',
  result: 'result',
  error: 'error',
  created_at: 'createdAt',
  finished_at: 'finishedAt',
  deleted: 'deleted',
  prompt_version: 'promptVersion',
  // the server has its own
  updated_at: null,
  // each device makes them from the others
  input_lower: null,
  preview: null,
  search_text: null,
}

const sent = (columns: Record<string, string | null>): string =>
  Object.entries(columns)
    .flatMap(([column, field]) => (field ? `${column} AS ${field}` : []))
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
    wordStats: getDb().all<WordStatsRow>(`SELECT ${sent(STATS)} FROM word_stats WHERE updated_at > ?`, [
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
      `SELECT ${sent(DECKS)} FROM decks WHERE updated_at > ?`,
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
      `SELECT ${sent(DECK_WORDS)} FROM deck_words WHERE deck_id = ? ORDER BY position`,
      [deckId],
    )
    .map((word) => ({
      ...word,
      updatedAt: word.updatedAt || word.addedAt,
      isDeleted: word.isDeleted === 1,
    }))

type SessionRow = Omit<DeckSession, 'wrongWords' | 'wrongEntryIds' | 'practicedEntryIds' | 'elapsedMs'> &
  Record<'wrongWords' | 'wrongEntryIds' | 'practicedEntryIds', string | null> & { elapsedMs: number | null }

const changedSessions = (since: number): DeckSession[] =>
  getDb()
    .all<SessionRow>(`SELECT ${sent(SESSIONS)} FROM deck_sessions WHERE updated_at > ?`, [since])
    .map(({ wrongWords, wrongEntryIds, practicedEntryIds, elapsedMs, ...session }) => ({
      ...session,
      elapsedMs: elapsedMs ?? 0,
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
      `SELECT ${sent(TRANSLATIONS)} FROM translate_history WHERE updated_at > ? AND status <> 'pending'`,
      [since],
    )
    .map((row) => ({
      ...row,
      deleted: row.deleted === 1,
      result: parseAnswer(row.result),
    }))
