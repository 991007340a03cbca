import type { Insert } from '@/platform/database'
import type { Database, SqlValue } from './connection'
import { nextTick } from './next-tick'
import { transaction } from './transaction'

const ROWS_PER_TRANSACTION = 2048

export interface BulkTarget<Item> {
  insert: Insert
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
  { insert, values }: BulkTarget<Item>,
  onCommit: (written: number) => void,
): Promise<{ prepMs: number; dbMs: number }> {
  const time = { prepMs: 0, dbMs: 0 }
  for (let from = 0; from < items.length; from += ROWS_PER_TRANSACTION) {
    const start = performance.now()
    const rows = items.slice(from, from + ROWS_PER_TRANSACTION).map(values)
    const prepared = performance.now()
    transaction(db, () => db.insertRows(insert, rows))
    time.prepMs += prepared - start
    time.dbMs += performance.now() - prepared
    onCommit(from + rows.length)
    await nextTick()
  }
  return time
}
