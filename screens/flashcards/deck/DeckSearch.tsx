import { useEffect, useMemo, useState } from 'react'
import { Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import type { SearchResult } from '@/lib/dictionary/entry'
import { searchDictionary } from '@/lib/search/search'
import { addWordToDeck, removeWordFromDeck, type Deck } from '@/lib/study/decks'
import { useTheme } from '@/lib/theme/theme'
import { leavesFocus } from '@/platform/focus'
import { Icon } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { LongList } from '@/ui/LongList'
import { makeStyles } from '@/ui/make-styles'
import { HskBadge } from '@/ui/words/word-badges'
import { WordRow } from '@/ui/words/WordRow'

const MAX_RESULTS = 30
const FLASH_MS = 700
const FADING = { transitionProperty: 'opacity', transitionDuration: 250 } as const

type Props = { deck: Deck; query: string }

/** Finds words of the whole dictionary; a tap adds one to the deck or takes it out again. */
export function DeckSearch({ deck, query }: Props) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const results = useMemo(() => searchDictionary(query, MAX_RESULTS), [query])
  const own = useMemo(() => new Set(deck.words), [deck.words])
  return (
    <View {...leavesFocus} style={styles.list}>
      <LongList
        // other results begin at the top
        key={query}
        data={results}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <Result word={item} deckId={deck.id} isIn={own.has(item.id)} />}
        extraData={own}
        recycleItems={false}
        estimatedItemSize={80}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        ListEmptyComponent={<Text style={styles.empty}>No results</Text>}
        style={styles.list}
        contentContainerStyle={[styles.content, { paddingBottom: 8 + inset }]}
      />
    </View>
  )
}

function Result({ word, deckId, isIn }: { word: SearchResult; deckId: string; isIn: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const [isNew, setIsNew] = useState(false)
  useEffect(() => {
    if (!isNew) return
    const timer = setTimeout(() => setIsNew(false), FLASH_MS)
    return () => clearTimeout(timer)
  }, [isNew])

  const toggle = () => {
    setIsNew(!isIn)
    void (isIn ? removeWordFromDeck : addWordToDeck)(deckId, word.id)
  }
  return (
    <Animated.View style={[FADING, !isIn && styles.dimmed]}>
      <WordRow
        card
        word={word}
        level={word.hsk && <HskBadge level={word.hsk} />}
        highlighted={isNew}
        mark={
          <View accessible role="img" aria-label={isIn ? 'In this deck' : 'Not in this deck'}>
            <Icon
              name={isIn ? 'checkmark-circle' : 'add-circle-outline'}
              size={22}
              color={isIn ? palette.accent : palette.textFaint}
            />
          </View>
        }
        onPress={toggle}
      />
    </Animated.View>
  )
}

const useStyles = makeStyles((palette) => ({
  list: { flex: 1 },
  // in a browser this is no flex item
  content: { ...focusedContent, marginLeft: 'auto', marginRight: 'auto', paddingTop: 12 },
  dimmed: { opacity: 0.5 },
  empty: { padding: 32, fontSize: 14, textAlign: 'center', color: palette.textMuted },
}))
