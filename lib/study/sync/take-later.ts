import { getDb, type SqlValue } from '@/lib/database/connection'
import { nextEditTime, noteEditTime } from '@/lib/database/edit-time'
import type { Statement } from '@/platform/database'
import { timeIn } from './received'

/** What the server knew of this device when it answered. */
export interface Told {
  /** All edits up to then. */
  until: number
  /** Edits up to then are of other accounts, and count for nothing. */
  othersUntil: number
  /** The server tells this account's data from the beginning. */
  isFirst: boolean
}

export type SyncedRow = Record<string, SqlValue>

/** A time as another device noted it; 0 for anything else. Edits here are later from now on. */
export function editTimeOf(value: unknown): number {
  const time = timeIn(value) ?? 0
  noteEditTime(time)
  return time
}

/** Whether an edit of ours holds against one of the server's. What the server hasn't heard of is the latest. */
export const holds = (ours: number, theirs: number, told: Told): boolean =>
  ours > told.until || (ours > told.othersUntil && ours > theirs)

const upserts = new Map<string, Statement>()

/** Inserts the row, or updates every column of the one with its key: replacing it would take its words along. */
export function upsert(table: string, key: string, row: SyncedRow): void {
  const columns = Object.keys(row)
  const sql = `INSERT INTO ${table} (${columns.join(', ')}) VALUES (${columns.map(() => '?').join(', ')})
    ON CONFLICT (${key}) DO UPDATE SET ${columns.map((column) => `${column} = excluded.${column}`).join(', ')}`
  // a first sync writes tens of thousands of rows
  let statement = upserts.get(sql)
  if (!statement) upserts.set(sql, (statement = getDb().prepare(sql)))
  statement.run(Object.values(row))
}

export const storedRow = (table: string, key: string, value: SqlValue): SyncedRow | null =>
  getDb().first<SyncedRow>(`SELECT * FROM ${table} WHERE ${key} = ?`, [value])

/** Takes a row over unless ours is as late. */
export function takeLater(
  table: string,
  key: string,
  row: SyncedRow & { updated_at: number },
  told: Told,
): boolean {
  const local = storedRow(table, key, row[key]!)
  const ours = Number(local?.updated_at)
  const isTie = ours === row.updated_at && ours > told.othersUntil
  if (!local || !(isTie || holds(ours, row.updated_at, told))) {
    upsert(table, key, row)
    return true
  }
  // The server would refuse an edit that isn't later than its own, and the devices would stay apart
  if (ours <= row.updated_at && !isSame(local, row))
    getDb().run(`UPDATE ${table} SET updated_at = ? WHERE ${key} = ?`, [nextEditTime(), row[key]!])
  return false
}

/** Numbers may have lost some digits on their way. */
export const isSame = (local: SyncedRow, row: SyncedRow): boolean =>
  Object.keys(row).every((column) => {
    const [ours, theirs] = [local[column], row[column]]
    return ours === theirs || Math.abs(Number(ours ?? NaN) - Number(theirs ?? NaN)) < 0.5
  })
