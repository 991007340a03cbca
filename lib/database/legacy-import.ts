import { legacyStore } from '@/platform/legacy-store'
import { devWarn } from '@/lib/dev-log'
import type { Database } from './connection'
import { transaction } from './transaction'

interface LegacyDeck {
  id: string
  name: string
  createdAt: number
  updatedAt?: number
  bestScore?: number
  lastScore?: number
  sessionsPlayed?: number
  words?: string[]
}

/** What the store may hold, and how each value gets into the database. */
const IMPORTS: Record<string, (db: Database, value: string) => void> = {
  flashcard_decks: importDecks,
  word_history: importHistory,
  font_scale: importFontScale,
  translate_cache: () => {},
  translate_history: () => {},
}

/**
 * Moves what the app kept before it had a database. A value leaves the old store only once it is in the database.
 * Tells whether everything was moved; what was not stays there for the next start.
 */
export async function migrateFromLegacyStore(db: Database, store = legacyStore): Promise<boolean> {
  let complete = true
  for (const [key, importValue] of Object.entries(IMPORTS)) {
    try {
      const value = await store.get(key)
      if (value === null) continue
      transaction(db, () => importValue(db, value))
      await store.remove([key])
    } catch (error) {
      devWarn(`import of ${key} from the legacy store failed`, error)
      complete = false
    }
  }
  return complete
}

function importDecks(db: Database, value: string) {
  for (const deck of JSON.parse(value) as LegacyDeck[]) {
    const createdAt = deck.createdAt || Date.now()
    db.run(
      `INSERT OR IGNORE INTO decks
        (id, name, created_at, updated_at, best_score, last_score, sessions_played) VALUES (?, ?, ?, ?, ?, ?, ?)`,
      [
        deck.id,
        deck.name,
        createdAt,
        deck.updatedAt || createdAt,
        deck.bestScore ?? null,
        deck.lastScore ?? null,
        deck.sessionsPlayed ?? 0,
      ],
    )
    deck.words?.forEach((word, position) =>
      db.run(
        `INSERT OR IGNORE INTO deck_words (deck_id, entry_id, simplified, position, added_at)
         VALUES (?, ?, ?, ?, ?)`,
        [deck.id, word, word, position, createdAt],
      ),
    )
  }
}

/** The list had no times, only an order: the newest first. */
function importHistory(db: Database, value: string) {
  const now = Date.now()
  const words = JSON.parse(value) as string[]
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
