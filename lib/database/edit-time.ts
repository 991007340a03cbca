import type { Database } from '@/platform/database'

// Of two edits of the same thing on two devices the later one holds, and the clocks of the devices may be minutes
// apart. So an edit here is later than every edit that this device knows, whatever its clock says.

/** No clock is that far ahead. */
export const LATEST_TIME = Date.UTC(2100, 0)

let latest = 0

/** The time to note with an edit. */
export const nextEditTime = (now = Date.now()): number => (latest = Math.max(now, latest + 1))

/** Has to be told of every edit that comes from elsewhere. */
export function noteEditTime(time: number): void {
  if (time <= LATEST_TIME) latest = Math.max(latest, time)
}

const EDIT_TIMES = {
  decks: 'updated_at',
  deck_words: 'updated_at',
  word_history: 'viewed_at',
  settings: 'updated_at',
  deck_sessions: 'updated_at',
  word_stats: 'updated_at',
  word_srs: 'updated_at',
  translate_history: 'updated_at',
}

/** Goes on from where the last run of the app was, even if the clock was set back since. */
export function recallEditTimes(db: Database): void {
  for (const [table, column] of Object.entries(EDIT_TIMES))
    noteEditTime(
      db.first<{ last: number | null }>(
        `SELECT MAX(${column}) AS last FROM ${table} WHERE ${column} <= ${LATEST_TIME}`,
      )?.last ?? 0,
    )
  const lastSync = db.first<{ value: string }>("SELECT value FROM meta WHERE key = 'last_local_sync_at'")
  noteEditTime(Number(lastSync?.value) || 0)
}
