import { useFocusEffect } from 'expo-router'
import { useCallback, useReducer, useState, type ReactElement } from 'react'
import { FlatList, Pressable, Text, View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import { formatRelativeTime } from '@/lib/relative-time'
import { useScanSummaries } from '@/lib/scan/summaries'
import { useNetworkStatus } from '@/lib/server/network'
import { useTranslateHistory } from '@/lib/translate-history'
import { usageLeft } from '@/lib/translation/allowance'
import { fetchUsage, getCachedUsage, isCacheStale, useUsage } from '@/lib/translation/usage'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { SwipeToDelete } from '@/ui/SwipeToDelete'
import { ToggleButton } from '@/ui/ToggleButton'
import { HistoryRow } from './HistoryRow'
import { NothingRecent } from './NothingRecent'
import {
  askToClear,
  askToDelete,
  FILTERS,
  findRecent,
  keyOf,
  passes,
  type Filter,
  type RecentItem,
} from './recent-items'
import { ScanRow } from './ScanRow'

const MINUTE = 60_000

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
  const [unwanted, setUnwanted] = useState<string>()
  const serverDown = useNetworkStatus() === 'server-down'
  const { usage, isStale } = useUsage()
  const isBack = (kind: 'translations' | 'photos') => (usageLeft(usage, kind, isStale)?.left ?? 0) > 0
  useFreshCounts(history.some(({ status }) => status === 'pending'))
  usePassingTime()

  const matches = findRecent(history, scans, search)
  const items = matches.filter((item) => passes(item, filter))

  const remove = async (item: RecentItem) => {
    setUnwanted(keyOf(item))
    const isGone = await askToDelete(item)
    setUnwanted(undefined)
    if (isGone && 'entry' in item) onDeleted(item.entry.id)
  }
  const clear = async () => {
    const translations = filter === 'photo' ? 0 : history.length
    const isClear = await askToClear(translations, filter === 'text' ? 0 : scans.length)
    if (isClear && translations > 0) onDeleted()
  }

  const renderItem = ({ item }: { item: RecentItem }) => (
    <SwipeToDelete
      onSwipe={() => void remove(item)}
      modalOpen={keyOf(item) === unwanted}
      actionAccessibilityLabel={'scan' in item ? 'Delete scan' : 'Delete translation'}
      actionStyle={styles.swipeAction}
    >
      {'scan' in item ? (
        <ScanRow
          scan={item.scan}
          time={formatRelativeTime(item.scan.createdAt)}
          photosBack={isBack('photos')}
          onOpen={openScan}
        />
      ) : (
        <HistoryRow
          entry={item.entry}
          time={formatRelativeTime(item.entry.finishedAt ?? item.entry.createdAt)}
          serverDown={serverDown}
          translationsBack={isBack('translations')}
          selected={item.entry.id === selected}
          onOpen={onOpen}
        />
      )}
    </SwipeToDelete>
  )
  const hasTitle = search ? matches.length > 0 : items.length > 0 || scans.length > 0
  return (
    <FlatList
      data={items}
      keyExtractor={keyOf}
      renderItem={renderItem}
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

function openScan(id: string): void {
  dismissKeyboard()
  pushOnce(`/scan/${id}`)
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

/** Draws the list again now and then, for the times in it. */
function usePassingTime(): void {
  const [, drawAgain] = useReducer((count: number) => count + 1, 0)
  useFocusEffect(
    useCallback(() => {
      drawAgain()
      const timer = setInterval(drawAgain, MINUTE)
      return () => clearInterval(timer)
    }, []),
  )
}

const useStyles = makeStyles((palette) => ({
  content: { ...focusedContent, padding: 16 },
  top: { gap: 20 },
  filters: { flexDirection: 'row', gap: 6 },
  swipeAction: { marginRight: 0 },
  clear: { alignSelf: 'center', paddingVertical: 14, paddingHorizontal: 16 },
  clearText: { fontSize: 13, color: palette.textMuted },
  pressed: { opacity: 0.6 },
}))
