import { allPeople, type Person } from '../people'
import { PERSON_GROUPS, personGroup, sortYear } from '../texts/person-groups'
import { byPinyin, compareRanks, type Listed, type TopicPage } from '../topic-page'

const byYear = (sign: 1 | -1) => (a: Listed<Person>, b: Listed<Person>) => {
  const year = ({ item }: Listed<Person>) => {
    const known = sortYear(item)
    return known === null ? null : sign * known
  }
  return compareRanks(year(a), year(b)) || byPinyin(a, b)
}

export const PEOPLE_PAGE: TopicPage<Person> = {
  name: 'people',
  title: 'People',
  nouns: ['person', 'people'],
  about: 'Well-known people, from history, books and films.',
  all: () => allPeople().filter((person) => personGroup(person)),
  groups: PERSON_GROUPS,
  groupsOf: (person) => [personGroup(person)!],
  sorts: [
    {
      oldest: { label: 'Oldest first', compare: byYear(1) },
      newest: { label: 'Newest first', compare: byYear(-1) },
    },
    { pinyin: { label: 'Pinyin A–Z', compare: byPinyin } },
  ],
}
