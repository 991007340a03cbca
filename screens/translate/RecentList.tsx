import { useFocusEffect } from 'expo-router'
import { useCallback, useState, type ReactElement } from 'react'
import { FlatList, Pressable, Text, View } from 'react-native'
import { useScanSummaries } from '@/lib/scan/summaries'
import { useTranslateHistory } from '@/lib/translate-history'
import { fetchUsage, getCachedUsage, isCacheStale } from '@/lib/translation/usage'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { ToggleButton } from '@/ui/ToggleButton'
import { NothingRecent } from './NothingRecent'
import { askToClear, FILTERS, findRecent, keyOf, passes, type Filter } from './recent-items'
import { RecentRow } from './RecentRow'

type Props = {
  /** Lower-case; its words have to be in what is listed. */
  search: string
  /** Shown beside the list. */
  selected?: string
  onOpen: (id: string) => void
  /** A translation was deleted, or all were. */
  onDeleted: (id?: string) => void
  /** Scrolls with the list, above it. */
  top: ReactElement
}

/** What was translated and scanned before, newest first. */
export function RecentList({ search, selected, onOpen, onDeleted, top }: Props) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const history = useTranslateHistory()
  const scans = useScanSummaries()
  const [filter, setFilter] = useState<Filter>('all')
  useFreshCounts(history.some(({ status }) => status === 'pending'))

  const matches = findRecent(history, scans, search)
  const items = matches.filter((item) => passes(item, filter))

  const clear = async () => {
    const translations = filter === 'photo' ? 0 : history.length
    const isClear = await askToClear(translations, filter === 'text' ? 0 : scans.length)
    if (isClear && translations > 0) onDeleted()
  }

  const hasTitle = search ? matches.length > 0 : items.length > 0 || scans.length > 0
  return (
    <FlatList
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item }) => (
        <RecentRow item={item} selected={item.id === selected} onOpen={onOpen} onDeleted={onDeleted} />
      )}
      initialNumToRender={12}
      windowSize={7}
      ListHeaderComponent={
        <View style={styles.top}>
          {top}
          {hasTitle && (
            <SectionTitle
              title={search ? `Matching · ${items.length}` : 'Recent'}
              right={scans.length > 0 && <Filters chosen={filter} onChoose={setFilter} />}
            />
          )}
        </View>
      }
      ListEmptyComponent={
        <NothingRecent isHidden={matches.length > 0} isSearch={search !== ''} ofPhotos={filter === 'photo'} />
      }
      ListFooterComponent={
        !search && items.length > 0 ? (
          <Pressable
            role="button"
            hitSlop={8}
            onPress={() => void clear()}
            style={({ pressed }) => [styles.clear, pressed && styles.pressed]}
          >
            <Text style={styles.clearText}>Clear history</Text>
          </Pressable>
        ) : null
      }
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={[styles.content, { paddingBottom: 12 + inset }]}
    />
  )
}

type FiltersProps = { chosen: Filter; onChoose: (filter: Filter) => void }

function Filters({ chosen, onChoose }: FiltersProps) {
  const styles = useStyles()
  return (
    <View style={styles.filters}>
      {Object.entries(FILTERS).map(([filter, text]) => (
        <ToggleButton
          key={filter}
          text={text}
          on={filter === chosen}
          onPress={() => onChoose(filter as Filter)}
        />
      ))}
    </View>
  )
}

/** The server alone knows how many translations are left once a day or a translation has ended. */
function useFreshCounts(isRunning: boolean): void {
  useFocusEffect(
    useCallback(() => {
      void fetchUsage({ force: !isRunning && isCacheStale(getCachedUsage()) })
    }, [isRunning]),
  )
}

const useStyles = makeStyles((palette) => ({
  content: { ...focusedContent, padding: 16 },
  top: { gap: 20 },
  filters: { flexDirection: 'row', gap: 6 },
  clear: { alignSelf: 'center', paddingVertical: 14, paddingHorizontal: 16 },
  clearText: { fontSize: 13, color: palette.textMuted },
  pressed: { opacity: 0.6 },
}))
