import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { useStore } from '@/lib/store'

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
  ocrState: 'pending' | 'run' | 'done' | 'failed'
  /** … and improved with AI. */
  aiState: 'off' | 'wait' | 'run' | 'done' | 'failed'
  aiError: string | null
}

let summaries: ScanSummary[] | undefined
const forget = () => void (summaries = undefined)
on('scans-changed', forget)
on('data-cleared', forget)

/** Newest first. */
export function listScans(): ScanSummary[] {
  try {
    return (summaries ??= getDb().all<ScanSummary>(
      `SELECT id, created_at AS createdAt, rotation, thumb_path AS thumbPath, title,
         COALESCE(preview, '') AS preview, search_text AS searchText, ocr_state AS ocrState,
         ai_state AS aiState, ai_error AS aiError
       FROM scans ORDER BY created_at DESC`,
    ))
  } catch (error) {
    devWarn('scans not read', error)
    return (summaries = [])
  }
}

function subscribe(listener: () => void): () => void {
  const stop = [on('scans-changed', listener), on('data-cleared', listener)]
  return () => stop.forEach((each) => each())
}

export const useScanSummaries = (): ScanSummary[] => useStore({ get: listScans, subscribe })

/** The scan that a translation was started from. */
export function scanIdForTranslation(historyId: string): string | null {
  try {
    const row = getDb().first<{ id: string }>(
      'SELECT scan_id AS id FROM scan_translations WHERE history_id = ?',
      [historyId],
    )
    return row?.id ?? null
  } catch (error) {
    devWarn('scan of a translation not read', error)
    return null
  }
}
