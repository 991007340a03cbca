import { kindGroups, PLACE_GROUPS } from '../texts/place-kinds'
import { allPlaces, type Place } from '../places'
import { byPinyin, byRank, type TopicPage } from '../topic-page'

export const PLACES_PAGE: TopicPage<Place> = {
  name: 'places',
  title: 'Places',
  nouns: ['place', 'places'],
  about:
    'Cities, regions, countries, seas, rivers, mountains and landmarks, each with a map and what it is known for.',
  all: allPlaces,
  lineOf: ({ item }) => item.name,
  groups: PLACE_GROUPS,
  groupsOf: ({ kind }) => kindGroups(kind),
  sorts: [
    { known: { label: 'Best known', compare: byRank } },
    { pinyin: { label: 'Pinyin A–Z', compare: byPinyin } },
  ],
}
