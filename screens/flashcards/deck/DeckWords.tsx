import { memo, useMemo, useState } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntriesLightCached, lookupEntryLightCached } from '@/lib/dictionary/lookup'
import { removeWordFromDeck, reorderDeckWords, type Deck } from '@/lib/study/decks'
import { devWarn } from '@/lib/dev-log'
import { useHasAppeared } from '@/ui/after-two-frames'
import { EmptyState } from '@/ui/EmptyState'
import { ReorderList } from '@/ui/reorder/ReorderList'
import { SwipeToDelete } from '@/ui/SwipeToDelete'
import { HskBadge } from '@/ui/words/word-badges'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import { WordRow } from '@/ui/words/WordRow'
import { RemoveWordDialog } from './RemoveWordDialog'

type Props = {
  deck: Deck
  /** The entry ids of those that the dictionary has. */
  words: string[]
}

/** The words of a deck. Those of the user's own decks can be swiped out and dragged into another order. */
export const DeckWords = memo(function DeckWords({ deck, words }: Props) {
  const [tapped, setTapped] = useState<SearchResult | null>(null)
  const [unwanted, setUnwanted] = useState<SearchResult | null>(null)
  const canSwipe = useHasAppeared() && !deck.readOnly

  const move = (from: number, to: number) => {
    const moved = words[from]!
    const ids = deck.words.filter((id) => id !== moved)
    const neighbour = ids.indexOf(words[to]!)
    ids.splice(to > from ? neighbour + 1 : neighbour, 0, moved)
    reorderDeckWords(deck.id, ids).catch((error) => devWarn('deck keeps its order', error))
  }
  const wordAt = useWords(words)
  const row = (entryId: string, index: number) => {
    const word = wordAt(entryId, index)
    const card = (
      <WordRow
        card
        word={word}
        level={word.hsk && <HskBadge level={word.hsk} />}
        onPress={() => setTapped(word)}
        // a word that is held is about to be dragged
        onLongPress={() => {}}
      />
    )
    if (!canSwipe) return card
    return (
      <SwipeToDelete
        onSwipe={() => setUnwanted(word)}
        modalOpen={unwanted?.id === word.id}
        actionAccessibilityLabel={`Remove ${word.simplified} from deck`}
      >
        {card}
      </SwipeToDelete>
    )
  }

  if (deck.words.length === 0) return <NoWords isOwn={!deck.readOnly} />
  return (
    <>
      <ReorderList
        items={words}
        keyOf={(id) => id}
        moveLabel={(id) => `Move ${lookupEntryLightCached(id)!.simplified}`}
        onMove={deck.readOnly ? undefined : move}
        renderItem={row}
      />
      <WordPopup word={tapped} onClose={() => setTapped(null)} />
      {unwanted && (
        <RemoveWordDialog
          word={unwanted}
          onRemove={() => void removeWordFromDeck(deck.id, unwanted.id)}
          onClose={() => setUnwanted(null)}
        />
      )}
    </>
  )
})

/** Rows that are read together, since whoever scrolls to one comes to those around it. */
const BATCH = 40

function useWords(entryIds: string[]): (entryId: string, index: number) => SearchResult {
  return useMemo(() => {
    const known = new Map<string, SearchResult | null>()
    return (entryId, index) => {
      if (!known.has(entryId)) {
        const near = entryIds.slice(Math.max(0, index - BATCH / 2), index + BATCH / 2)
        lookupEntriesLightCached(near).forEach((word, i) => known.set(near[i]!, word))
      }
      // a list may draw a row once more that has just left it
      return known.get(entryId) ?? lookupEntryLightCached(entryId)!
    }
  }, [entryIds])
}

const NoWords = ({ isOwn }: { isOwn: boolean }) => (
  <EmptyState
    icon="albums-outline"
    title="No cards yet"
    text={
      isOwn
        ? 'Tap Add words to find and add words'
        : 'Cards load from the server. Check your connection and reopen this deck.'
    }
  />
)
