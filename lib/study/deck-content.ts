import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'

/** The words of a published deck, in its order; none until its content has been fetched. */
export function getCachedDeckEntryIds(deckId: string): string[] {
  const row = getDb().first<{ cards_json: string }>(
    'SELECT cards_json FROM deck_manifests WHERE deck_id = ?',
    [deckId],
  )
  if (!row) return []
  try {
    const cards = JSON.parse(row.cards_json) as { entryId?: string }[]
    return cards.flatMap(({ entryId }) => entryId || [])
  } catch (error) {
    devWarn(`deck manifest cache unreadable for ${deckId}`, error)
    return []
  }
}
