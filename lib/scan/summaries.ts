import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { onAny } from '@/lib/events'
import { getMeta, setMeta } from '@/lib/database/meta'
import { capTitle, previewFor } from '@/lib/picture-text/titles'
import { useStore } from '@/lib/store'
import { scanFileUri } from './photo-files'
import { getScan, type AiError, type AiState, type OcrState } from './store'

const PREVIEW_VERSION_KEY = 'scan_preview_version'
const PREVIEW_VERSION = '2'

/** A scanned photo as lists show it. */
export interface ScanSummary {
  id: string
  createdAt: number
  /** In degrees. */
  rotation: number
  thumbPath: string
  title: string
  preview: string
  searchText: string
  /** How far the text of the photo is read … */
  ocrState: OcrState
  /** … and improved with AI. */
  aiState: AiState
  aiError: AiError | null
}

let summaries: ScanSummary[] | undefined
const forget = () => void (summaries = undefined)
onAny(['scans-changed', 'data-cleared'], forget)

/** Newest first. */
export function listScans(): ScanSummary[] {
  try {
    if (!summaries) {
      fillPreviews()
      summaries = getDb()
        .all<ScanSummary>(
          `SELECT id, created_at AS createdAt, rotation, thumb_path AS thumbPath, title,
             COALESCE(preview, '') AS preview, search_text AS searchText, ocr_state AS ocrState,
             ai_state AS aiState, ai_error AS aiError
           FROM scans ORDER BY created_at DESC`,
        )
        .map((row) => ({ ...row, thumbPath: scanFileUri(row.thumbPath), title: capTitle(row.title) }))
    }
    return summaries
  } catch (error) {
    devWarn('scans not read', error)
    return (summaries = [])
  }
}

/** Scans of earlier versions have none, or one that was made by other rules. */
function fillPreviews(): void {
  try {
    const db = getDb()
    if (getMeta(PREVIEW_VERSION_KEY) !== PREVIEW_VERSION) {
      db.run('UPDATE scans SET preview = NULL')
      setMeta(PREVIEW_VERSION_KEY, PREVIEW_VERSION)
    }
    const rows = db.all<{ id: string }>("SELECT id FROM scans WHERE preview IS NULL AND ocr_state = 'done'")
    for (const { id } of rows) {
      const scan = getScan(id)
      db.run('UPDATE scans SET preview = ? WHERE id = ?', [
        previewFor(scan?.ocr ?? null, scan?.ai ?? null),
        id,
      ])
    }
  } catch (error) {
    devWarn('scan preview backfill failed', error)
  }
}

const subscribe = (listener: () => void) => onAny(['scans-changed', 'data-cleared'], listener)

export const useScanSummaries = (): ScanSummary[] => useStore({ get: listScans, subscribe })
