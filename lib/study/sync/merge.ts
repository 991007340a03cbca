import { deleteActiveSession } from '@/lib/active-session'
import { getDb, type SqlValue } from '@/lib/database/connection'
import { rereadSettings } from '@/lib/database/settings'
import { transaction } from '@/lib/database/transaction'
import { devLog, devWarn } from '@/lib/dev-log'
import { resolveSimplified } from '@/lib/dictionary/lookup'
import { applySrsRow, reconcileSrsFromStats } from '../srs-merge'
import { notifySrsChanged } from '../word-srs'
import {
  SYNCED_SETTINGS,
  type DeckSession,
  type SyncDeck,
  type SyncDeckWord,
  type SyncHistoryRow,
  type SyncResponse,
  type SyncSetting,
  type SyncTranslateRow,
  type WordStatsRow,
} from './wire'

/** Which kinds of rows were brought up to date. */
export interface Merged {
  decks: boolean
  history: boolean
  translations: boolean
}

/**
 * Brings the server's rows into the tables. Applying an answer twice changes nothing. Rows that the user changed after
 * `sentAt`, when the request was put together, are newer than what the server answers: they stay and go out next time.
 */
export function mergeAnswer(answer: SyncResponse, sentAt: number): Merged {
  const decks = (answer.decks ?? []).filter((deck) => mergeDeck(deck, sentAt)).length > 0
  const history = applyRows('word_history', answer.wordHistory, (row) => mergeView(row, sentAt)) > 0
  if (applyRows('setting', answer.settings, mergeSetting) > 0) {
    rereadSettings()
    notifySrsChanged()
  }
  applyRows('deck_session', answer.deckSessions, mergeSession)
  applyRows('word_stat', answer.wordStats, mergeStats)
  if (applyRows('word_srs', answer.wordSrs, applySrsRow) > 0) notifySrsChanged()
  try {
    const healed = reconcileSrsFromStats()
    if (healed > 0) devLog(`srs reconcile: healed ${healed} words from stats`)
  } catch (error) {
    devWarn('srs reconcile failed', error)
  }
  const translations =
    applyRows('translate_history', answer.translateHistory, (row) => mergeTranslation(row, sentAt)) > 0
  return { decks, history, translations }
}

/** Applies each row of a list; `apply` tells whether it changed anything. One that can't be applied is left out. */
function applyRows<Row>(name: string, rows: Row[] = [], apply: (row: Row) => boolean): number {
  if (rows.length === 0) return 0
  let changed = 0
  let skipped = 0
  transaction(getDb(), () => {
    for (const row of rows) {
      try {
        if (apply(row)) changed++
      } catch (error) {
        skipped++
        devWarn(`Sync: skipped ${name} row`, error)
      }
    }
  })
  if (skipped > 0) devWarn(`Sync: ${skipped} ${name} row(s) skipped`)
  return changed
}

/** Inserts the row, or updates every column of the one with its key: replacing it would take its words along. */
function upsert(table: string, key: string, row: Record<string, SqlValue>): void {
  const columns = Object.keys(row)
  getDb().run(
    `INSERT INTO ${table} (${columns.join(', ')}) VALUES (${columns.map(() => '?').join(', ')})
     ON CONFLICT (${key}) DO UPDATE SET ${columns.map((column) => `${column} = excluded.${column}`).join(', ')}`,
    Object.values(row),
  )
}

const keyOf = ({ entryId, simplified }: { entryId?: string; simplified?: string }): string => {
  const key = entryId || simplified
  if (!key) throw new Error('no key')
  return key
}

function mergeDeck(deck: Partial<SyncDeck>, sentAt: number): boolean {
  const id = deck?.id
  if (!id) {
    devWarn('Sync: skipped a server deck with no id')
    return false
  }
  try {
    transaction(getDb(), () => (deck.isDeleted ? removeDeck(id) : writeDeck(id, deck, sentAt)))
    return true
  } catch (error) {
    devWarn(`Sync: skipped deck ${id}`, error)
    return false
  }
}

function removeDeck(id: string): void {
  const db = getDb()
  for (const table of ['deck_words', 'deck_manifests']) db.run(`DELETE FROM ${table} WHERE deck_id = ?`, [id])
  db.run('DELETE FROM decks WHERE id = ?', [id])
  devLog(`Sync: deleted deck ${id}`)
}

function writeDeck(id: string, deck: Partial<SyncDeck>, sentAt: number): void {
  const db = getDb()
  const { updatedAt = 0, readOnly, words } = deck
  const local = db.first<{ updated_at: number }>('SELECT updated_at FROM decks WHERE id = ?', [id])
  const isEdited = local !== null && local.updated_at >= sentAt && local.updated_at >= updatedAt
  // only the server decides these
  const kind = {
    kind: deck.kind ?? 'user',
    read_only: readOnly ? 1 : 0,
    published_deck_id: deck.publishedDeckId ?? null,
  }
  if (isEdited) {
    db.run('UPDATE decks SET kind = ?, read_only = ?, published_deck_id = ? WHERE id = ?', [
      ...Object.values(kind),
      id,
    ])
  } else {
    upsert('decks', 'id', {
      id,
      ...kind,
      name: deck.name ?? '',
      created_at: deck.createdAt ?? 0,
      updated_at: updatedAt,
      best_score: deck.bestScore ?? null,
      last_score: deck.lastScore ?? null,
      sessions_played: deck.sessionsPlayed ?? 0,
      is_deleted: 0,
    })
  }
  db.run(`DELETE FROM ${readOnly ? 'deck_words' : 'deck_manifests'} WHERE deck_id = ?`, [id])
  if (!words || readOnly) return

  const counts = { applied: 0, kept: 0, skipped: 0 }
  for (const word of words) counts[mergeDeckWord(id, word)]++
  if (counts.skipped > 0) devWarn(`Sync deck ${id}: skipped ${counts.skipped} word row(s) with no key`)
  if (counts.applied + counts.kept > 0)
    devLog(`Sync deck ${deck.name}: applied=${counts.applied} keptLocal=${counts.kept}`)
}

/** Of two versions of a word the later one counts, the server's where both are of one moment. */
function mergeDeckWord(deckId: string, word: Partial<SyncDeckWord>): 'applied' | 'kept' | 'skipped' {
  const key = word.entryId || word.simplified
  if (!key) return 'skipped'
  const stamp = word.updatedAt || word.addedAt || 0
  const local = getDb().first<{ stamp: number }>(
    `SELECT CASE updated_at WHEN 0 THEN added_at ELSE updated_at END AS stamp
     FROM deck_words WHERE deck_id = ? AND entry_id = ?`,
    [deckId, key],
  )
  if (local && local.stamp > stamp) return 'kept'
  const written = word.simplified || resolveSimplified(key)
  upsert('deck_words', 'deck_id, entry_id', {
    deck_id: deckId,
    entry_id: key,
    simplified: written === key ? key.split('-')[0]! : written,
    position: word.position ?? 0,
    added_at: word.addedAt ?? 0,
    updated_at: stamp,
    is_deleted: word.isDeleted ? 1 : 0,
  })
  return 'applied'
}

function mergeView(row: Partial<SyncHistoryRow>, sentAt: number): boolean {
  const key = keyOf(row)
  const viewedAt = row.viewedAt ?? 0
  const local = getDb().first<{ viewed_at: number }>(
    'SELECT viewed_at FROM word_history WHERE entry_id = ?',
    [key],
  )
  if (local && local.viewed_at >= sentAt && local.viewed_at >= viewedAt) return false
  upsert('word_history', 'entry_id', {
    entry_id: key,
    simplified: row.simplified ?? key,
    viewed_at: viewedAt,
  })
  return true
}

/** Keeps the time of the edit: with a new one the value would go back and forth between the devices. */
function mergeSetting({ key, value, clientUpdatedAt }: Partial<SyncSetting>): boolean {
  if (!key) throw new Error('no key')
  const stamp = Number(clientUpdatedAt)
  if (!SYNCED_SETTINGS.includes(key) || typeof value !== 'string' || !(stamp > 0 && stamp < Infinity))
    return false
  const local = getDb().first<{ value: string; updated_at: number }>(
    'SELECT value, updated_at FROM settings WHERE key = ?',
    [key],
  )
  if (local && local.updated_at >= stamp) return false
  upsert('settings', 'key', { key, value, updated_at: stamp })
  if (local?.value === value) return false
  if (key === 'fc_learn_order') deleteActiveSession('learn')
  return true
}

/** A finished round never changes. */
function mergeSession(round: Partial<DeckSession>): boolean {
  if (!round.id) throw new Error('no id')
  const list = (ids: string[] | undefined) => (ids ? JSON.stringify(ids) : null)
  getDb().run(
    `INSERT INTO deck_sessions (id, deck_id, source_type, source_label, mode, started_at, finished_at, total_cards,
       correct_count, retry_count, wrong_words, wrong_entry_ids, practiced_entry_ids, elapsed_ms, updated_at)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?) ON CONFLICT (id) DO NOTHING`,
    [
      round.id,
      round.deckId ?? null,
      round.sourceType ?? '',
      round.sourceLabel ?? '',
      round.mode ?? 'vocabulary',
      round.startedAt ?? 0,
      round.finishedAt ?? 0,
      round.totalCards ?? 0,
      round.correctCount ?? 0,
      round.retryCount ?? 0,
      JSON.stringify(round.wrongWords ?? []),
      list(round.wrongEntryIds),
      list(round.practicedEntryIds),
      round.elapsedMs ?? null,
      round.updatedAt ?? 0,
    ],
  )
  return true
}

function mergeStats(row: Partial<WordStatsRow>): boolean {
  const key = keyOf(row)
  const local = getDb().first<{ updated_at: number }>(
    'SELECT updated_at FROM word_stats WHERE entry_id = ?',
    [key],
  )
  if (local && local.updated_at >= (row.updatedAt ?? 0)) return false
  upsert('word_stats', 'entry_id', {
    entry_id: key,
    simplified: row.simplified ?? null,
    view_count: row.viewCount ?? 0,
    fc_seen: row.fcSeen ?? 0,
    fc_correct: row.fcCorrect ?? 0,
    fc_wrong: row.fcWrong ?? 0,
    fc_streak: row.fcStreak ?? 0,
    fc_last_seen: row.fcLastSeen ?? null,
    stroke_seen: row.strokeSeen ?? 0,
    stroke_correct: row.strokeCorrect ?? 0,
    stroke_wrong: row.strokeWrong ?? 0,
    stroke_streak: row.strokeStreak ?? 0,
    stroke_last_seen: row.strokeLastSeen ?? null,
    first_seen_at: row.firstSeenAt ?? null,
    last_seen_at: row.lastSeenAt ?? null,
    updated_at: row.updatedAt ?? Date.now(),
  })
  return true
}

function mergeTranslation(row: Partial<SyncTranslateRow>, sentAt: number): boolean {
  const { id, input, status } = row
  if (!id || typeof input !== 'string') throw new Error('malformed row')
  // the server's clock may be ahead, and what it says next has to count as newer
  const stamp = Math.min(row.updatedAt ?? row.finishedAt ?? row.createdAt ?? sentAt, sentAt)
  const local = getDb().first<{ updated_at: number; result: string | null }>(
    'SELECT updated_at, result FROM translate_history WHERE id = ?',
    [id],
  )
  if (local && (local.updated_at >= stamp || status === 'pending')) return false
  upsert('translate_history', 'id', {
    id,
    input,
    input_lower: input.trim().toLowerCase(),
    status: status ?? '',
    result: row.result == null ? (local?.result ?? null) : JSON.stringify(row.result),
    error: row.error ?? null,
    created_at: row.createdAt ?? stamp,
    finished_at: row.finishedAt ?? null,
    updated_at: stamp,
    deleted: row.deleted ? 1 : 0,
    prompt_version: row.promptVersion ?? 1,
    // the history makes these anew
    preview: null,
    search_text: null,
  })
  return true
}
