import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { View, type TextInput } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { on } from '@/lib/events'
import { onDictionaryReset } from '@/lib/navigation/cross-tab'
import { useWordPane } from '@/lib/word/word-pane'
import { useOpenFromList } from '@/ui/words/navigate-to-word'
import { closeShelf } from '@/lib/camera/session'
import { CameraSearchPanel } from '@/screens/camera/CameraSearchPanel'
import { HandwritingPanel } from '@/screens/handwriting/HandwritingPanel'
import { WordPaneLayout } from '@/screens/word/WordPaneLayout'
import { useLayoutMode } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { useBackButton } from '@/ui/use-back-button'
import { DeckPicker } from '@/ui/words/DeckPicker'
import { SearchBar } from './SearchBar'
import { SearchResults } from './SearchResults'
import { useSavedQuery, useSearch } from './use-search'
import { useSearchInput } from './use-search-input'

/** The first screen of the dictionary tab: one box that searches while the user types. */
export function DictionaryListScreen() {
  const styles = useStyles()
  const { isTwoPane } = useLayoutMode()
  const pane = useWordPane()
  const openEntry = useOpenFromList()
  const { session, search } = useSearch()
  const input = useSearchInput(session, search)
  const { handwriting } = input
  // What is being drawn is no search yet
  useSavedQuery(handwriting.committed)
  const [padHeight, setPadHeight] = useState(0)
  const field = useRef<TextInput>(null)
  const [filed, setFiled] = useState<SearchResult | null>(null)

  const clearSearch = () => {
    session.request('')
    field.current?.blur()
  }

  useBackButton(() => {
    if (input.cameraOpen && closeShelf()) return true
    if (input.close()) return true
    if (isTwoPane && pane.onBackPress()) return true
    if (!search.query) return false
    clearSearch()
    return true
  })
  useDictionaryReset(() => {
    pane.clear()
    input.close()
    if (search.query) clearSearch()
  })

  return (
    <WordPaneLayout pane={pane} enabled={isTwoPane}>
      <View style={styles.screen}>
        <SearchBar
          ref={field}
          input={input}
          query={search.query}
          onChange={session.request}
          onClear={clearSearch}
        />
        <SearchResults
          search={search}
          padHeight={handwriting.open || input.cameraOpen ? padHeight : 0}
          openEntry={openEntry}
          fileEntry={setFiled}
        />
        {handwriting.open && (
          <HandwritingPanel search={handwriting} onKeyboard={input.startEditing} onHeight={setPadHeight} />
        )}
        {input.cameraOpen && (
          <CameraSearchPanel
            boxText={search.query}
            onText={session.request}
            onClose={input.closeCamera}
            onHeight={setPadHeight}
          />
        )}
      </View>
      <DeckPicker word={filed} onClose={() => setFiled(null)} />
    </WordPaneLayout>
  )
}

function useDictionaryReset(reset: () => void): void {
  const onReset = useEffectEvent(reset)
  useEffect(() => {
    const stopListening = [onDictionaryReset(() => onReset()), on('data-cleared', () => onReset())]
    return () => stopListening.forEach((stop) => stop())
  }, [])
}

const useStyles = makeStyles(() => ({ screen: { flex: 1 } }))
