import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { findEntryByInput } from '@/lib/translate-history'
import { startTranslation } from '@/lib/translation/jobs'

// Translations that were started from a photo lead back to it.

/** In characters. */
const LONGEST = 2000

/** Translates a text of a scan. Gives the id of the translation; null for an empty text. */
export function translateLine(text: string, scanId: string): string | null {
  const input = [...text.trim()].slice(0, LONGEST).join('')
  const isKnown = findEntryByInput(input) !== null
  const id = startTranslation(input)
  if (id && !isKnown) linkTranslation(id, scanId)
  return id
}

function linkTranslation(historyId: string, scanId: string): void {
  try {
    getDb().run('INSERT OR REPLACE INTO scan_translations (history_id, scan_id) VALUES (?, ?)', [
      historyId,
      scanId,
    ])
  } catch (error) {
    devWarn('scan of a translation not stored', error)
  }
}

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
