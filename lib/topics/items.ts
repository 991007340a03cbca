import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import type { Token } from '@/lib/dictionary/tokens'
import { topicLibrary, type TopicItem, type TopicWord } from './library'

export interface Dish extends TopicItem {
  /** Entry ids of the main ones. */
  ingredients: string[]
  /** 1 is the best known one. */
  rank?: number
}

export interface Person extends TopicItem {
  /** What they are known for, in Chinese. */
  field: string
  group?: string | null
  /** They may be shown on the home. */
  shelf: boolean
  /** They are Chinese. */
  cn: boolean
}

export interface Ingredient extends TopicItem {
  group: string
  /** Entry ids of dishes. */
  usedIn: string[]
}

export interface Place extends TopicItem {
  kind: string
}

export interface Animal extends TopicItem {
  group: string
}

const dishes = topicLibrary<Dish>('dishes')
const people = topicLibrary<Person>('people')
const ingredients = topicLibrary<Ingredient>('ingredients')
const places = topicLibrary<Place>('places')
const festivals = topicLibrary('festivals')
const animals = topicLibrary<Animal>('animals')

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

export const allDishes = dishes.all
export const allPeople = people.all
export const allIngredients = ingredients.all
export const allPlaces = places.all
export const allFestivals = festivals.all
export const allAnimals = animals.all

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
