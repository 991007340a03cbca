import { legacyStore } from '@/platform/legacy-store'
import { devWarn } from '@/lib/dev-log'
import { isRecord } from '@/lib/is-record'
import type { Database } from './connection'
import { LATEST_TIME } from './edit-time'
import { transaction } from './transaction'

/** What the store may hold, and how each value gets into the database; what is of no use any more is never read. */
const IMPORTS: Record<string, ((db: Database, value: string) => void) | null> = {
  flashcard_decks: importDecks,
  word_history: importHistory,
  font_scale: importFontScale,
  translate_cache: null,
  translate_history: null,
}

/**
 * Moves what the app kept before it had a database. A value leaves the old store only once it is in the database.
 * Tells whether everything was moved; what was not stays there for the next start.
 */
export async function migrateFromLegacyStore(db: Database, store = legacyStore): Promise<boolean> {
  let complete = true
  for (const [key, importValue] of Object.entries(IMPORTS)) {
    try {
      const value = importValue ? await store.get(key) : null
      if (importValue && value !== null) transaction(db, () => importValue(db, value))
      await store.remove([key])
    } catch (error) {
      devWarn(`import of ${key} from the legacy store failed`, error)
      complete = false
    }
  }
  return complete
}

const isWord = (value: unknown): value is string => typeof value === 'string' && value !== ''
const numberOr = <Other>(value: unknown, other: Other) =>
  typeof value === 'number' && Math.abs(value) <= LATEST_TIME ? value : other

function importDecks(db: Database, value: string) {
  for (const deck of JSON.parse(value) as unknown[]) {
    if (!isRecord(deck) || !deck.id) continue
    const id = String(deck.id)
    const createdAt = numberOr(deck.createdAt, 0) || Date.now()
    db.run(
      `INSERT OR IGNORE INTO decks
        (id, name, created_at, updated_at, best_score, last_score, sessions_played) VALUES (?, ?, ?, ?, ?, ?, ?)`,
      [
        id,
        typeof deck.name === 'string' ? deck.name : '',
        createdAt,
        numberOr(deck.updatedAt, 0) || createdAt,
        numberOr(deck.bestScore, null),
        numberOr(deck.lastScore, null),
        numberOr(deck.sessionsPlayed, 0),
      ],
    )
    const words = Array.isArray(deck.words) ? deck.words.filter(isWord) : []
    words.forEach((word, position) =>
      db.run(
        `INSERT OR IGNORE INTO deck_words (deck_id, entry_id, simplified, position, added_at)
         VALUES (?, ?, ?, ?, ?)`,
        [id, word, word, position, createdAt],
      ),
    )
  }
}

/** The list had no times, only an order: the newest first. */
function importHistory(db: Database, value: string) {
  const now = Date.now()
  const words = (JSON.parse(value) as unknown[]).filter(isWord)
  words.forEach((word, i) =>
    db.run('INSERT OR IGNORE INTO word_history (entry_id, simplified, viewed_at) VALUES (?, ?, ?)', [
      word,
      word,
      now - i * 1000,
    ]),
  )
}

function importFontScale(db: Database, value: string) {
  db.run("INSERT OR IGNORE INTO settings (key, value) VALUES ('font_scale', ?)", [value])
}
