import { getDb } from '@/lib/database/connection'
import { devWarn, lengthOf } from '@/lib/dev-log'
import type { Path } from '@/lib/navigation/push-once'
import { dictionaryFirstCandidate } from './result'

/** The dictionary's entry for what was typed, if that is a word and not a text. */
export function dictionaryEntryForInput(input: string): string | null {
  const word = dictionaryFirstCandidate(input)
  if (!word) return null
  try {
    const row = getDb().first<{ id: string }>(
      `SELECT entry_id AS id FROM dictionary WHERE simplified = ?1 OR traditional = ?1
       ORDER BY simplified = ?1 DESC, entry_id = simplified DESC, frequency IS NULL, frequency LIMIT 1`,
      [word],
    )
    return row?.id ?? null
  } catch (error) {
    devWarn(`dictionary-first lookup failed for ${lengthOf(word)}`, error)
    return null
  }
}

/** The page of a word within the translate tab. */
export const translateEntryPath = (id: string): Path => `/entry?id=${encodeURIComponent(id)}`
