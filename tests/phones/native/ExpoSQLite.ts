import type { Database, PreparedStatement, Sqlite3Static, SqlValue } from '@sqlite.org/sqlite-wasm'

declare const sqlite3: Sqlite3Static

type Values = Record<string, SqlValue>

export const defaultDatabaseDirectory = '/databases'
export const ensureDatabasePathExistsSync = () => {}

export class NativeDatabase {
  readonly db: Database = new sqlite3.oo1.DB(':memory:')
  initSync() {}
  execSync(sql: string) {
    this.db.exec(sql)
  }
  prepareSync(statement: NativeStatement, sql: string) {
    statement.prepared = this.db.prepare(sql)
  }
}

export class NativeStatement {
  prepared!: PreparedStatement

  runSync({ db }: NativeDatabase, values: Values, blobs: Values) {
    this.prepared.reset(true)
    for (const [i, value] of Object.entries({ ...values, ...blobs })) this.prepared.bind(Number(i) + 1, value)
    const firstRowValues = this.next() ?? []
    return { lastInsertRowId: 0, changes: db.changes(), firstRowValues }
  }
  stepSync() {
    return this.next()
  }
  getAllSync() {
    const rows = []
    for (let row = this.next(); row; row = this.next()) rows.push(row)
    return rows
  }
  getColumnNamesSync() {
    return this.prepared.getColumnNames()
  }
  resetSync() {
    this.prepared.reset()
  }
  finalizeSync() {
    this.prepared.finalize()
  }

  private next(): SqlValue[] | null {
    return this.prepared.step() ? this.prepared.get([]) : null
  }
}
