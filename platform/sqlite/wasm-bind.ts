import type { PreparedStatement } from '@sqlite.org/sqlite-wasm'
import type { SqlValue } from '@/platform/database.types'
import type { Sqlite3Static } from './sqlite-wasm'

const encoder = new TextEncoder()
const STATIC = 0 // SQLite reads the text where it lies, without a copy

/**
 * Runs a prepared statement again and again with new values. The package's own binding makes and frees a piece of
 * memory for every text, which takes longer than SQLite needs to store the row; here all share one piece.
 */
export function statementRunner({ wasm }: Sqlite3Static, statement: PreparedStatement) {
  const pointer = statement.pointer
  const sqlite3 = wasm.exports
  let memory = 0
  let size = 0

  const reserve = (bytes: number) => {
    if (bytes <= size) return
    wasm.dealloc(memory)
    size = bytes * 2
    memory = wasm.alloc(size)
  }
  return {
    run(values: SqlValue[]) {
      let needed = 1 // an empty text needs an address too
      for (const value of values) {
        if (typeof value === 'string') needed += value.length * 3
        else if (value instanceof Uint8Array) needed += value.length
      }
      reserve(needed)
      const heap = wasm.heap8u()
      let end = memory
      sqlite3.sqlite3_reset(pointer)
      sqlite3.sqlite3_clear_bindings(pointer)
      for (let i = 0; i < values.length; i++) {
        const value = values[i]
        if (value == null) continue
        if (typeof value === 'string') {
          const { written } = encoder.encodeInto(value, heap.subarray(end, end + value.length * 3))
          sqlite3.sqlite3_bind_text(pointer, i + 1, end, written, STATIC)
          end += written
        } else if (typeof value === 'number') {
          if (Number.isSafeInteger(value)) sqlite3.sqlite3_bind_int64(pointer, i + 1, BigInt(value))
          else sqlite3.sqlite3_bind_double(pointer, i + 1, value)
        } else {
          heap.set(value, end)
          sqlite3.sqlite3_bind_blob(pointer, i + 1, end, value.length, STATIC)
          end += value.length
        }
      }
      statement.stepReset()
    },
    finalize() {
      statement.finalize()
      wasm.dealloc(memory)
    },
  }
}
