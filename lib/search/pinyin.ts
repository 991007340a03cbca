import type { SearchResult } from '@/lib/dictionary/entry'
import { lightRows, marks, prefixUpper } from '@/lib/dictionary/light-rows'
import { spokenSyllables } from '@/lib/dictionary/pinyin'
import { tonesOf } from '@/lib/dictionary/pinyin-keys'
import { splitSyllables } from '@/lib/word/syllables'
import { compareByCommonness } from './commonness'
import { newMatches, type Found, type MatchType, type SearchMatch } from './match'

export const isPinyinish = (text: string): boolean => /^\s*[a-zü][a-zü\s]*$/.test(text)

/**
 * Words that are read like the query, the common ones first, and words whose reading begins like it, the short ones
 * first. Syllables that were typed apart stand for as many characters, and those who type tones mean them.
 */
export function searchPinyin(pinyin: string, tones: string, limit: number, found: Found) {
  const unspaced = pinyin.replace(/\s/g, '')
  const forms = [...new Set([pinyin, unspaced])]
  const syllables = pinyin.trim().split(/\s+/).length
  const isApart = ({ entry }: SearchMatch) => syllables > 1 && entry.simplified.length === syllables
  const isToned = ({ entry }: SearchMatch) =>
    tones !== '' && [entry.pinyin, asSpoken(entry)].some((pinyin) => tonesOf(pinyin).startsWith(tones))
  const section = (entries: ReturnType<typeof lightRows>, matchType: MatchType): SearchMatch[] =>
    newMatches(entries, matchType, found).sort(
      (a, b) =>
        Number(isToned(b)) - Number(isToned(a)) ||
        Number(isApart(b)) - Number(isApart(a)) ||
        compareByCommonness(a.entry, b.entry, matchType === 'startsWithPinyin'),
    )

  const exact = lightRows(`WHERE pinyin_plain IN ${marks(forms)} OR pinyin_nospace IN ${marks(forms)}`, [
    ...forms,
    ...forms,
  ])
  // the most common ones: "xue" begins more words than there is room for, and 学生 isn't among the first by spelling
  const startingWith = (column: string, form: string) =>
    lightRows(
      `WHERE id IN (
         SELECT id FROM dictionary
         WHERE ${column} >= ? AND ${column} < ? AND pinyin_plain <> ? AND pinyin_nospace <> ?
         ORDER BY frequency IS NULL, frequency LIMIT ?
       )`,
      [form, prefixUpper(form), pinyin, unspaced, limit],
    )
  return {
    exact: section(exact, 'exactPinyin'),
    prefix: section(
      [
        ...forms.flatMap((form) => startingWith('pinyin_plain', form)),
        ...startingWith('pinyin_nospace', unspaced),
      ],
      'startsWithPinyin',
    ),
  }
}

/** Dictionaries write yīlù and bù; who types tones may have heard yílù and bú. */
const asSpoken = ({ simplified, pinyin }: SearchResult): string =>
  simplified === '不' ? 'bú' : spokenSyllables(simplified, splitSyllables(pinyin) ?? []).join(' ')
