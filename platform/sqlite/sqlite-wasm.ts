import sqlite3InitModule, { type Database as WasmDatabase, type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import type { Database, SqlValue } from '@/platform/database.types'
import { valuesInsert } from '@/platform/insert-rows'
import { statementRunner } from './wasm-bind'
import { readRows } from './wasm-rows'

export { sqlite3InitModule, type Sqlite3Static }

/** Our database interface over a database of the WebAssembly build. */
export function wrapWasmDatabase(sqlite: Sqlite3Static, db: WasmDatabase): Database {
  const read = <Row>(sql: string, values: SqlValue[] = [], limit?: number): Row[] => {
    const statement = db.prepare(sql)
    try {
      if (values.length) statement.bind(values)
      return readRows(sqlite, statement, limit)
    } finally {
      statement.finalize()
    }
  }
  const prepare = (sql: string) => statementRunner(sqlite, db.prepare(sql))
  return {
    file: null,
    exec: (script) => void db.exec(script),
    run: (sql, values) => void db.exec({ sql, bind: values?.length ? values : undefined }),
    first: <Row>(sql: string, values?: SqlValue[]) => read<Row>(sql, values, 1)[0] ?? null,
    all: (sql, values) => read(sql, values),
    prepare,
    insertRows(insert, rows) {
      const statement = prepare(valuesInsert(insert))
      try {
        for (const row of rows) statement.run(row)
      } finally {
        statement.finalize()
      }
    },
  }
}
