import { devWarn } from '@/lib/dev-log'
import type { Database, SqlValue } from './connection'
import { nextTick } from './next-tick'
import { transaction } from './transaction'

const ITEMS_PER_TRANSACTION = 2048
const ROWS_PER_INSERT = [128, 64, 32]

export interface BulkTarget<Item> {
  /** The statement that writes so many rows at once. */
  insertSql(rows: number): string
  /** The values of one row. */
  values(item: Item): SqlValue[]
}

/**
 * Writes many rows, 2,048 in a transaction, and lets the screen draw after each. `onCommit` gets the number of
 * items written so far. Tells what the work took, for the log.
 */
export async function bulkInsert<Item>(
  db: Database,
  items: Item[],
  target: BulkTarget<Item>,
  onCommit: (written: number) => void,
): Promise<{ prepMs: number; dbMs: number }> {
  const time = { prepMs: 0, dbMs: 0 }
  if (items.length === 0) return time

  const { rows: batchRows, statement: insertBatch } = prepareBatch(db, target)
  const insertOne = db.prepare(target.insertSql(1))
  try {
    for (let from = 0; from < items.length; from += ITEMS_PER_TRANSACTION) {
      const chunk = items.slice(from, from + ITEMS_PER_TRANSACTION)
      transaction(db, () => {
        for (let i = 0; i < chunk.length; i += batchRows) {
          const start = performance.now()
          const rows = chunk.slice(i, i + batchRows).map(target.values)
          const prepared = performance.now()
          if (rows.length === batchRows) insertBatch.run(rows.flat())
          else for (const row of rows) insertOne.run(row)
          time.prepMs += prepared - start
          time.dbMs += performance.now() - prepared
        }
      })
      onCommit(from + chunk.length)
      await nextTick()
    }
  } finally {
    insertOne.finalize()
    insertBatch.finalize()
  }
  return time
}

/** The largest insert that this build of SQLite takes: the number of bound values is limited. */
function prepareBatch<Item>(db: Database, target: BulkTarget<Item>) {
  for (const rows of ROWS_PER_INSERT) {
    try {
      return { rows, statement: db.prepare(target.insertSql(rows)) }
    } catch (error) {
      devWarn(`insert of ${rows} rows unavailable`, error)
    }
  }
  throw new Error('no multi-row insert size available')
}
