import { getAnimal, getMainAnimal, type Animal } from './animals'
import { getDish, getMainDish, type Dish } from './dishes'
import { getFestival, getMainFestival, type Festival } from './festivals'
import { getIngredient, getMainIngredient, type Ingredient } from './ingredients'
import type { TopicWord } from './library'
import { getMainPerson, getPerson, type Person } from './people'
import { getMainPlace, getPlace, type Place } from './places'

/** What the topic libraries know of a word: one item, or an animal together with the food that it gives. */
export interface EntryLibraries {
  dish?: Dish | null
  person?: Person | null
  ingredient?: Ingredient | null
  place?: Place | null
  festival?: Festival | null
  animal?: Animal | null
  food?: Ingredient | null
}

/** In the order in which they are asked for a word. */
export const TOPIC_KEYS = ['dish', 'person', 'ingredient', 'place', 'festival', 'animal'] as const
export type TopicKey = (typeof TOPIC_KEYS)[number]

/** The topic that a word belongs to, if any. */
export function entryTopic(word: TopicWord): TopicKey | null {
  const libraries = entryLibraries(word)
  return TOPIC_KEYS.find((key) => libraries[key]) ?? null
}

export function entryLibraries(word: TopicWord): EntryLibraries {
  const dish = getDish(word)
  if (dish) return { dish }
  const person = getPerson(word)
  if (person) return { person }
  const ingredient = getIngredient(word)
  if (ingredient) return foodOf(ingredient, getAnimal(word))
  const place = getPlace(word)
  if (place) return { place }
  const festival = getFestival(word)
  return festival ? { festival } : { animal: getAnimal(word) }
}

const foodOf = (ingredient: Ingredient, animal: Animal | null): EntryLibraries =>
  animal?.entry === ingredient.entry ? { animal, food: ingredient } : { ingredient }

/** The same for the card of a word, which may also be another name of an item; `isOwn` tells that it isn't. */
export function libraryOf(word: TopicWord): EntryLibraries & { isOwn: boolean } {
  const own = entryLibraries(word)
  if (own.dish || own.person || own.ingredient || own.food) return { ...own, isOwn: true }
  const main = mainFood(word)
  if (main) return { ...main, isOwn: false }
  for (const [kind, mainItem] of [
    ['place', getMainPlace],
    ['festival', getMainFestival],
    ['animal', getMainAnimal],
  ] as const) {
    if (own[kind]) return { [kind]: own[kind], isOwn: true }
    const item = mainItem(word)
    if (item) return { [kind]: item, isOwn: false }
  }
  return { isOwn: false }
}

/** The dish, person or ingredient that goes before whatever else the word is. */
function mainFood(word: TopicWord): EntryLibraries | null {
  const dish = getMainDish(word)
  if (dish) return { dish }
  const person = getMainPerson(word)
  if (person) return { person }
  const ingredient = getMainIngredient(word)
  return ingredient && foodOf(ingredient, getMainAnimal(word))
}
