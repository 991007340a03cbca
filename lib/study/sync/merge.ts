import { deleteActiveSession } from '@/lib/active-session'
import { getDb, type SqlValue } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import { moveSavedWords } from '@/lib/database/replaced-entries'
import type { Row } from '@/lib/database/schema'
import { SYNCED_SETTINGS } from '@/lib/database/setting-list'
import { rereadSettings } from '@/lib/database/settings'
import { transaction } from '@/lib/database/transaction'
import { devLog, devWarn } from '@/lib/dev-log'
import { resolveSimplified } from '@/lib/dictionary/lookup'
import { applySrsRow, reconcileSrsFromStats } from '../srs-merge'
import { notifySrsChanged } from '../word-srs'
import { countIn, timeIn } from './received'
import { editTimeOf, holds, isSame, storedRow, takeLater, upsert, type Told } from './take-later'
import {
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
 * Brings the server's rows into the tables. Applying an answer twice changes nothing. What the user has changed since
 * the request was put together stays and goes out next time.
 */
export function mergeAnswer(answer: SyncResponse, told: Told): Merged {
  const decks = listOf(answer.decks).filter((deck) => mergeDeck(deck, told)).length > 0
  const history = applyRows('word_history', answer.wordHistory, (row) => mergeView(row, told)) > 0
  if (applyRows('setting', answer.settings, (row) => mergeSetting(row, told)) > 0) {
    rereadSettings()
    notifySrsChanged()
  }
  applyRows('deck_session', answer.deckSessions, mergeSession)
  applyRows('word_stat', answer.wordStats, (row) => mergeStats(row, told))
  if (applyRows('word_srs', answer.wordSrs, (row) => applySrsRow(row, told)) > 0) notifySrsChanged()
  moveSavedWords()
  healSchedule()
  const translations =
    applyRows('translate_history', answer.translateHistory, (row) => mergeTranslation(row, told)) > 0
  return { decks, history, translations }
}

/** Brings the review of words in line with their answers, wherever those were given. */
export function healSchedule(): void {
  try {
    const healed = reconcileSrsFromStats()
    if (healed > 0) devLog(`srs reconcile: healed ${healed} words from stats`)
  } catch (error) {
    devWarn('srs reconcile failed', error)
  }
}

const listOf = <Row>(rows: Row[] | undefined): Row[] => (Array.isArray(rows) ? rows : [])

/** Applies each row of a list; `apply` tells whether it changed anything. One that can't be applied is left out. */
function applyRows<Row>(name: string, list: Row[] | undefined, apply: (row: Row) => boolean): number {
  const rows = listOf(list)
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

const keyOf = ({ entryId, simplified }: { entryId?: string; simplified?: string }): string => {
  const key = entryId || simplified
  if (!key) throw new Error('no key')
  return key
}

function mergeDeck(deck: Partial<SyncDeck>, told: Told): boolean {
  const id = deck?.id
  if (!id) {
    devWarn('Sync: skipped a server deck with no id')
    return false
  }
  try {
    transaction(getDb(), () => (deck.isDeleted ? removeDeck(id) : writeDeck(id, deck, told)))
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

/** Words of earlier versions of the app have none of their own. */
const WORD_TIME = 'CASE updated_at WHEN 0 THEN added_at ELSE updated_at END'

function writeDeck(id: string, deck: Partial<SyncDeck>, told: Told): void {
  const db = getDb()
  const { readOnly, words } = deck
  const updatedAt = editTimeOf(deck.updatedAt)
  const local = db.first<{ updated_at: number }>('SELECT updated_at FROM decks WHERE id = ?', [id])
  const isEdited = local !== null && local.updated_at > told.until
  // only the server decides these
  const kind = {
    kind: deck.kind ?? 'user',
    read_only: readOnly ? 1 : 0,
    published_deck_id: countIn(deck.publishedDeckId) ?? null,
  }
  if (isEdited) {
    db.run('UPDATE decks SET kind = ?, read_only = ?, published_deck_id = ?, updated_at = ? WHERE id = ?', [
      ...Object.values(kind),
      local.updated_at > updatedAt ? local.updated_at : nextEditTime(),
      id,
    ])
  } else {
    upsert('decks', 'id', {
      id,
      ...kind,
      name: deck.name ?? '',
      created_at: timeIn(deck.createdAt) ?? 0,
      updated_at: updatedAt,
      best_score: countIn(deck.bestScore) ?? null,
      last_score: countIn(deck.lastScore) ?? null,
      sessions_played: countIn(deck.sessionsPlayed) ?? 0,
      is_deleted: 0,
    })
  }
  db.run(`DELETE FROM ${readOnly ? 'deck_words' : 'deck_manifests'} WHERE deck_id = ?`, [id])
  if (!Array.isArray(words) || readOnly) return
  // an account that comes back gets its decks as it knows them
  if (told.isFirst)
    db.run(`DELETE FROM deck_words WHERE deck_id = ? AND ${WORD_TIME} <= ?`, [id, told.othersUntil])

  const counts = { applied: 0, kept: 0, skipped: 0 }
  for (const word of words) counts[mergeDeckWord(id, word, told)]++
  if (counts.skipped > 0) devWarn(`Sync deck ${id}: skipped ${counts.skipped} word row(s) with no key`)
  if (counts.applied + counts.kept > 0)
    devLog(`Sync deck ${id}: applied=${counts.applied} keptLocal=${counts.kept}`)
}

/** Of two versions of a word the later one counts, the server's where both are of one moment. */
function mergeDeckWord(
  deckId: string,
  word: Partial<SyncDeckWord>,
  told: Told,
): 'applied' | 'kept' | 'skipped' {
  const key = word?.entryId || word?.simplified
  if (!key) return 'skipped'
  const stamp = editTimeOf(word.updatedAt) || editTimeOf(word.addedAt)
  const local = getDb().first<{ stamp: number }>(
    `SELECT ${WORD_TIME} AS stamp
     FROM deck_words WHERE deck_id = ? AND entry_id = ?`,
    [deckId, key],
  )
  if (local && holds(local.stamp, stamp, told)) {
    if (local.stamp <= stamp)
      getDb().run('UPDATE deck_words SET updated_at = ? WHERE deck_id = ? AND entry_id = ?', [
        nextEditTime(),
        deckId,
        key,
      ])
    return 'kept'
  }
  const written = word.simplified || resolveSimplified(key)
  upsert('deck_words', 'deck_id, entry_id', {
    deck_id: deckId,
    entry_id: key,
    simplified: written === key ? key.split('-')[0]! : written,
    position: countIn(word.position) ?? 0,
    added_at: timeIn(word.addedAt) ?? 0,
    updated_at: stamp,
    is_deleted: word.isDeleted ? 1 : 0,
  })
  return 'applied'
}

function mergeView(row: Partial<SyncHistoryRow>, told: Told): boolean {
  const key = keyOf(row)
  const viewedAt = editTimeOf(row.viewedAt)
  const local = storedRow('word_history', 'entry_id', key)
  if (local && Number(local.viewed_at) > told.until) return false
  upsert('word_history', 'entry_id', {
    entry_id: key,
    simplified: row.simplified ?? key,
    viewed_at: viewedAt,
  })
  return true
}

/** Keeps the time of the edit: with a new one the value would go back and forth between the devices. */
function mergeSetting({ key, value, clientUpdatedAt }: Partial<SyncSetting>, told: Told): boolean {
  if (!key) throw new Error('no key')
  const stamp = editTimeOf(clientUpdatedAt)
  if (!SYNCED_SETTINGS.includes(key) || typeof value !== 'string' || stamp === 0) return false
  const before = storedRow('settings', 'key', key)?.value
  if (!takeLater('settings', 'key', { key, value, updated_at: stamp }, told) || before === value) return false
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
      timeIn(round.startedAt) ?? 0,
      timeIn(round.finishedAt) ?? 0,
      countIn(round.totalCards) ?? 0,
      countIn(round.correctCount) ?? 0,
      countIn(round.retryCount) ?? 0,
      JSON.stringify(round.wrongWords ?? []),
      list(round.wrongEntryIds),
      list(round.practicedEntryIds),
      countIn(round.elapsedMs) ?? null,
      editTimeOf(round.updatedAt),
    ],
  )
  return true
}

function mergeStats(row: Partial<WordStatsRow>, told: Told): boolean {
  const key = keyOf(row)
  const stats: Record<keyof Row<'word_stats'>, SqlValue> & { updated_at: number } = {
    entry_id: key,
    simplified: row.simplified ?? null,
    view_count: countIn(row.viewCount) ?? 0,
    fc_seen: countIn(row.fcSeen) ?? 0,
    fc_correct: countIn(row.fcCorrect) ?? 0,
    fc_wrong: countIn(row.fcWrong) ?? 0,
    fc_streak: countIn(row.fcStreak) ?? 0,
    fc_last_seen: timeIn(row.fcLastSeen) ?? null,
    stroke_seen: countIn(row.strokeSeen) ?? 0,
    stroke_correct: countIn(row.strokeCorrect) ?? 0,
    stroke_wrong: countIn(row.strokeWrong) ?? 0,
    stroke_streak: countIn(row.strokeStreak) ?? 0,
    stroke_last_seen: timeIn(row.strokeLastSeen) ?? null,
    first_seen_at: timeIn(row.firstSeenAt) ?? null,
    last_seen_at: timeIn(row.lastSeenAt) ?? null,
    updated_at: row.updatedAt === undefined ? nextEditTime() : editTimeOf(row.updatedAt),
  }
  return takeLater('word_stats', 'entry_id', stats, told)
}

/** Translations have the times of the server, which say nothing about ours: what it was told, it knows best. */
function mergeTranslation(row: Partial<SyncTranslateRow>, told: Told): boolean {
  const { id, input, status } = row
  if (!id || typeof input !== 'string') throw new Error('malformed row')
  const finishedAt = editTimeOf(row.finishedAt)
  const stamp = editTimeOf(row.updatedAt) || finishedAt || editTimeOf(row.createdAt) || told.until
  const local = storedRow('translate_history', 'id', id)
  if (local) {
    const ours = Number(local.updated_at)
    const isWaiting = local.status === 'pending' && ours >= stamp
    if (status === 'pending' || isWaiting || ours > told.until) return false
  }
  const content = {
    id,
    input,
    input_lower: input.trim().toLowerCase(),
    status: status ?? '',
    result: row.result == null ? (local?.result ?? null) : JSON.stringify(row.result),
    error: row.error ?? null,
    created_at: timeIn(row.createdAt) ?? stamp,
    finished_at: timeIn(row.finishedAt) ?? null,
    deleted: row.deleted ? 1 : 0,
    prompt_version: countIn(row.promptVersion) ?? 1,
  }
  if (local && isSame(local, content)) return false
  upsert('translate_history', 'id', {
    ...content,
    updated_at: Math.min(stamp, told.until),
    // the history makes these anew
    preview: null,
    search_text: null,
  })
  return true
}
