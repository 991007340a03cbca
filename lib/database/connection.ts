import { openDatabase, type Database } from '@/platform/database'
import { devWarn } from '@/lib/dev-log'
import { nextEditTime } from './edit-time'
import type { SettingKey } from './setting-list'

export type { Database, SqlValue } from '@/platform/database'

const RUNTIME_SETTINGS = `
  PRAGMA temp_store = MEMORY;
  PRAGMA cache_size = -16000;
  PRAGMA mmap_size = 268435456;
  PRAGMA synchronous = NORMAL;
`

let connection: Database | undefined

/**
 * The app's one database, opened at the first call and never closed. `initDatabase` has to be that first
 * call, so no module may call this while it is being loaded.
 */
export function getDb(): Database {
  if (!connection) {
    connection = openDatabase('kavlo.db')
    try {
      connection.exec(RUNTIME_SETTINGS)
    } catch (error) {
      devWarn('runtime PRAGMA setup failed', error)
    }
  }
  return connection
}

export const isDatabaseOpen = () => connection !== undefined

export function getSetting(key: SettingKey): string | null {
  return getDb().first<{ value: string }>('SELECT value FROM settings WHERE key = ?', [key])?.value ?? null
}

/** Of a setting that several devices share, the one that was edited last holds. */
export function setSetting(key: SettingKey, value: string, editedAt = nextEditTime()): void {
  getDb().run('INSERT OR REPLACE INTO settings (key, value, updated_at) VALUES (?, ?, ?)', [
    key,
    value,
    editedAt,
  ])
}

export function getSettingEditTime(key: SettingKey): number {
  return getDb().first<{ at: number }>('SELECT updated_at AS at FROM settings WHERE key = ?', [key])?.at ?? 0
}

export function deleteSetting(key: SettingKey): void {
  getDb().run('DELETE FROM settings WHERE key = ?', [key])
}
