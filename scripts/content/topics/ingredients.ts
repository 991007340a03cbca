import type { Ingredient } from '@/lib/topics/ingredients'
import { INGREDIENT_GROUPS, SEASONS } from '@/lib/topics/texts/ingredients'
import { commaList, oneOf, type WrittenLibrary } from './item'

export const ALLERGENS = [
  'egg',
  'fish',
  'shellfish',
  'milk',
  'soy',
  'wheat',
  'peanuts',
  'tree nuts',
  'sesame',
]

export const ingredients: WrittenLibrary<{ group: string; season?: string; allergens?: string }, Ingredient> =
  {
    labels: [INGREDIENT_GROUPS],
    fields: { group: 'required', season: 'optional', allergens: 'optional' },
    own: ({ group, season, allergens }) => ({
      group: oneOf(INGREDIENT_GROUPS, 'group of ingredients', group),
      season: season?.split(/\s+/).map((each) => oneOf(SEASONS, 'season', each)) ?? null,
      allergens: commaList(allergens).map((each) => oneOf(ALLERGENS, 'allergen', each)),
      // known once the dishes are there
      usedIn: [],
    }),
  }
