import { openDatabaseSync } from 'expo-sqlite'
import type { Database } from './database.types'

export type { Database, SqlValue, Statement } from './database.types'

/** Makes the database engine ready; `openDatabase` may be called once this has resolved. */
export async function loadDatabaseEngine(): Promise<void> {}

export function openDatabase(name: string): Database {
  const db = openDatabaseSync(name)
  return {
    exec: (script) => db.execSync(script),
    run: (sql, values = []) => void db.runSync(sql, values),
    first: (sql, values = []) => db.getFirstSync(sql, values),
    all: (sql, values = []) => db.getAllSync(sql, values),
    prepare(sql) {
      const statement = db.prepareSync(sql)
      return {
        run: (values) => void statement.executeSync(values),
        finalize: () => statement.finalizeSync(),
      }
    },
  }
}
