import { topicLibrary, type TopicItem } from './library'

export interface Ingredient extends TopicItem {
  group: string
  /** Entry ids of dishes. */
  usedIn: string[]
}

const library = topicLibrary<Ingredient>('ingredients')

export const getIngredient = library.ofWord
export const getMainIngredient = library.ofOtherName
export const allIngredients = library.all
