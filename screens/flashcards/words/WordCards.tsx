import { useState, type ReactElement } from 'react'
import { Text, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { LongList } from '@/ui/LongList'
import { makeStyles } from '@/ui/make-styles'
import { DeckPicker } from '@/ui/words/DeckPicker'
import { WordPopup } from '@/ui/words/popup/WordPopup'

export interface WordActions {
  onPress: () => void
  onLongPress: () => void
}

type Props<Item> = {
  items: Item[]
  /** Names what is listed: another list is shown from its start. */
  listKey?: string
  header?: ReactElement
  /** Said in place of an empty list. */
  empty: string
  renderWord: (word: SearchResult, actions: WordActions, item: Item) => ReactElement
}

/** Any number of words. A tap shows the word's card, a long press files it in decks. */
export function WordCards<Item extends { entryId: string }>(props: Props<Item>) {
  const { items, listKey, header, empty, renderWord } = props
  const styles = useStyles()
  const inset = useTabBarInset()
  const [tapped, setTapped] = useState<SearchResult | null>(null)
  const [filed, setFiled] = useState<SearchResult | null>(null)
  return (
    <>
      <LongList
        key={listKey}
        data={items}
        keyExtractor={({ entryId }) => entryId}
        renderItem={({ item }) => {
          const word = lookupEntryLightCached(item.entryId)!
          return renderWord(word, { onPress: () => setTapped(word), onLongPress: () => setFiled(word) }, item)
        }}
        extraData={renderWord}
        recycleItems
        estimatedItemSize={90}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        ListHeaderComponent={header}
        ListEmptyComponent={
          <View>
            <Text style={styles.empty}>{empty}</Text>
          </View>
        }
        style={styles.list}
        contentContainerStyle={[styles.content, { paddingBottom: 8 + inset }]}
      />
      <WordPopup word={tapped} onClose={() => setTapped(null)} />
      <DeckPicker word={filed} onClose={() => setFiled(null)} />
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  list: { flex: 1 },
  // in a browser this is no flex item
  content: { ...focusedContent, marginLeft: 'auto', marginRight: 'auto', paddingTop: 12 },
  empty: {
    width: '100%',
    padding: 32,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
    color: palette.textMuted,
  },
}))
