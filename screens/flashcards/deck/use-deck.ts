import { router, useIsFocused } from 'expo-router'
import { useEffect } from 'react'
import { useDecks, type Deck } from '@/lib/study/decks'

/**
 * The deck that a page is about. When it is gone, a page that is a screen of its own returns to the home, past all
 * others about the deck: only the one that is shown does so.
 */
export function useDeck(deckId: string, isScreen: boolean): Deck | undefined {
  const deck = useDecks().decks.find(({ id }) => id === deckId)
  const leaves = useIsFocused() && isScreen && !deck
  useEffect(() => {
    if (leaves) router.dismissTo('/(tabs)/(flashcards)')
  }, [leaves])
  return deck
}
