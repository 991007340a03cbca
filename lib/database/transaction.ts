import { devWarn } from '@/lib/dev-log'
import type { Database } from './connection'

/** Runs `work` as one change: all of it is kept, or nothing when it throws. */
export function transaction<Result>(db: Database, work: () => Result): Result {
  db.exec('BEGIN')
  try {
    const result = work()
    db.exec('COMMIT')
    return result
  } catch (error) {
    try {
      db.exec('ROLLBACK')
    } catch (rollbackError) {
      devWarn('Rollback failed', rollbackError)
    }
    throw error
  }
}
