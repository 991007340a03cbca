import { Fragment, useEffect, useEffectEvent, useMemo, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import type { SearchResult } from '@/lib/dictionary/entry'
import { isTooLong } from '@/lib/search/longest-query'
import {
  filterWords,
  REVIEW_WORDS_FILTERS,
  wordFinder,
  type ReviewWordsFilter,
} from '@/lib/study/review-words'
import { getManagedWords, setWordRetired, type ManagedWord } from '@/lib/study/word-srs'
import { pressedState } from '@/platform/spoken-state'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { ScaledText } from '@/ui/font-scale'
import { HeaderButton } from '@/ui/HeaderButton'
import { HeaderSearchField } from '@/ui/HeaderSearchField'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { ManagedWordRow } from './ManagedWordRow'
import { WordCards } from './WordCards'

/** All words in review, to look through and to stop or take up the review of single ones. */
export function YourWords({ onBack }: { onBack?: () => void }) {
  const styles = useStyles()
  const [words, setWords] = useState(getManagedWords)
  const [filter, setFilter] = useState<ReviewWordsFilter>('all')
  /** Null while the search is closed. */
  const [query, setQuery] = useState<string | null>(null)
  const closeSearch = () => setQuery(null)

  const filtered = useMemo(() => filterWords(words), [words])
  const wanted = query?.trim() ?? ''
  const found = useSearch(words, wanted, query !== null)

  const toggle = async (word: SearchResult, managed: ManagedWord) => {
    const changed = await toggleReview(word, managed)
    if (changed) setWords((words) => words.map((other) => (other.entryId === word.id ? changed : other)))
  }
  return (
    <View style={styles.page}>
      <PageHeader
        title={
          <>
            Your words<Text style={styles.count}> ({words.length.toLocaleString()})</Text>
          </>
        }
        field={
          query === null ? undefined : (
            <HeaderSearchField
              placeholder="Search your words..."
              query={query}
              onChange={setQuery}
              onLeave={closeSearch}
            />
          )
        }
        onBack={query === null ? onBack : closeSearch}
      >
        {query === null && (
          <HeaderButton icon="search" label="Search your words" onPress={() => setQuery('')} />
        )}
      </PageHeader>
      {query === null && <Chips counts={filtered} chosen={filter} onChoose={setFilter} />}
      <WordCards
        items={found ?? filtered[filter]}
        listKey={wanted || filter}
        empty={emptyText(wanted, filter)}
        renderWord={(word, actions, managed) => (
          <ManagedWordRow word={word} managed={managed} onToggle={() => toggle(word, managed)} {...actions} />
        )}
      />
    </View>
  )
}

/** The words that are searched for; null without a query. */
function useSearch(words: ManagedWord[], query: string, isOpen: boolean): ManagedWord[] | null {
  const [find, setFind] = useState<Awaited<ReturnType<typeof wordFinder>>>()
  const prepare = useEffectEvent(() => {
    if (!find) void wordFinder(words).then((finder) => setFind(() => finder))
  })
  useEffect(() => {
    if (isOpen) prepare()
  }, [isOpen])
  return useMemo(() => {
    const ids = query && find?.(query)
    return ids ? words.filter(({ entryId }) => ids.has(entryId)) : null
  }, [words, query, find])
}

function emptyText(query: string, filter: ReviewWordsFilter): string {
  if (query) return `None of your words match${isTooLong(query) ? '' : ` “${query}”`}`
  return filter === 'retired'
    ? 'Nothing stopped yet.\nSwipe a word left to stop reviewing it.'
    : 'No words here'
}

/** Stops the review of a word, or takes it up again, if the user really means it. */
async function toggleReview(
  { id, simplified }: SearchResult,
  word: ManagedWord,
): Promise<ManagedWord | null> {
  const stops = word.retiredAt === null
  const confirmed = await (stops
    ? showConfirm(
        `Stop reviewing ${simplified}?`,
        'It stops coming up in rounds. Its progress is kept, so you can start again any time from Not reviewing.',
        'Stop reviewing',
      )
    : showConfirm(
        `Start reviewing ${simplified} again?`,
        'It goes back in the pool with the schedule it already had. If it is due, it can turn up in your next round.',
        'Review again',
      ))
  if (!confirmed) return null
  const now = Date.now()
  setWordRetired(id, stops, now)
  return { ...word, retiredAt: stops ? now : null }
}

type ChipsProps = {
  counts: Record<ReviewWordsFilter, ManagedWord[]>
  chosen: ReviewWordsFilter
  onChoose: (filter: ReviewWordsFilter) => void
}

function Chips({ counts, chosen, onChoose }: ChipsProps) {
  const styles = useStyles()
  return (
    <FadingScrollView style={styles.chips} contentContainerStyle={styles.chipRow}>
      {REVIEW_WORDS_FILTERS.map(({ key, label }) => {
        const on = key === chosen
        return (
          <Fragment key={key}>
            {key === 'weak' && <View style={styles.line} />}
            <Pressable
              role="button"
              {...pressedState(on)}
              onPress={() => onChoose(key)}
              style={({ pressed }) => [styles.chip, on && styles.chipOn, pressed && styles.pressed]}
            >
              <ScaledText style={[styles.chipText, on && styles.chipTextOn]}>
                {label} {counts[key].length}
              </ScaledText>
            </Pressable>
          </Fragment>
        )
      })}
    </FadingScrollView>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  count: { fontWeight: '400', color: palette.textMuted },
  chips: { ...focusedContent, marginTop: 6 },
  chipRow: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  chip: {
    justifyContent: 'center',
    minHeight: 34,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 17,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  chipOn: { borderColor: palette.accent, backgroundColor: palette.accentDim },
  pressed: { opacity: 0.6 },
  chipText: { fontSize: 13, fontWeight: '600', color: palette.textMuted },
  chipTextOn: { color: palette.accentText },
  line: { width: 1, height: 20, backgroundColor: palette.divider },
}))
