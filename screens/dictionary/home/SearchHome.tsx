import type { SearchResult } from '@/lib/dictionary/entry'

/** What the search screen shows while its box is empty. */
export function SearchHome(_props: { openEntry: (entry: SearchResult) => void }) {
  return null
}
