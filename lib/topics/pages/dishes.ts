import { CUISINES } from '../texts/dishes'
import { allDishes, type Dish } from '../dishes'
import { byPinyin, byRank, compareRanks, type Listed, type TopicPage } from '../topic-page'

/** By how hot dishes surely are: those without a figure last, and those that vary after their equals. */
const bySpice = (sign: 1 | -1) => (a: Listed<Dish>, b: Listed<Dish>) => {
  const heat = ({ item: { spice } }: Listed<Dish>) => (spice === null ? null : sign * spice)
  return (
    compareRanks(heat(a), heat(b)) || Number(a.item.spiceVaries) - Number(b.item.spiceVaries) || byRank(a, b)
  )
}

export const DISHES_PAGE: TopicPage<Dish> = {
  name: 'dishes',
  title: 'Dishes',
  nouns: ['dish', 'dishes'],
  about: 'What goes into each one, where it comes from and how spicy it is.',
  all: allDishes,
  groups: CUISINES,
  groupsOf: ({ cuisine }) => [cuisine],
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
