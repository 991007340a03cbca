import { getDb, type SqlValue } from '@/lib/database/connection'
import type { Row } from '@/lib/database/schema'
import { transaction } from '@/lib/database/transaction'
import { devWarn } from '@/lib/dev-log'
import { emit, on, onAny } from '@/lib/events'
import type { OcrResult, ScanAiResult } from '@/lib/picture-text/records'
import { capTitle, previewFor, searchTextFor, titleFor } from '@/lib/picture-text/titles'
import { useStore } from '@/lib/store'
import { sizeOf } from '@/platform/files'
import type { ScanMenu } from './menu'
import { deletePhoto, scanFileUri, type PreparedPhoto } from './photo-files'
import type { ScanErrorCode } from './server/reply'

export type OcrState = 'run' | 'pending' | 'done' | 'failed'
export type AiState = 'off' | 'run' | 'wait' | 'done' | 'failed'
/** Why the AI failed; "slow" while it waits for a better connection. */
export type AiError = ScanErrorCode | 'slow'

/** A photo with all that was read from it. */
export interface Scan {
  id: string
  createdAt: number
  /** In degrees: 0, 90, 180 or 270. */
  rotation: number
  imagePath: string
  thumbPath: string
  width: number
  height: number
  ocrState: OcrState
  ocr: OcrResult | null
  aiState: AiState
  ai: ScanAiResult | null
  aiError: AiError | null
  menu: ScanMenu | null
  runId: string | null
  title: string
}

type ScanRow = Row<'scans'> & { ocr_state: OcrState; ai_state: AiState; ai_error: AiError | null }

const JSON_COLUMNS = ['ocr', 'ai', 'menu'] as const
type JsonColumn = (typeof JSON_COLUMNS)[number]

/** What was parsed last, so that the same text gives the same object and screens see what has changed. */
const parsed = new Map<string, Partial<Record<JsonColumn, { text: string; value: unknown }>>>()
on('data-cleared', () => parsed.clear())

function parse(id: string, column: JsonColumn, text: string | null): unknown {
  if (!text) return null
  const known = parsed.get(id) ?? {}
  if (known[column]?.text === text) return known[column].value
  let value: unknown = null
  try {
    value = JSON.parse(text)
  } catch (error) {
    devWarn(`scan ${id}: unreadable ${column}`, error)
  }
  parsed.set(id, { ...known, [column]: { text, value } })
  return value
}

export function getScan(id: string): Scan | null {
  const row = getDb().first<ScanRow>('SELECT * FROM scans WHERE id = ?', [id])
  if (!row) return null
  return {
    id,
    createdAt: row.created_at,
    rotation: row.rotation,
    imagePath: scanFileUri(row.image_path),
    thumbPath: scanFileUri(row.thumb_path),
    width: row.width,
    height: row.height,
    ocrState: row.ocr_state,
    ocr: parse(id, 'ocr', row.ocr) as OcrResult | null,
    aiState: row.ai_state,
    ai: parse(id, 'ai', row.ai) as ScanAiResult | null,
    aiError: row.ai_error,
    menu: parse(id, 'menu', row.menu) as ScanMenu | null,
    runId: row.run_id,
    title: capTitle(row.title),
  }
}

export const scanExists = (id: string): boolean =>
  getDb().first('SELECT 1 AS x FROM scans WHERE id = ?', [id]) !== null

/** A new scan, which may have been read already. */
export function insertScan(id: string, photo: PreparedPhoto, ocr: OcrResult | null = null): void {
  getDb().run(
    `INSERT INTO scans (id, created_at, image_path, thumb_path, width, height, ocr_state, ocr, ai_state,
       title, search_text, preview)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, 'off', ?, ?, ?)`,
    [
      id,
      Date.now(),
      photo.imageName,
      photo.thumbName,
      photo.width,
      photo.height,
      ocr ? 'done' : 'run',
      ocr && JSON.stringify(ocr),
      titleFor(ocr, null),
      searchTextFor(ocr, null),
      ocr && previewFor(ocr, null),
    ],
  )
  emit('scans-changed')
}

export type ScanPatch = Partial<
  Pick<Scan, 'rotation' | 'ocrState' | 'ocr' | 'aiState' | 'ai' | 'aiError' | 'menu' | 'runId'>
>

const COLUMNS: Record<keyof ScanPatch, keyof ScanRow> = {
  rotation: 'rotation',
  ocrState: 'ocr_state',
  ocr: 'ocr',
  aiState: 'ai_state',
  ai: 'ai',
  aiError: 'ai_error',
  menu: 'menu',
  runId: 'run_id',
}

/** Changes some fields. A scan that is gone stays so. */
export function updateScan(id: string, patch: ScanPatch): void {
  const values = new Map<string, SqlValue>()
  for (const [field, column] of Object.entries(COLUMNS)) {
    const value = patch[field as keyof ScanPatch]
    // Compact, since readings that were cut off are found by their text
    if (value !== undefined)
      values.set(column, isJson(column) && value !== null ? JSON.stringify(value) : (value as SqlValue))
  }
  if (patch.ocr !== undefined || patch.ai !== undefined) {
    const scan = getScan(id)
    if (!scan) return
    const [ocr, ai] = [
      patch.ocr === undefined ? scan.ocr : patch.ocr,
      patch.ai === undefined ? scan.ai : patch.ai,
    ]
    values.set('title', titleFor(ocr, ai))
    values.set('search_text', searchTextFor(ocr, ai))
    values.set('preview', previewFor(ocr, ai))
  }
  if (values.size === 0) return
  const assignments = [...values.keys()].map((column) => `${column} = ?`).join(', ')
  getDb().run(`UPDATE scans SET ${assignments} WHERE id = ?`, [...values.values(), id])
  emit(isOnlyForView(patch) ? 'scan-view-changed' : 'scans-changed')
}

const isJson = (column: string) => JSON_COLUMNS.includes(column as JsonColumn)

/** Lists needn't be drawn anew for what is still arriving. */
const isOnlyForView = (patch: ScanPatch): boolean =>
  Object.keys(patch).every((field) => field === 'menu' || (field === 'ai' && patch.ai?.partial))

export function deleteScan(id: string): void {
  deleteFilesOf('WHERE id = ?', [id])
  const db = getDb()
  transaction(db, () => {
    db.run('DELETE FROM scans WHERE id = ?', [id])
    db.run('DELETE FROM scan_translations WHERE scan_id = ?', [id])
  })
  parsed.delete(id)
  shown.delete(id)
  emit('scans-changed')
}

let clearings = 0

/** Changes whenever all scans are deleted, which also means those whose photo is still being stored. */
export const scansCleared = (): number => clearings

export function deleteAllScans(): void {
  clearings++
  deleteFilesOf('', [])
  const db = getDb()
  transaction(db, () => db.exec('DELETE FROM scans; DELETE FROM scan_translations;'))
  parsed.clear()
  shown.clear()
  emit('scans-changed')
}

/** How many there are, and how much room their photos take. */
export function scanStorageInfo(): { count: number; bytes: number } {
  try {
    const rows = getDb().all<Pick<ScanRow, 'image_path' | 'thumb_path'>>(
      'SELECT image_path, thumb_path FROM scans',
    )
    const names = rows.flatMap((row) => [row.image_path, row.thumb_path])
    return { count: rows.length, bytes: names.reduce((sum, name) => sum + sizeOf(scanFileUri(name)), 0) }
  } catch (error) {
    devWarn('scans: their size can’t be told', error)
    return { count: 0, bytes: 0 }
  }
}

function deleteFilesOf(condition: string, values: SqlValue[]): void {
  const rows = getDb().all<Pick<ScanRow, 'image_path' | 'thumb_path'>>(
    `SELECT image_path, thumb_path FROM scans ${condition}`,
    values,
  )
  for (const row of rows) deletePhoto({ imageName: row.image_path, thumbName: row.thumb_path })
}

/** The scans whose menu was still being read when the app was closed. */
export const staleMenuIds = (): string[] =>
  getDb()
    .all<{ id: string }>(`SELECT id FROM scans WHERE INSTR(menu, '"state":"run"') > 0`)
    .map(({ id }) => id)

const subscribe = (listener: () => void) =>
  onAny(['scans-changed', 'scan-view-changed', 'data-cleared'], listener)

/** Screens compare what they get, so an unchanged scan has to be the same object. */
const shown = new Map<string, Scan>()

function currentScan(id: string): Scan | null {
  const scan = id ? getScan(id) : null
  if (!scan) return null
  const last = shown.get(id)
  const isSame =
    last && (Object.keys(scan) as (keyof Scan)[]).every((field) => Object.is(scan[field], last[field]))
  if (isSame) return last
  shown.set(id, scan)
  return scan
}

export const useScan = (id: string): Scan | null => useStore({ get: () => currentScan(id), subscribe })
