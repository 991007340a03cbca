import { memo } from 'react'
import { Pressable } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useListTraditional } from '@/lib/list-traditional'
import type { MatchType, SearchMatch } from '@/lib/search/match'
import { makeStyles } from '@/ui/make-styles'
import { FrequencyBadge, HskBadge, VulgarBadge } from '@/ui/word-badges'
import { WordLines } from './WordLines'

/** The part of a word that answers the search. */
const MATCHED_PART = {
  exactChinese: 'characters',
  startsWithChinese: 'characters',
  containsChinese: 'characters',
  exactPinyin: 'pinyin',
  startsWithPinyin: 'pinyin',
  exactEnglish: 'meaning',
  wordEnglish: 'meaning',
  containsEnglish: 'meaning',
  mixed: undefined,
  fuzzy: undefined,
} as const satisfies Record<MatchType, string | undefined>

type Props = {
  match: SearchMatch
  /** What the match answers, to be underlined. */
  query: string
  openEntry: (entry: SearchResult) => void
}

/** One result. */
export const SearchRow = memo(function SearchRow({ match: { entry, matchType }, query, openEntry }: Props) {
  const styles = useStyles()
  const part = MATCHED_PART[matchType]
  return (
    <Pressable
      role="button"
      onPress={() => openEntry(entry)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <WordLines entry={entry} showTraditional={useListTraditional()} highlight={part && { query, in: part }}>
        {entry.vulgar && <VulgarBadge />}
        {entry.hsk && <HskBadge level={entry.hsk} />}
        <FrequencyBadge word={entry} />
      </WordLines>
    </Pressable>
  )
})

const useStyles = makeStyles((palette) => ({
  row: {
    marginHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: palette.divider,
  },
  pressed: { opacity: 0.6 },
}))
