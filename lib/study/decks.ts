import { getDb } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import type { Row } from '@/lib/database/schema'
import { transaction } from '@/lib/database/transaction'
import { devWarn } from '@/lib/dev-log'
import { resolveSimplified } from '@/lib/dictionary/lookup'
import { emit, on } from '@/lib/events'
import { createSignal, useStore } from '@/lib/store'
import { getCachedDeckEntryIds } from './deck-content'
import { newId } from './ids'
import { scheduleSync } from './schedule-sync'

/** A named list of dictionary words: the user's own, or a read-only one that the server publishes. */
export interface Deck {
  id: string
  name: string
  /** Entry ids, in the deck's order. */
  words: string[]
  createdAt: number
  updatedAt: number
  /** Scores of finished rounds, in percent. */
  bestScore?: number
  lastScore?: number
  sessionsPlayed: number
  kind: 'user' | 'published'
  readOnly: boolean
  publishedDeckId?: number
}

/** The deck that was practised or made last comes first. */
export function loadDecksFromDb(): Deck[] {
  const rows = getDb().all<Row<'decks'>>(
    `SELECT decks.*, COALESCE(MAX(finished_at), created_at) AS last_activity
     FROM decks LEFT JOIN deck_sessions ON deck_id = decks.id
     WHERE is_deleted = 0 GROUP BY decks.id ORDER BY last_activity DESC, decks.rowid DESC`,
  )
  // as one text a deck, since many rows are slow to fetch
  const lists = getDb().all<{ deck_id: string; words: string }>(
    `SELECT deck_id, json_group_array(entry_id ORDER BY position) AS words
     FROM deck_words WHERE is_deleted = 0 GROUP BY deck_id`,
  )
  const words = new Map(lists.map(({ deck_id, words }) => [deck_id, JSON.parse(words) as string[]]))

  return rows.map((row) => ({
    id: row.id,
    name: row.name,
    words: row.read_only ? getCachedDeckEntryIds(row.id) : (words.get(row.id) ?? []),
    createdAt: row.created_at,
    updatedAt: row.updated_at,
    bestScore: row.best_score ?? undefined,
    lastScore: row.last_score ?? undefined,
    sessionsPlayed: row.sessions_played,
    kind: row.kind === 'published' ? 'published' : 'user',
    readOnly: row.read_only === 1,
    publishedDeckId: row.published_deck_id ?? undefined,
  }))
}

let snapshot: Deck[] | undefined
const changed = createSignal()

export const getDecksSnapshot = (): Deck[] => (snapshot ??= loadDecksFromDb())

export const subscribeDecks = changed.subscribe

export function invalidateDecks(): void {
  snapshot = undefined
  changed.send()
}

on('decks-changed', invalidateDecks)
on('data-cleared', invalidateDecks)

/** For screens: the decks, and what can be done with them. */
export function useDecks() {
  const decks = useStore({ get: getDecksSnapshot, subscribe: subscribeDecks })
  const getDecksForWord = (entryId: string): string[] =>
    decks.filter(({ words }) => words.includes(entryId)).map(({ id }) => id)
  return { decks, getDecksForWord, ...operations }
}

// Each change is written before its promise is returned, so that the next one may build on it at once

const operations = {
  refresh: invalidateDecks,
  createDeck,
  deleteDeck,
  renameDeck,
  addWordToDeck,
  addWordsToDeck,
  removeWordFromDeck,
  reorderDeckWords,
  recordScore,
}

export async function createDeck(name: string): Promise<Deck> {
  const id = newId()
  const now = nextEditTime()
  getDb().run('INSERT INTO decks (id, name, created_at, updated_at) VALUES (?, ?, ?, ?)', [
    id,
    name,
    now,
    now,
  ])
  announce()
  return {
    id,
    name,
    words: [],
    createdAt: now,
    updatedAt: now,
    sessionsPlayed: 0,
    kind: 'user',
    readOnly: false,
  }
}

/** The row stays, hidden, until the server has heard of it. */
export async function deleteDeck(deckId: string): Promise<void> {
  getDb().run('UPDATE decks SET is_deleted = 1, updated_at = ? WHERE id = ?', [nextEditTime(), deckId])
  announce()
}

export async function renameDeck(deckId: string, name: string): Promise<void> {
  getDb().run('UPDATE decks SET name = ?, updated_at = ? WHERE id = ?', [name, nextEditTime(), deckId])
  announce()
}

export async function addWordToDeck(deckId: string, entryId: string): Promise<void> {
  if (!hasWord(deckId, entryId)) await addWordsToDeck(deckId, [entryId])
}

/** Appends those words that the deck lacks. */
export async function addWordsToDeck(deckId: string, entryIds: string[]): Promise<void> {
  changeWords(deckId, (now) => {
    let position = lastPosition(deckId)
    for (const entryId of entryIds) {
      if (hasWord(deckId, entryId)) continue
      // a word that was taken out before still has its row
      getDb().run(
        `INSERT INTO deck_words (deck_id, entry_id, simplified, position, added_at, updated_at)
         VALUES (?, ?, ?, ?, ?, ?)
         ON CONFLICT (deck_id, entry_id) DO UPDATE SET
           simplified = excluded.simplified, position = excluded.position,
           added_at = excluded.added_at, updated_at = excluded.updated_at, is_deleted = 0`,
        [deckId, entryId, resolveSimplified(entryId), ++position, now, now],
      )
    }
  })
}

export async function removeWordFromDeck(deckId: string, entryId: string): Promise<void> {
  changeWords(deckId, (now) =>
    getDb().run('UPDATE deck_words SET is_deleted = 1, updated_at = ? WHERE deck_id = ? AND entry_id = ?', [
      now,
      deckId,
      entryId,
    ]),
  )
}

export async function reorderDeckWords(deckId: string, entryIds: string[]): Promise<void> {
  try {
    changeWords(deckId, (now) => {
      const move = getDb().prepare(
        'UPDATE deck_words SET position = ?, updated_at = ? WHERE deck_id = ? AND entry_id = ? AND is_deleted = 0',
      )
      try {
        entryIds.forEach((entryId, position) => move.run([position, now, deckId, entryId]))
      } finally {
        move.finalize()
      }
    })
  } catch (error) {
    devWarn('reorderDeckWords failed', error)
    throw error
  }
}

/** Notes the result of a round, in percent. */
export async function recordScore(deckId: string, score: number): Promise<void> {
  getDb().run(
    `UPDATE decks SET last_score = ?, best_score = MAX(COALESCE(best_score, 0), ?),
       sessions_played = sessions_played + 1, updated_at = ?
     WHERE id = ?`,
    [score, score, nextEditTime(), deckId],
  )
  announce()
}

const hasWord = (deckId: string, entryId: string): boolean =>
  getDb().first('SELECT 1 AS x FROM deck_words WHERE deck_id = ? AND entry_id = ? AND is_deleted = 0', [
    deckId,
    entryId,
  ]) !== null

/** -1 when the deck is empty. */
const lastPosition = (deckId: string): number =>
  getDb().first<{ last: number | null }>(
    'SELECT MAX(position) AS last FROM deck_words WHERE deck_id = ? AND is_deleted = 0',
    [deckId],
  )?.last ?? -1

/** `write` gets the stamp by which other devices learn of the change. */
function changeWords(deckId: string, write: (now: number) => void): void {
  const db = getDb()
  if (db.first<{ read_only: number }>('SELECT read_only FROM decks WHERE id = ?', [deckId])?.read_only) {
    devWarn(`deck ${deckId} is read-only; ignoring word mutation`)
    return
  }
  const now = nextEditTime()
  transaction(db, () => {
    write(now)
    db.run('UPDATE decks SET updated_at = ? WHERE id = ?', [now, deckId])
  })
  announce()
}

function announce(): void {
  emit('decks-changed')
  scheduleSync()
}
