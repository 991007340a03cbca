import { useEffect } from 'react'
import { keepDeckContent } from './published-decks'
import type { Deck } from './decks'

/** Looks for newer cards of a published deck while it is shown. */
export function usePublishedDeck(deck: Deck | undefined): void {
  const deckId = deck?.readOnly ? deck.id : undefined
  useEffect(() => {
    if (!deckId) return
    let isShown = true
    void keepDeckContent(deckId, () => isShown)
    return () => {
      isShown = false
    }
  }, [deckId])
}
