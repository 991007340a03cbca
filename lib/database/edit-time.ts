import type { Database } from '@/platform/database'

// Of two edits of the same thing on two devices the later one holds, and the clocks of the devices may be minutes
// apart. So an edit here is later than every edit that this device knows, whatever its clock says.

/** No clock is that far ahead. What is noted for later is no time: no edit could ever be later than the last moment. */
export const LATEST_TIME = Date.UTC(2100, 0)

let latest = 0

/** The time to note with an edit. */
export const nextEditTime = (now = Date.now()): number =>
  (latest = Math.max(now <= LATEST_TIME ? now : 0, latest + 1))

/** Has to be told of every edit that comes from elsewhere. */
export function noteEditTime(time: number): void {
  if (time <= LATEST_TIME) latest = Math.max(latest, time)
}

const EDIT_TIMES = Object.entries({
  decks: 'updated_at',
  deck_words: 'updated_at',
  word_history: 'viewed_at',
  settings: 'updated_at',
  deck_sessions: 'updated_at',
  word_stats: 'updated_at',
  word_srs: 'updated_at',
  translate_history: 'updated_at',
})
/** Up to when edits have been sent, and up to when they are those of other accounts. */
const [SENT, OTHERS] = ['last_local_sync_at', 'sync_others_until']

const timeIn = (db: Database, key: string): number =>
  Number(db.first<{ value: string }>('SELECT value FROM meta WHERE key = ?', [key])?.value) || 0

/** Goes on from where the last run of the app was, even if the clock was set back since. */
export function recallEditTimes(db: Database): void {
  for (const [table, column] of EDIT_TIMES)
    noteEditTime(
      db.first<{ last: number | null }>(
        `SELECT MAX(${column}) AS last FROM ${table} WHERE ${column} <= ${LATEST_TIME}`,
      )?.last ?? 0,
    )
  noteEditTime(timeIn(db, SENT))
}

/**
 * Earlier versions took over a time that never comes and noted their own edits after it, of which other devices have
 * made nothing. Such edits get the present time, in their order, and are sent again unless they are another account's.
 */
export function mendEditTimes(db: Database): void {
  const edits = EDIT_TIMES.flatMap(([table, column]) => {
    const isThere = db.first('SELECT 1 FROM pragma_table_info(?) WHERE name = ?', [table, column])
    if (!isThere) return []
    const rows = db.all<{ id: number; time: number }>(
      `SELECT rowid AS id, ${column} AS time FROM ${table}
       WHERE ${column} > ${LATEST_TIME} AND typeof(${column}) = 'integer'`,
    )
    return rows.map((row) => ({ ...row, table, column }))
  }).sort((a, b) => a.time - b.time)
  const othersUntil = timeIn(db, OTHERS)
  const note = ({ table, column, id }: (typeof edits)[number]) =>
    db.run(`UPDATE ${table} SET ${column} = ? WHERE rowid = ?`, [nextEditTime(), id])

  edits.filter(({ time }) => time <= othersUntil).forEach(note)
  for (const key of [OTHERS, SENT])
    if (timeIn(db, key) > LATEST_TIME)
      db.run('UPDATE meta SET value = ? WHERE key = ?', [String(nextEditTime()), key])
  edits.filter(({ time }) => time > othersUntil).forEach(note)
}
