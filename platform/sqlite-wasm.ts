import sqlite3InitModule, { type Database as WasmDatabase, type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import type { Database } from './database.types'

/** Our database interface over a database of the WebAssembly build. */
export function wrapWasmDatabase(db: WasmDatabase): Database {
  const all = <Row>(sql: string, values: unknown[] = []) =>
    db.exec({
      sql,
      bind: values.length ? (values as never) : undefined,
      rowMode: 'object',
      returnValue: 'resultRows',
    }) as Row[]
  return {
    exec: (script) => void db.exec(script),
    run: (sql, values = []) => void db.exec({ sql, bind: values.length ? values : undefined }),
    all,
    first: <Row>(sql: string, values: unknown[] = []) => all<Row>(sql, values)[0] ?? null,
    prepare(sql) {
      const statement = db.prepare(sql)
      return {
        run: (values) => void statement.bind(values).stepReset(),
        finalize: () => void statement.finalize(),
      }
    },
  }
}

export type { Sqlite3Static }
export { sqlite3InitModule }
