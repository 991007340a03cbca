import sqlite3InitModule, { type Database as WasmDatabase, type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import type { Database, SqlValue } from './database.types'

export { sqlite3InitModule, type Sqlite3Static }

/** SQLite takes an empty list of values for a mistake. */
const given = (values?: SqlValue[]) => (values?.length ? values : undefined)

/** Our database interface over a database of the WebAssembly build. */
export function wrapWasmDatabase(db: WasmDatabase): Database {
  return {
    exec: (script) => void db.exec(script),
    run: (sql, values) => void db.exec({ sql, bind: given(values) }),
    first: <Row>(sql: string, values?: SqlValue[]) =>
      (db.selectObject(sql, given(values)) as Row | undefined) ?? null,
    all: <Row>(sql: string, values?: SqlValue[]) => db.selectObjects(sql, given(values)) as Row[],
    prepare(sql) {
      const statement = db.prepare(sql)
      return {
        run: (values) => void statement.bind(values).stepReset(),
        finalize: () => void statement.finalize(),
      }
    },
  }
}
