import type { PreparedStatement } from '@sqlite.org/sqlite-wasm'
import type { Sqlite3Static } from './sqlite-wasm'
import type { SqlValue } from '@/platform/database.types'

const decoder = new TextDecoder()

/**
 * The first `limit` rows of a statement. The package's own row reading takes several times as long, which a
 * search as one types would feel: it checks and converts every value on many levels.
 */
export function readRows<Row>(
  { wasm, capi }: Sqlite3Static,
  statement: PreparedStatement,
  limit = Infinity,
): Row[] {
  const pointer = statement.pointer
  const names = statement.getColumnNames()
  const { sqlite3_column_type, sqlite3_column_double, sqlite3_column_text, sqlite3_column_blob } =
    wasm.exports
  const bytes = (address: number, column: number) =>
    wasm.heap8u().subarray(address, address + wasm.exports.sqlite3_column_bytes(pointer, column))

  const read = (column: number): SqlValue => {
    switch (sqlite3_column_type(pointer, column)) {
      case capi.SQLITE_TEXT:
        return decoder.decode(bytes(sqlite3_column_text(pointer, column), column))
      case capi.SQLITE_INTEGER:
      case capi.SQLITE_FLOAT:
        return sqlite3_column_double(pointer, column)
      case capi.SQLITE_BLOB:
        return bytes(sqlite3_column_blob(pointer, column), column).slice()
      default:
        return null
    }
  }

  const rows: Row[] = []
  while (rows.length < limit && statement.step()) {
    const row: Record<string, SqlValue> = {}
    for (let column = 0; column < names.length; column++) row[names[column]!] = read(column)
    rows.push(row as Row)
  }
  return rows
}
