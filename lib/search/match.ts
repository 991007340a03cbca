import type { SearchResult } from '@/lib/dictionary/entry'

export type MatchType =
  | 'exactChinese'
  | 'startsWithChinese'
  | 'containsChinese'
  | 'exactPinyin'
  | 'startsWithPinyin'
  | 'exactEnglish'
  | 'wordEnglish'
  | 'containsEnglish'
  | 'mixed'
  | 'fuzzy'

/** A search result, with the way in which it matches the query. */
export interface SearchMatch {
  entry: SearchResult
  matchType: MatchType
}

/** The ids of the entries that a search has found so far: no entry is listed twice. */
export type Found = Set<string>

/** Turns those `entries` into matches that are new, and counts them as found. */
export function newMatches(entries: SearchResult[], matchType: MatchType, found: Found): SearchMatch[] {
  const matches: SearchMatch[] = []
  for (const entry of entries) {
    if (found.has(entry.id)) continue
    found.add(entry.id)
    matches.push({ entry, matchType })
  }
  return matches
}
