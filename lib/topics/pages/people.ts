import { allPeople, type Person } from '../people'
import { ordinal } from '../texts/ordinal'
import { personCardLine } from '../texts/people'
import { PERSON_GROUPS, personGroup, sortYear } from '../texts/person-groups'
import { byPinyin, compareRanks, type Listed, type TopicPage } from '../topic-page'

const byName = (a: Listed<Person>, b: Listed<Person>) => {
  const pairs = [
    [a.word.pinyin, b.word.pinyin],
    [a.item.entry, b.item.entry],
  ] as const
  return byPinyin(a, b) || pairs.reduce((order, [x, y]) => order || (x < y ? -1 : Number(x > y)), 0)
}

const byYear = (sign: 1 | -1) => (a: Listed<Person>, b: Listed<Person>) => {
  const year = ({ item }: Listed<Person>) => {
    const known = sortYear(item)
    return known === null ? null : sign * known
  }
  return compareRanks(year(a), year(b)) || byName(a, b)
}

/** People in one of these orders stand under their centuries. */
const BY_YEAR = {
  oldest: { label: 'Oldest first', compare: byYear(1) },
  newest: { label: 'Newest first', compare: byYear(-1) },
}

export const PEOPLE_PAGE: TopicPage<Person> = {
  name: 'people',
  title: 'People',
  nouns: ['person', 'people'],
  about:
    'Writers, figures from history, film and music stars, athletes, and characters from books and myths.',
  all: () => allPeople().filter((person) => personGroup(person)),
  lineOf: ({ item }) => personCardLine(item),
  groups: PERSON_GROUPS,
  groupsOf: (person) => [personGroup(person)!],
  sorts: [BY_YEAR, { pinyin: { label: 'Pinyin A–Z', compare: byName } }],
}

/** 1 to 100 is the 1st century, 100 to 1 BC the one before. */
function centuryLabel(year: number): string {
  if (year > 0) return `${ordinal(Math.ceil(year / 100))} century`
  return `${ordinal(Math.ceil(Math.max(1, -year) / 100))} century BC`
}

export type PeopleRow = { heading: string } | Listed<Person>

/** The people in an order of the page, by year with a heading before each century. */
export function peopleRows(sorted: readonly Listed<Person>[], sort: string): PeopleRow[] {
  if (!Object.hasOwn(BY_YEAR, sort) || sorted.every(({ item }) => sortYear(item) === null)) return [...sorted]
  let shown = ''
  return sorted.flatMap((listed): PeopleRow[] => {
    const year = sortYear(listed.item)
    const heading = year === null ? 'No dates' : centuryLabel(year)
    if (heading === shown) return [listed]
    shown = heading
    return [{ heading }, listed]
  })
}
