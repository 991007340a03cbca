import type { Database } from './database.types'
import { sqlite3InitModule, wrapWasmDatabase, type Sqlite3Static } from './sqlite/sqlite-wasm'

export type { Database, Insert, SqlValue, Statement, StorageProblem } from './database.types'

let sqlite: Sqlite3Static | undefined

export async function loadDatabaseEngine(): Promise<void> {
  sqlite ??= await sqlite3InitModule()
}

export function onStorageProblem(): void {}
export async function databaseSaved(): Promise<void> {}

/** For tests: every call opens a new, empty database in memory. */
export function openDatabase(_name: string): Database {
  if (!sqlite) throw new Error('loadDatabaseEngine has not finished')
  return wrapWasmDatabase(sqlite, new sqlite.oo1.DB(':memory:'))
}
