import { getDb } from './connection'

/** Markers, data versions and sync state: what the app notes for itself, apart from the user's settings. */
export function getMeta(key: string, db = getDb()): string | null {
  return db.first<{ value: string }>('SELECT value FROM meta WHERE key = ?', [key])?.value ?? null
}

export function setMeta(key: string, value: string, db = getDb()): void {
  db.run('INSERT OR REPLACE INTO meta (key, value) VALUES (?, ?)', [key, value])
}

export function deleteMeta(key: string, db = getDb()): void {
  db.run('DELETE FROM meta WHERE key = ?', [key])
}
