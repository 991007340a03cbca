import { openDatabaseSync } from 'expo-sqlite'
import type { Database, StorageProblem } from './database.types'
import { jsonInsert } from './insert-rows'

export type { Database, Insert, SqlValue, Statement, StorageProblem } from './database.types'

/**
 * Makes the database engine ready; `openDatabase` may be called once this has resolved. In a browser only one
 * tab at a time can have the database: `onBusy` is called when another one does, and this resolves when that
 * one is closed.
 */
export async function loadDatabaseEngine(_onBusy?: () => void): Promise<void> {}

/** Calls `listener` when the database can't be saved, at once if that has already happened. */
export function onStorageProblem(_listener: (problem: StorageProblem) => void): void {}

/**
 * Resolves when nothing written so far can be lost any more. Small changes are safe at once; after large ones a
 * browser needs a while, and until then a crash takes later changes with it.
 */
export async function databaseSaved(): Promise<void> {}

const fileAddress = (path: string) => (path.startsWith('file://') ? path : `file://${path}`)

export function openDatabase(name: string): Database {
  const db = openDatabaseSync(name)
  return {
    file: fileAddress(db.databasePath),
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
    insertRows: (insert, rows) => void db.runSync(jsonInsert(insert), JSON.stringify(rows)),
  }
}
