import { useState } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import { loadDecksFromDb, useDecks } from '@/lib/study/decks'

export type FiledWord = Pick<SearchResult, 'id' | 'simplified'>
export type DeckPickerState = ReturnType<typeof useDeckPicker>

/** After every deck that was there when the picker opened. */
const LAST = 999

/** What the deck list and the new-deck form show and do for a word, or for none while they are closed. */
export function useDeckPicker(word: FiledWord | null | undefined) {
  const { decks, createDeck, addWordToDeck, removeWordFromDeck } = useDecks()
  const [newDeckName, setNewDeckName] = useState('')
  // The rows keep the order that they had when the picker opened, or they would slip away under the finger
  const [order, setOrder] = useState<string[]>([])
  const [orderedFor, setOrderedFor] = useState<string>()
  const wordId = word?.id
  if (wordId !== orderedFor) {
    setOrderedFor(wordId)
    // read anew: a finished round moves its deck up without a word to the store
    if (wordId) setOrder(loadDecksFromDb().map(({ id }) => id))
  }

  const place = (id: string) => (order.includes(id) ? order.indexOf(id) : LAST)
  return {
    word,
    decks: decks.filter(({ readOnly }) => !readOnly).sort((a, b) => place(a.id) - place(b.id)),
    toggle(deckId: string, inDeck: boolean) {
      if (wordId) void (inDeck ? removeWordFromDeck(deckId, wordId) : addWordToDeck(deckId, wordId))
    },
    newDeckName,
    setNewDeckName,
    /** Makes a deck that holds the word; false when there is no word or no name. */
    async create(): Promise<boolean> {
      const name = newDeckName.trim()
      if (!wordId || !name) return false
      const { id } = await createDeck(name)
      await addWordToDeck(id, wordId)
      setOrder((shown) => [id, ...shown])
      setNewDeckName('')
      return true
    },
  }
}
