import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import type { Token } from '@/lib/dictionary/tokens'
import { getIngredient } from './ingredients'
import { topicLibrary, type TopicItem, type TopicWord } from './library'

export interface Dish extends TopicItem {
  /** Entry ids of the main ones. */
  ingredients: string[]
  /** 1 is the best known one. */
  rank?: number
}

const library = topicLibrary<Dish>('dishes')

/** Only the main reading of a dish's name means the dish. */
export const getDish = (word: TopicWord | null) =>
  word?.id === word?.simplified ? library.ofWord(word) : null
export const getMainDish = library.ofOtherName
export const allDishes = library.all

/** The ingredients of a dish that have a place in the library themselves. */
export const madeWithWords = (dish: Dish): SearchResult[] =>
  dish.ingredients
    .filter((id) => getIngredient({ id, simplified: id }))
    .flatMap((id) => lookupEntryLightCached(id) ?? [])

export const madeWithTokens = (words: SearchResult[]): Token[] =>
  words.flatMap(({ simplified, pinyin }, i) => [
    { text: i === 0 ? 'Made with ' : ', ' },
    { text: simplified, pinyin },
  ])
