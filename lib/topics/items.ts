import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import type { Token } from '@/lib/dictionary/tokens'
import { topicLibrary, type TopicItem, type TopicWord } from './library'

export interface Dish extends TopicItem {
  /** Entry ids of the main ones. */
  ingredients: string[]
}

const dishes = topicLibrary<Dish>('dishes')
const people = topicLibrary('people')
const ingredients = topicLibrary('ingredients')
const places = topicLibrary('places')
const festivals = topicLibrary('festivals')
const animals = topicLibrary('animals')

/** Only the main reading of a dish's name means the dish. */
export const getDish = (word: TopicWord | null) =>
  word?.id === word?.simplified ? dishes.ofWord(word) : null
export const getPerson = people.ofWord
export const getIngredient = ingredients.ofWord
export const getPlace = places.ofWord
export const getFestival = festivals.ofWord
export const getAnimal = animals.ofWord

export const getMainDish = dishes.ofOtherName
export const getMainPerson = people.ofOtherName
export const getMainIngredient = ingredients.ofOtherName
export const getMainPlace = places.ofOtherName
export const getMainFestival = festivals.ofOtherName
export const getMainAnimal = animals.ofOtherName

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
