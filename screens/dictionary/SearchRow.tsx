import { memo } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { MatchType, SearchMatch } from '@/lib/search/match'
import { HskBadge } from '@/ui/words/word-badges'
import { WordRow } from '@/ui/words/WordRow'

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
  fileEntry: (entry: SearchResult) => void
}

/** One result. */
export const SearchRow = memo(function SearchRow({ match, query, openEntry, fileEntry }: Props) {
  const { entry, matchType } = match
  const part = MATCHED_PART[matchType]
  return (
    <WordRow
      word={entry}
      onPress={() => openEntry(entry)}
      onLongPress={() => fileEntry(entry)}
      highlight={part && { query, in: part }}
      level={entry.hsk && <HskBadge level={entry.hsk} />}
    />
  )
})
