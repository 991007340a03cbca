import { useLocalSearchParams } from 'expo-router'
import { useCallback, useMemo, useState } from 'react'
import { FlatList, Text, View } from 'react-native'
import { useBrowseSort } from '@/lib/browse/sort'
import { findWordList, type ListParams, type WordList } from '@/lib/browse/word-lists'
import { resolveHskRows, type HskListItem } from '@/lib/hsk/word-lists'
import { openWordPane, useWordPane } from '@/lib/word/word-pane'
import { DeckPicker } from '@/ui/words/DeckPicker'
import { WordRow } from '@/ui/words/WordRow'
import { pushWordDetail } from '@/ui/words/navigate-to-word'
import { WordPaneLayout } from '@/screens/word/WordPaneLayout'
import { focusedContent, useLayoutMode, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { SortControl } from '@/ui/SortControl'
import { useBackButton } from '@/ui/use-back-button'
import { HskBadge, HskPairBadge } from '@/ui/words/word-badges'

/** The page of any word list: its address says which. */
export function WordListScreen() {
  const params = useLocalSearchParams<ListParams>()
  const { level, from, to, special, char } = params
  const list = useMemo(
    () => findWordList({ level, from, to, special, char }),
    [level, from, to, special, char],
  )
  return list && <WordListPage key={list.title} list={list} />
}

const PAGE = 60

function WordListPage({ list }: { list: WordList }) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const { isTwoPane } = useLayoutMode()
  const pane = useWordPane()
  const [sort, setSort] = useBrowseSort(list.menu, list.defaultSort, list.sortKey)
  const [shown, setShown] = useState(PAGE)
  const [filed, setFiled] = useState<HskListItem | null>(null)

  const rows = useMemo(() => list.rows(sort), [list, sort])
  const words = useMemo(() => resolveHskRows(rows.slice(0, shown)), [rows, shown])
  const open = useCallback((id: string) => (isTwoPane ? openWordPane(id) : pushWordDetail(id)), [isTwoPane])
  useBackButton(() => isTwoPane && pane.onBackPress())

  const header = (
    <View style={styles.top}>
      <Text style={styles.count}>
        {rows.length.toLocaleString()} {list.noun}
      </Text>
      <SortControl
        menu={list.menu}
        sort={sort}
        onSelect={(key) => {
          setSort(key)
          setShown(PAGE)
        }}
      />
    </View>
  )
  return (
    <WordPaneLayout pane={pane} enabled={isTwoPane}>
      <PageHeader title={list.title} />
      <FlatList
        data={words}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => (
          <WordRow
            word={item}
            onPress={() => open(item.id)}
            onLongPress={() => setFiled(item)}
            level={<LevelBadge word={item} isTitle={list.isLevel} />}
          />
        )}
        ListHeaderComponent={header}
        onEndReachedThreshold={0.6}
        onEndReached={() => setShown((count) => Math.min(count + PAGE, Math.max(rows.length, PAGE)))}
        contentContainerStyle={[focusedContent, { paddingBottom: 12 + inset }]}
      />
      <DeckPicker word={filed} onClose={() => setFiled(null)} />
    </WordPaneLayout>
  )
}

/** A word listed in two levels shows both; otherwise the level is left out where the title names it. */
function LevelBadge({ word: { hsk, pair }, isTitle }: { word: HskListItem; isTitle?: boolean }) {
  if (pair) return <HskPairBadge pair={pair} />
  return hsk && !isTitle ? <HskBadge level={hsk} /> : null
}

const useStyles = makeStyles((palette) => ({
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
    paddingHorizontal: 16,
  },
  count: { fontSize: 14, fontWeight: '600', color: palette.textSecondary },
}))
