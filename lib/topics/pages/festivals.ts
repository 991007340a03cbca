import { allFestivals, type Festival } from '../festivals'
import { FESTIVAL_GROUPS, shortMeaning } from '../texts/festivals'
import type { TopicPage } from '../topic-page'

export const FESTIVALS_PAGE: TopicPage<Festival> = {
  name: 'festivals',
  title: 'Festivals',
  nouns: ['festival', 'festivals'],
  all: allFestivals,
  lineOf: ({ word }) => shortMeaning(word.definitions[0]),
  groups: FESTIVAL_GROUPS,
  groupsOf: ({ group }) => [group],
  // they stand in the order in which they come
  sorts: [],
}
