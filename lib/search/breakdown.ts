import { tokenizeChinese } from '@/lib/dictionary/segment'
import { numberLookup } from '@/lib/numbers/measure-reading'
import { numberQuery, withNumberTokens, type QuerySegment } from '@/lib/numbers/number-query'
import type { SearchMatch } from './match'

const HAN = /[\u4E00-\u9FFF]/g

/** The numbers and words that a search is made of; none when it is itself the word that `best` has found. */
export function breakDown(query: string, best: SearchMatch | undefined): QuerySegment[] {
  const text = query.trim()
  if (numberQuery(text)) return withNumberTokens(text, tokenizeChinese(text), numberLookup)

  const isFound = best?.matchType === 'exactChinese' && best.entry.simplified === text
  if (isFound || (text.match(HAN)?.length ?? 0) < 2) return []
  const segments = tokenizeChinese(text)
  return segments.filter(({ entry }) => entry).length < 2 ? [] : segments
}
