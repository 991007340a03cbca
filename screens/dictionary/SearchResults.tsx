import { useEffect, useRef, useState } from 'react'
import { FlatList, Pressable, Text, View, type ViewStyle } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { isTooLong } from '@/lib/search/longest-query'
import type { SearchMatch } from '@/lib/search/match'
import { MAX_RESULTS, type SearchState } from '@/lib/search/session'
import { useTheme } from '@/lib/theme/theme'
import { MAX_INPUT_LENGTH } from '@/screens/translate/TranslateInputCard'
import { Icon } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'
import { Breakdown } from './Breakdown'
import { TranslateChip } from './Chip'
import { homeCardsOfScreen } from './home/home-cards'
import { SearchHome } from './home/SearchHome'
import { SearchRow } from './SearchRow'
import { useTranslate } from './use-translate'

type Props = {
  search: SearchState
  /** Of what covers the end of the list; 0 for nothing. */
  padHeight: number
  openEntry: (entry: SearchResult) => void
  /** Offers to put a word in decks. */
  fileEntry: (entry: SearchResult) => void
}

/** Everything below the search bar. */
export function SearchResults({ search, padHeight, openEntry, fileEntry }: Props) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const translate = useTranslate()
  const list = useRef<FlatList<SearchMatch>>(null)
  const offset = useRef(0)
  const [homeCards] = useState(homeCardsOfScreen)
  const { query, resultQuery, results, breakdown } = search

  useEffect(() => {
    // asked for only when it's needed: a browser lays the whole list out to answer
    if (offset.current > 0) list.current?.scrollToOffset({ offset: 0, animated: false })
  }, [resultQuery])

  const onTranslate = translate && (() => translate(query.trim()))
  const isSentence = isTooLong(query) || query.trim().split(/\s+/).length >= 3
  const isFuzzy = results[0]?.matchType === 'fuzzy'
  const isCut = results.length === MAX_RESULTS && !isFuzzy
  useAnnounced(search.settled && query.trim() ? outcome(search) : null)
  const highlighted = resultQuery.trim().toLowerCase()

  const header =
    breakdown.length > 0 ? (
      <>
        <Breakdown
          segments={breakdown}
          openEntry={openEntry}
          fileEntry={fileEntry}
          onTranslate={onTranslate}
        />
        {results.length > 0 && (
          <Text role="heading" aria-level={2} style={styles.title}>
            Other Matches
          </Text>
        )}
      </>
    ) : results.length > 0 ? (
      <View style={styles.countLine}>
        <Text style={styles.count}>{countText(results, resultQuery)}</Text>
        {onTranslate && isSentence && !HAN.test(query) && <TranslateChip onPress={onTranslate} />}
      </View>
    ) : null
  const empty = !query.trim() ? (
    <SearchHome cards={homeCards()} openEntry={openEntry} />
  ) : search.settled && breakdown.length === 0 ? (
    <NoResults query={query} onTranslate={isSentence ? onTranslate : undefined} />
  ) : null
  return (
    <FlatList
      ref={list}
      data={results}
      keyExtractor={({ entry }) => entry.id}
      renderItem={({ item }) => (
        <SearchRow match={item} query={highlighted} openEntry={openEntry} fileEntry={fileEntry} />
      )}
      extraData={highlighted}
      initialNumToRender={12}
      // recognising what is drawn has to go first
      windowSize={padHeight ? 3 : 5}
      maxToRenderPerBatch={padHeight ? 5 : 10}
      onScroll={(event) => {
        offset.current = event.nativeEvent.contentOffset.y
      }}
      ListHeaderComponent={header}
      ListEmptyComponent={empty}
      ListFooterComponent={isCut ? <Text style={styles.footer}>Keep typing to narrow it down</Text> : null}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      // in a browser, the row that has the focus never lies behind it
      style={{ scrollPaddingBottom: padHeight } as ViewStyle}
      contentContainerStyle={[focusedContent, { paddingBottom: 12 + (padHeight || inset) }]}
    />
  )
}

const TOO_LONG = 'Too long to look up'
const HAN = /[\u3400-\u9FFF]/

/** What a screen reader says of a search. */
function outcome({ query, resultQuery, results, breakdown }: SearchState): string {
  if (results.length > 0) return countText(results, resultQuery)
  if (breakdown.length === 0) return isTooLong(query) ? TOO_LONG : `No results for “${query}”`
  return `Breakdown: ${breakdown.map(({ text }) => text).join(', ')}`
}

function countText(results: SearchMatch[], query: string): string {
  if (results[0]?.matchType === 'fuzzy') return `Close spellings of “${query.trim()}”`
  if (results.length === MAX_RESULTS) return `Top ${MAX_RESULTS} results`
  return results.length === 1 ? '1 result' : `${results.length} results`
}

function NoResults({ query, onTranslate }: { query: string; onTranslate?: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  const isLong = isTooLong(query)
  const isTranslatable = query.trim().length <= MAX_INPUT_LENGTH
  return (
    <View style={styles.none}>
      <Text style={styles.noneTitle}>{isLong ? TOO_LONG : `No results for “${query}”`}</Text>
      {!isLong && <Text style={styles.noneHint}>Check the spelling, or try pinyin without tones</Text>}
      {onTranslate && isTranslatable && (
        <Pressable
          role="button"
          onPress={onTranslate}
          style={({ pressed }) => [styles.translate, pressed && styles.pressed]}
        >
          <Icon name="language-outline" size={18} color={palette.accentText} />
          <Text style={styles.translateText}>Translate it instead</Text>
          <Icon name="chevron-forward" size={16} color={palette.accentText} />
        </Pressable>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  countLine: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 36,
    paddingHorizontal: 16,
    paddingTop: 4,
  },
  count: { flex: 1, fontSize: 13, color: palette.textMuted },
  title: {
    marginTop: 20,
    marginBottom: 4,
    paddingHorizontal: 16,
    fontSize: 15,
    fontWeight: '600',
    color: palette.text,
  },
  footer: { paddingVertical: 20, fontSize: 13, textAlign: 'center', color: palette.textMuted },
  none: { alignItems: 'center', gap: 8, paddingTop: 72, paddingHorizontal: 32 },
  noneTitle: {
    alignSelf: 'stretch',
    fontSize: 16,
    fontWeight: '600',
    textAlign: 'center',
    color: palette.text,
  },
  noneHint: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: palette.textMuted },
  translate: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 12, padding: 8 },
  translateText: { fontSize: 15, fontWeight: '500', color: palette.accentText },
  pressed: { opacity: 0.6 },
}))
