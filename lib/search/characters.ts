import { lightRows, prefixUpper } from '@/lib/dictionary/light-rows'
import { compareByCommonness } from './commonness'
import { newMatches, type Found, type SearchMatch } from './match'

/** Longer words than the Chinese query that begin with it, in either script, or hold it. */
export function searchCharacters(q: string, limit: number, found: Found): SearchMatch[] {
  const simplified = lightRows(
    'WHERE simplified >= ? AND simplified < ? AND simplified <> ? ORDER BY simplified LIMIT ?',
    [q, prefixUpper(q), q, 2 * limit],
  )
  const traditional = lightRows(
    `WHERE traditional >= ? AND traditional < ? AND traditional <> simplified AND traditional <> ?
     ORDER BY traditional LIMIT ?`,
    [q, prefixUpper(q), q, 2 * limit],
  )
  return [
    ...newMatches(simplified, 'startsWithChinese', found),
    ...newMatches(traditional, 'startsWithChinese', found),
    ...newMatches(commonWordsWith(q, 3 * limit), 'containsChinese', found),
  ].sort((a, b) => compareByCommonness(a.entry, b.entry))
}

/**
 * The `limit` most common words that hold `text`. The inner query needs only an index; the outer one reads the
 * rows that are left. `instr` takes the text as it is, where LIKE would read "_" and "%" as wildcards.
 */
export const commonWordsWith = (text: string, limit: number) =>
  lightRows(
    `WHERE id IN (
       SELECT id FROM dictionary WHERE instr(simplified, ?) > 0 ORDER BY frequency IS NULL, frequency LIMIT ?
     )`,
    [text, limit],
  )
