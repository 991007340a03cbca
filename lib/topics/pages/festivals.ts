import { FESTIVAL_GROUPS, isoFromLocalDay, rowDate } from '../texts/festivals'
import { allFestivals, type Festival } from '../festivals'
import { localDay } from '@/lib/local-day'
import { byPinyin, type Listed, type TopicPage } from '../topic-page'

const byNextDate = (a: Listed<Festival>, b: Listed<Festival>) => {
  const today = isoFromLocalDay(localDay(new Date()))
  // digits sort before this
  const [first, second] = [a, b].map(({ item }) => rowDate(item, today).date ?? '~') as [string, string]
  return first < second ? -1 : first > second ? 1 : byPinyin(a, b)
}

export const FESTIVALS_PAGE: TopicPage<Festival> = {
  name: 'festivals',
  title: 'Festivals',
  nouns: ['festival', 'festivals'],
  about: 'Chinese festivals through the year.',
  all: allFestivals,
  groups: FESTIVAL_GROUPS,
  groupsOf: ({ group }) => [group],
  sorts: [{ next: { label: 'Next first', compare: byNextDate } }],
}
