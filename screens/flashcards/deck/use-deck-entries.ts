import { useMemo } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntriesLightCached } from '@/lib/dictionary/lookup'
import type { Deck } from '@/lib/study/decks'

const NONE: string[] = []

/** The words of a deck that the dictionary has. */
export function useDeckEntries(deck: Deck | undefined): SearchResult[] {
  const ids = deck?.words ?? NONE
  return useMemo(() => lookupEntriesLightCached(ids).filter((word) => word !== null), [ids])
}
