import { COURSES, CUISINES } from '../texts/dishes'
import { allDishes, type Dish } from '../dishes'
import {
  allMeanings,
  byPinyin,
  byRank,
  compareRanks,
  type Grouping,
  type Listed,
  type TopicPage,
} from '../topic-page'

/** By how hot dishes surely are: those without a figure last, and those that vary after their equals. */
const bySpice = (sign: 1 | -1) => (a: Listed<Dish>, b: Listed<Dish>) => {
  const heat = ({ item: { spice } }: Listed<Dish>) => (spice === null ? null : sign * spice)
  return (
    compareRanks(heat(a), heat(b)) || Number(a.item.spiceVaries) - Number(b.item.spiceVaries) || byRank(a, b)
  )
}

export const CUISINE_GROUPS: Grouping<Dish> = {
  groups: CUISINES,
  groupsOf: ({ cuisine }) => [cuisine],
  bySize: true,
}

export const DISHES_PAGE: TopicPage<Dish> = {
  name: 'dishes',
  title: 'Dishes',
  nouns: ['dish', 'dishes'],
  about:
    'Dishes found on menus across China, with how spicy they usually are, what they usually contain and, for most, a ' +
    'typical photo.',
  all: allDishes,
  lineOf: allMeanings,
  groups: Object.fromEntries(Object.entries(COURSES).map(([key, { many }]) => [key, many])),
  groupsOf: ({ course }) => [course],
  bySize: true,
  sorts: [
    { known: { label: 'Best known', compare: byRank } },
    { pinyin: { label: 'Pinyin A–Z', compare: byPinyin } },
    {
      mildest: { label: 'Mildest first', compare: bySpice(1) },
      hottest: { label: 'Hottest first', compare: bySpice(-1) },
    },
  ],
}
