import { attempt } from '@/lib/attempt'
import { getDb, type SqlValue } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import { getMeta, setMeta } from '@/lib/database/meta'
import { transaction } from '@/lib/database/transaction'
import { emit, onAny } from '@/lib/events'
import { useStore } from '@/lib/store'
import { scheduleSync } from '@/lib/study/schedule-sync'
import type { TranslateErrorCode } from '@/lib/translation/errors'
import { parseAnswer, rowText } from '@/lib/translation/row-text'
import { newUuid } from '@/lib/uuid'

export type TranslateStatus = 'pending' | 'completed' | 'failed'

/** A translation, from the moment it is asked for. The server knows it by the same id. */
export interface TranslateEntry {
  id: string
  input: string
  inputLower: string
  status: TranslateStatus
  /** The server's answer as it came; `normalizeTranslation` reads it. */
  result: unknown
  error: TranslateErrorCode | null
  createdAt: number
  finishedAt: number | null
  updatedAt: number
  deleted: boolean
  promptVersion: number
}

/** A translation as the list of recent ones shows and searches it. */
export interface TranslateRow {
  id: string
  input: string
  status: TranslateStatus
  error: TranslateErrorCode | null
  createdAt: number
  finishedAt: number | null
  updatedAt: number
  promptVersion: number
  preview: string
  searchText: string
}

/** What an entry was before it was asked for again. */
export type EntrySnapshot = Pick<
  TranslateEntry,
  'status' | 'error' | 'finishedAt' | 'promptVersion' | 'result'
>

export const PROMPT_VERSION = 2
/** Versions from 1,000 on translate the text as it was typed, without correcting it first. */
export const PROMPT_VERSION_AS_TYPED = 1002
export const isAsTypedVersion = (version: number): boolean => version >= 1000

const ROW_TEXT_VERSION = '1'
const TOMBSTONE_MS = 30 * 24 * 60 * 60_000
const MOST_REMEMBERED = 1000

// Nothing here throws. What can't be read is as good as missing, and screens hear of every attempt to write.

const COLUMNS = `id, input, input_lower AS inputLower, status, result, error, created_at AS createdAt,
  finished_at AS finishedAt, updated_at AS updatedAt, deleted, prompt_version AS promptVersion`

type StoredEntry = Omit<TranslateEntry, 'result' | 'deleted'> & { result: string | null; deleted: number }

const remembered = new Map<string, { row: StoredEntry; entry: TranslateEntry }>()

/** The same record for as long as its row stays the same, which is how screens tell that nothing changed. */
function toEntry(row: StoredEntry): TranslateEntry {
  const known = remembered.get(row.id)
  if (known && isSameRow(known.row, row)) return known.entry
  const entry = { ...row, result: parseAnswer(row.result), deleted: row.deleted === 1 }
  if (remembered.size >= MOST_REMEMBERED) remembered.clear()
  remembered.set(row.id, { row, entry })
  return entry
}

const isSameRow = <Row extends object>(a: Row, b: Row): boolean =>
  (Object.keys(b) as (keyof Row)[]).every((column) => a[column] === b[column])

const read = (what: string, rest: string, values: SqlValue[] = []): TranslateEntry[] =>
  attempt(
    `${what} failed`,
    () => getDb().all<StoredEntry>(`SELECT ${COLUMNS} FROM translate_history ${rest}`, values).map(toEntry),
    [],
  )

export const getEntryById = (id: string): TranslateEntry | null =>
  read('getEntryById', 'WHERE id = ?', [id])[0] ?? null

/** The latest translation of exactly this text. */
export const findEntryByInput = (text: string): TranslateEntry | null =>
  read('findEntryByInput', 'WHERE input = ? AND deleted = 0 ORDER BY updated_at DESC LIMIT 1', [
    text.trim(),
  ])[0] ?? null

/** Oldest first. */
export const getPendingEntries = (): TranslateEntry[] =>
  read('getPendingEntries', "WHERE status = 'pending' AND deleted = 0 ORDER BY created_at")

let list: TranslateRow[] | undefined
const known = new Map<string, TranslateRow>()

// First to hear of a change, so that whoever hears next reads the new list
const forgetList = () => void (list = undefined)
onAny(['translate-history-changed', 'data-cleared'], forgetList)

/** All translations, newest first. */
export const listRows = (): TranslateRow[] => (list ??= attempt('listRows failed', readRows, []))

function readRows(): TranslateRow[] {
  deriveRowTexts()
  const rows = getDb()
    .all<TranslateRow>(
      `SELECT id, input, status, error, created_at AS createdAt, finished_at AS finishedAt,
         updated_at AS updatedAt, prompt_version AS promptVersion, preview, search_text AS searchText
       FROM translate_history WHERE deleted = 0 ORDER BY created_at DESC`,
    )
    .map((row) => {
      const last = known.get(row.id)
      return last && isSameRow(last, row) ? last : row
    })
  known.clear()
  for (const row of rows) known.set(row.id, row)
  return rows
}

let isVersionChecked = false

/** Whoever changes a result empties its preview; here it is made again. */
function deriveRowTexts(): void {
  const db = getDb()
  if (!isVersionChecked && getMeta('translate_row_text_version') !== ROW_TEXT_VERSION) {
    db.run('UPDATE translate_history SET preview = NULL, search_text = NULL')
    setMeta('translate_row_text_version', ROW_TEXT_VERSION)
  }
  isVersionChecked = true
  const rows = db.all<{ id: string; input: string; result: string | null }>(
    'SELECT id, input, result FROM translate_history WHERE preview IS NULL AND deleted = 0',
  )
  if (rows.length === 0) return
  transaction(db, () => {
    for (const { id, input, result } of rows) {
      const { preview, searchText } = rowText(input, result)
      db.run('UPDATE translate_history SET preview = ?, search_text = ? WHERE id = ?', [
        preview,
        searchText,
        id,
      ])
    }
  })
}

/** Whether the entry has an answer that needn't be asked for again. */
export const isCurrentResult = ({ status, result }: TranslateEntry): boolean =>
  status === 'completed' && result !== null

export const snapshotEntry = ({
  status,
  error,
  finishedAt,
  promptVersion,
  result,
}: TranslateEntry): EntrySnapshot => ({ status, error, finishedAt, promptVersion, result })

/** Null when it can't be stored. */
export function createPendingEntry(text: string): TranslateEntry | null {
  const now = nextEditTime()
  const input = text.trim()
  const row: StoredEntry = {
    id: newUuid(),
    input,
    inputLower: input.toLowerCase(),
    status: 'pending',
    result: null,
    error: null,
    createdAt: now,
    finishedAt: null,
    updatedAt: now,
    deleted: 0,
    promptVersion: PROMPT_VERSION,
  }
  const isStored = write(
    'createPendingEntry',
    `INSERT INTO translate_history (id, input, input_lower, status, result, error, created_at, finished_at,
       updated_at, deleted, prompt_version) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)`,
    Object.values(row),
  )
  return isStored ? toEntry(row) : null
}

export function completeEntry(id: string, answer: unknown, version = PROMPT_VERSION): void {
  const now = nextEditTime()
  write(
    'completeEntry',
    `UPDATE translate_history SET status = 'completed', result = ?, error = NULL, finished_at = ?,
       updated_at = ?, prompt_version = ?, preview = NULL, search_text = NULL WHERE id = ? AND deleted = 0`,
    [JSON.stringify(answer), now, now, version, id],
  )
  scheduleSync()
}

/** Without a code when nothing went wrong that could be told. */
export function failEntry(id: string, error: TranslateErrorCode | null): void {
  const now = nextEditTime()
  write(
    'failEntry',
    `UPDATE translate_history SET status = 'failed', error = ?, finished_at = ?, updated_at = ?
     WHERE id = ? AND deleted = 0`,
    [error, now, now, id],
  )
}

/** Its old result stays until there is a new one. */
export function retryEntry(id: string, version?: number): void {
  write(
    'retryEntry',
    `UPDATE translate_history SET status = 'pending', error = NULL, finished_at = NULL, updated_at = ?,
       prompt_version = COALESCE(?, prompt_version) WHERE id = ?`,
    [nextEditTime(), version ?? null, id],
  )
}

export function restoreEntry(id: string, snapshot: EntrySnapshot): void {
  const { status, error, finishedAt, promptVersion, result } = snapshot
  write(
    'restoreEntry',
    `UPDATE translate_history SET status = ?, error = ?, finished_at = ?, prompt_version = ?, result = ?,
       updated_at = ?, preview = NULL, search_text = NULL WHERE id = ? AND deleted = 0`,
    [
      status,
      error,
      finishedAt,
      promptVersion,
      result === null ? null : JSON.stringify(result),
      nextEditTime(),
      id,
    ],
  )
  scheduleSync()
}

export function softDeleteEntry(id: string): void {
  write('softDeleteEntry', 'UPDATE translate_history SET deleted = 1, updated_at = ? WHERE id = ?', [
    nextEditTime(),
    id,
  ])
  scheduleSync()
}

export function softDeleteAllEntries(): void {
  const now = nextEditTime()
  write(
    'softDeleteAllEntries',
    `UPDATE translate_history SET deleted = 1, updated_at = ?1,
       error = CASE status WHEN 'pending' THEN 'cancelled' ELSE error END,
       finished_at = CASE status WHEN 'pending' THEN ?1 ELSE finished_at END,
       status = CASE status WHEN 'pending' THEN 'failed' ELSE status END
     WHERE deleted = 0`,
    [now],
  )
  scheduleSync()
}

/** Removes deleted rows for good once other devices know, or after a month when there are none. */
export function pruneTranslateHistory(): void {
  attempt('pruneTranslateHistory failed', () => {
    const isSignedIn = getMeta('cached_user') !== null
    const before = isSignedIn
      ? parseInt(getMeta('last_local_sync_at') ?? '', 10) || 0
      : Date.now() - TOMBSTONE_MS
    getDb().run('DELETE FROM translate_history WHERE deleted = 1 AND updated_at < ?', [before])
  })
}

function write(what: string, sql: string, values: SqlValue[]): boolean {
  const run = () => {
    getDb().run(sql, values)
    return true
  }
  const isWritten = attempt(`${what} failed`, run, false)
  emit('translate-history-changed')
  return isWritten
}

const subscribe = (listener: () => void) => onAny(['translate-history-changed', 'data-cleared'], listener)

export const useTranslateHistory = (): TranslateRow[] => useStore({ get: listRows, subscribe })

export const useTranslateEntry = (id: string | null): TranslateEntry | null =>
  useStore({ get: () => (id ? getEntryById(id) : null), subscribe })
