import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import type { Token } from '@/lib/dictionary/tokens'
import { ingredientByEntry } from './ingredients'
import { topicLibrary, type TopicItem, type TopicWord } from './library'

export interface Dish extends TopicItem {
  /** In Chinese; see `texts/dishes.ts`. */
  cuisine: string
  course: string
  /** How hot it is, from 0 to 3; null when nobody knows. */
  spice: number | null
  /** Its heat depends on where or by whom it is made. */
  spiceVaries: boolean
  /** Entry ids of the main ones. */
  ingredients: string[]
  /** Allergens, in English. */
  contains: string[]
  /** 1 is the best known one. */
  rank?: number
}

const library = topicLibrary<Dish>('dishes')

/** Only the main reading of a dish's name means the dish. */
export const getDish = (word: TopicWord | null) =>
  word?.id === word?.simplified ? library.ofWord(word) : null
export const getMainDish = library.ofOtherName
export const dishByEntry = library.byEntry
export const allDishes = library.all

/** A dish that a name on a menu stands for. */
export interface DishNameHit {
  dish: Dish
  /** How another name of the dish is read. */
  py: string | null
}

let byName: Map<string, DishNameHit> | undefined

/** The dish of a name on a menu. The name of one dish goes before the same other name of another. */
export function dishByName(text: string): DishNameHit | null {
  byName ??= nameTable()
  return byName.get(text) ?? null
}

function nameTable(): Map<string, DishNameHit> {
  const names = new Map<string, DishNameHit>()
  for (const dish of allDishes()) names.set(dish.entry, { dish, py: null })
  for (const dish of allDishes())
    for (const { text, pinyin } of dish.aka)
      if (text && !names.has(text)) names.set(text, { dish, py: pinyin || null })
  return names
}

/** The dishes of a cuisine or a course, the best known first. */
export const dishesWithLabel = (dishes: readonly Dish[], label: string): Dish[] =>
  dishes
    .filter(({ cuisine, course }) => cuisine === label || course === label)
    .sort((a, b) => (a.rank ?? Infinity) - (b.rank ?? Infinity) || 0)

/** The ingredients of a dish that have a place in the library themselves. */
export const madeWithWords = (dish: Dish): SearchResult[] =>
  dish.ingredients.filter(ingredientByEntry).flatMap((id) => lookupEntryLightCached(id) ?? [])

export const madeWithTokens = (words: SearchResult[]): Token[] =>
  words.flatMap(({ simplified, pinyin }, i) => [
    { text: i === 0 ? 'Made with ' : ', ' },
    { text: simplified, pinyin },
  ])
