import { INGREDIENT_GROUPS } from '../texts/ingredients'
import { allIngredients, type Ingredient } from '../ingredients'
import { allMeanings, byFrequency, byPinyin, type TopicPage } from '../topic-page'

export const INGREDIENTS_PAGE: TopicPage<Ingredient> = {
  name: 'ingredients',
  title: 'Ingredients',
  nouns: ['ingredient', 'ingredients'],
  about:
    'Vegetables, meat, seafood, seasonings and more from Chinese markets and menus, with what each is like and the ' +
    'dishes that use it.',
  all: allIngredients,
  lineOf: allMeanings,
  groups: INGREDIENT_GROUPS,
  groupsOf: ({ group }) => [group],
  sorts: [
    {
      common: { label: 'Most common', compare: byFrequency },
      dishes: {
        label: 'In the most dishes',
        compare: (a, b) => b.item.usedIn.length - a.item.usedIn.length || byFrequency(a, b),
      },
    },
    { pinyin: { label: 'Pinyin A–Z', compare: byPinyin } },
  ],
}
