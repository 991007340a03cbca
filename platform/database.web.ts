import type { Database } from './database.types'
import { sqlite3InitModule, wrapWasmDatabase, type Sqlite3Static } from './sqlite-wasm'

export type { Database, SqlValue, Statement } from './database.types'

let sqlite: Sqlite3Static | undefined

export async function loadDatabaseEngine(): Promise<void> {
  const wasm = await fetch(require('@sqlite.org/sqlite-wasm/sqlite3.wasm'))
  const init = sqlite3InitModule as (options: { wasmBinary: ArrayBuffer }) => Promise<Sqlite3Static>
  sqlite ??= await init({ wasmBinary: await wasm.arrayBuffer() })
}

export function openDatabase(_name: string): Database {
  if (!sqlite) throw new Error('loadDatabaseEngine has not finished')
  return wrapWasmDatabase(new sqlite.oo1.DB(':memory:'))
}
