import { topicLibrary, type TopicItem } from './library'

export interface Ingredient extends TopicItem {
  /** In Chinese; see `texts/ingredients.ts`. */
  group: string
  season: string[] | null
  /** In English. */
  allergens: string[]
  /** Entry ids of dishes. */
  usedIn: string[]
}

const library = topicLibrary<Ingredient>('ingredients')

export const getIngredient = library.ofWord
export const getMainIngredient = library.ofOtherName
export const ingredientByEntry = library.byEntry
export const allIngredients = library.all
