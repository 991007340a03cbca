import type { SearchResult, Word } from '@/lib/dictionary/entry'
import { lookupRadicalInfo, lookupWord } from '@/lib/dictionary/lookup'

/** An entry that is there as a radical, or as a form of one, not as a word. */
export const isRadicalEntry = ({ type }: Pick<SearchResult, 'type'>): boolean =>
  type === 'kangxi_radical' || type === 'radical_variant'

/** The radical of a character in which it can't be seen. */
export function filedUnder(word: Word): Word | null {
  const { simplified, radical, radicalForm, components = [] } = word
  if (!radical || word.noSvg || isRadicalEntry(word)) return null
  if (radical === simplified || radical === radicalForm) return null
  const isSeen = components.some(({ zh, role }) => role === 'radical' || zh === radical || zh === radicalForm)
  return isSeen ? null : (lookupWord(radical) ?? lookupRadicalInfo(radical))
}
