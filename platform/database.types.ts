export type SqlValue = string | number | null | Uint8Array

/** One open SQLite file. Everything is synchronous: a statement is done when its call returns. */
export interface Database {
  /** The address of its file; null when it has none of its own, as in a browser. */
  file: string | null
  /** Runs a script of one or more statements. */
  exec(script: string): void
  run(sql: string, values?: SqlValue[]): void
  first<Row>(sql: string, values?: SqlValue[]): Row | null
  all<Row>(sql: string, values?: SqlValue[]): Row[]
  prepare(sql: string): Statement
  /** Writes rows of any number, each with a value for every column. They can't hold bytes. */
  insertRows(insert: Insert, rows: SqlValue[][]): void
}

export interface Insert {
  /** Such as "INSERT INTO words". */
  into: string
  columns: string[]
  /** Such as "ON CONFLICT(id) DO NOTHING". */
  onConflict?: string
}

export interface Statement {
  run(values: SqlValue[]): void
  finalize(): void
}

/** Why the database is not being saved: the storage has no room left, or the browser allows the app none. */
export type StorageProblem = 'full' | 'refused'
