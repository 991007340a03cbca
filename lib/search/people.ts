import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { getDb } from '@/lib/database/connection'
import { lightRows, marks } from '@/lib/dictionary/light-rows'
import type { SearchMatch } from './match'
import type { NameMatches } from './person-names'
import { matchesSenseExact } from './senses'

/** The people that a name query means, those whose whole name it is first. */
export function peopleFirst(q: string, names: NameMatches, exactMatches: SearchMatch[]): SearchMatch[] {
  const isOrdinaryWord = names.word.length > 0 && isSenseOfOthers(q, new Set([...names.full, ...names.word]))
  const ids = isOrdinaryWord ? names.full : [...names.full, ...names.word]
  if (ids.length === 0) return []

  const listed = new Set(exactMatches.map(({ entry }) => entry.id))
  const people = lightRows(
    `WHERE entry_id IN ${marks(ids)} ORDER BY frequency IS NULL, frequency, entry_id`,
    ids,
  ).filter((entry) => !listed.has(entry.id))
  const isFullName = (entry: SearchResult) => names.full.includes(entry.id)
  return [...people.filter(isFullName), ...people.filter((entry) => !isFullName(entry))].map((entry) => ({
    entry,
    matchType: 'exactEnglish',
  }))
}

/** Whether the query also means something that is none of these people: "Long" is not first of all a surname. */
function isSenseOfOthers(q: string, people: Set<string>): boolean {
  return getDb()
    .all<{ entry_id: string; definitions: string }>(
      'SELECT entry_id, definitions FROM dictionary WHERE definitions LIKE ?',
      [`%${q}%`],
    )
    .some(
      (row) =>
        !people.has(row.entry_id) &&
        parseDefinitions(row).some((definition) => matchesSenseExact(definition.toLowerCase(), q)),
    )
}

function parseDefinitions({ entry_id, definitions }: { entry_id: string; definitions: string }): string[] {
  try {
    const list: unknown = JSON.parse(definitions)
    if (Array.isArray(list)) return list
    throw new Error('not a list')
  } catch (error) {
    devWarn(`peopleFirst: bad definitions on ${entry_id}`, error)
    return []
  }
}
