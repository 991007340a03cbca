import { useMemo } from 'react'
import { registerClipTimings } from '@/lib/audio/engine'
import { getCachedDeckContent, type DeckExample, type DeckExamples } from '@/lib/study/deck-content'
import { useDecks, type Deck } from '@/lib/study/decks'
import type { PracticeSource } from '@/lib/study/practice-sources'
import { usePublishedDeck } from '@/lib/study/use-published-deck'

/** The examples that come with a published deck. */
export function useDeckExamples(source: PracticeSource): DeckExamples | undefined {
  const { decks } = useDecks()
  const deck = source.kind === 'deck' ? decks.find(({ id }) => id === source.deckId) : undefined
  usePublishedDeck(deck)
  return useMemo(() => (deck?.readOnly ? readExamples(deck) : undefined), [deck])
}

function readExamples({ id }: Deck): DeckExamples {
  const examples = new Map<string, DeckExample>()
  for (const { entryId, example } of getCachedDeckContent(id)?.cards ?? []) {
    if (!example) continue
    examples.set(entryId, example)
    registerClipTimings(example.zh, example.chars)
  }
  return examples
}
