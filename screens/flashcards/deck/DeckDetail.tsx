import { useDeferredValue, useMemo, useState } from 'react'
import { Text, View } from 'react-native'
import { existingEntries } from '@/lib/dictionary/lookup'
import { usePublishedDeck } from '@/lib/study/use-published-deck'
import { makeStyles } from '@/ui/make-styles'
import { HeaderSearchField } from '@/ui/HeaderSearchField'
import { PageHeader } from '@/ui/PageHeader'
import { TitleTextLink } from '@/ui/SectionTitle'
import { openDeckSettings } from '../study-navigation'
import { DeckSearch } from './DeckSearch'
import { DeckStartRow } from './DeckStartRow'
import { DeckWords } from './DeckWords'
import { useDeck } from './use-deck'

type Props = {
  deckId: string
  /** Of a page that stands beside the home. */
  onBack?: () => void
  openSettings?: (deckId: string) => void
}

/** One deck: how to practise it, and its words, to look through, add, remove and order. */
export function DeckDetail({ deckId, onBack, openSettings = openDeckSettings }: Props) {
  const styles = useStyles()
  const deck = useDeck(deckId, !onBack)
  // The page is there before its many rows
  const hasRows = useDeferredValue(true, false)
  const ids = deck?.words
  const words = useMemo(() => (ids && hasRows ? existingEntries(ids) : []), [ids, hasRows])
  usePublishedDeck(deck)
  /** Null while the search is closed. */
  const [query, setQuery] = useState<string | null>(null)
  const closeSearch = () => setQuery(null)
  // Typing doesn't wait for what it finds
  const wanted = useDeferredValue(query?.trim())

  if (!deck) return null
  return (
    <View style={styles.page}>
      <PageHeader
        title={
          <>
            {deck.name}
            <Text style={styles.count}> ({(hasRows ? words : deck.words).length.toLocaleString()})</Text>
          </>
        }
        field={
          query === null ? undefined : (
            <HeaderSearchField
              placeholder="Search or add words..."
              query={query}
              onChange={setQuery}
              onLeave={closeSearch}
            />
          )
        }
        onBack={query === null ? onBack : closeSearch}
      >
        {query === null && !deck.readOnly && (
          <View style={styles.add}>
            <TitleTextLink icon="add" text="Add words" onPress={() => setQuery('')} />
          </View>
        )}
      </PageHeader>
      {wanted ? (
        <DeckSearch deck={deck} query={wanted} />
      ) : (
        <>
          <DeckStartRow deck={deck} onOpenSettings={() => openSettings(deckId)} />
          {deck.readOnly && (
            <Text style={styles.note}>This deck is read-only. Its cards cannot be changed.</Text>
          )}
          {hasRows && <DeckWords deck={deck} words={words} />}
        </>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  count: { fontWeight: '400', color: palette.textMuted },
  add: { paddingHorizontal: 8 },
  note: { paddingHorizontal: 16, paddingBottom: 12, fontSize: 13, color: palette.textMuted },
}))
