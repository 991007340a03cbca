import { useFocusEffect } from 'expo-router'
import { useCallback, useReducer, useState, type ReactElement } from 'react'
import { FlatList, Pressable, Text, View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import { formatRelativeTime } from '@/lib/relative-time'
import { useNetworkStatus } from '@/lib/server/network'
import { useTranslateHistory, type TranslateRow } from '@/lib/translate-history'
import { deleteAllTranslations, deleteTranslation } from '@/lib/translation/jobs'
import { fetchUsage, getCachedUsage, isCacheStale, useUsage } from '@/lib/translation/usage'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { SwipeToDelete } from '@/ui/SwipeToDelete'
import { HistoryRow } from './HistoryRow'

const MINUTE = 60_000

type Props = {
  /** Lower-case; its words have to be in what is listed. */
  search: string
  /** Shown beside the list. */
  selected?: string
  onOpen: (id: string) => void
  /** One was deleted, or all. */
  onDeleted: (id?: string) => void
  /** Scrolls with the list, above it. */
  top: ReactElement
}

/** What was translated before, newest first. */
export function RecentList({ search, selected, onOpen, onDeleted, top }: Props) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const history = useTranslateHistory()
  const [unwanted, setUnwanted] = useState<string>()
  const serverDown = useNetworkStatus() === 'server-down'
  const { usage, isStale } = useUsage()
  const translationsBack = usage !== null && (isStale || usage.translateRemaining > 0)
  useFreshCounts(history.some(({ status }) => status === 'pending'))
  usePassingTime()

  const terms = search.split(/\s+/)
  const rows = search
    ? history.filter(({ searchText }) => terms.every((term) => searchText.includes(term)))
    : history

  const askToDelete = async ({ id, input }: TranslateRow) => {
    setUnwanted(id)
    const message = `Remove "${shorten(input)}" from history?`
    const isSure = await showConfirm('Delete translation?', message, 'Delete', { destructive: true })
    setUnwanted(undefined)
    if (!isSure) return
    deleteTranslation(id)
    onDeleted(id)
  }
  const askToClear = async () => {
    const count = `${history.length} translation${history.length === 1 ? '' : 's'}`
    const message = `Remove ${count}? This can't be undone.`
    if (!(await showConfirm('Clear history?', message, 'Clear', { destructive: true }))) return
    deleteAllTranslations()
    onDeleted()
  }

  return (
    <FlatList
      data={rows}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <SwipeToDelete
          onSwipe={() => void askToDelete(item)}
          modalOpen={item.id === unwanted}
          actionAccessibilityLabel="Delete translation"
          actionStyle={styles.swipeAction}
        >
          <HistoryRow
            entry={item}
            time={formatRelativeTime(item.finishedAt ?? item.createdAt)}
            serverDown={serverDown}
            translationsBack={translationsBack}
            selected={item.id === selected}
            onOpen={onOpen}
          />
        </SwipeToDelete>
      )}
      initialNumToRender={12}
      windowSize={7}
      ListHeaderComponent={
        <View style={styles.top}>
          {top}
          {rows.length > 0 && <SectionTitle title={search ? `Matching · ${rows.length}` : 'Recent'} />}
        </View>
      }
      ListEmptyComponent={search ? null : <NothingYet />}
      ListFooterComponent={
        !search && rows.length > 0 ? (
          <Pressable
            role="button"
            hitSlop={8}
            onPress={() => void askToClear()}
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

const LONGEST_IN_QUESTION = 40

const shorten = (text: string): string =>
  text.length > LONGEST_IN_QUESTION ? `${text.slice(0, LONGEST_IN_QUESTION)}…` : text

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

function NothingYet() {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.empty}>
      <Icon name="time-outline" size={36} color={palette.textFaint} />
      <Text style={styles.emptyTitle}>No translations yet</Text>
      <Text style={styles.emptyText}>Your translation history will appear here</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  content: { ...focusedContent, padding: 16 },
  top: { gap: 20 },
  swipeAction: { marginRight: 0 },
  clear: { alignSelf: 'center', paddingVertical: 14, paddingHorizontal: 16 },
  clearText: { fontSize: 13, color: palette.textMuted },
  pressed: { opacity: 0.6 },
  empty: { alignItems: 'center', gap: 6, paddingVertical: 48 },
  emptyTitle: { marginTop: 6, fontSize: 16, fontWeight: '600', color: palette.textSecondary },
  emptyText: { fontSize: 14, textAlign: 'center', color: palette.textMuted },
}))
