import * as topics from './items'
import type { TopicItem, TopicWord } from './library'

/** What the topic libraries know of a word: one item, or an animal together with the food that it gives. */
export interface EntryLibraries {
  dish?: topics.Dish | null
  person?: TopicItem | null
  ingredient?: TopicItem | null
  place?: TopicItem | null
  festival?: TopicItem | null
  animal?: TopicItem | null
  food?: TopicItem | null
}

export function entryLibraries(word: TopicWord): EntryLibraries {
  const dish = topics.getDish(word)
  if (dish) return { dish }
  const person = topics.getPerson(word)
  if (person) return { person }
  const ingredient = topics.getIngredient(word)
  if (ingredient) return foodOf(ingredient, topics.getAnimal(word))
  const place = topics.getPlace(word)
  if (place) return { place }
  const festival = topics.getFestival(word)
  return festival ? { festival } : { animal: topics.getAnimal(word) }
}

const foodOf = (ingredient: TopicItem, animal: TopicItem | null): EntryLibraries =>
  animal?.entry === ingredient.entry ? { animal, food: ingredient } : { ingredient }

/** The same for the card of a word, which may also be another name of an item; `isOwn` tells that it isn't. */
export function libraryOf(word: TopicWord): EntryLibraries & { isOwn: boolean } {
  const own = entryLibraries(word)
  if (own.dish || own.person || own.ingredient || own.food) return { ...own, isOwn: true }
  const main = mainFood(word)
  if (main) return { ...main, isOwn: false }
  for (const [kind, mainItem] of [
    ['place', topics.getMainPlace],
    ['festival', topics.getMainFestival],
    ['animal', topics.getMainAnimal],
  ] as const) {
    if (own[kind]) return { [kind]: own[kind], isOwn: true }
    const item = mainItem(word)
    if (item) return { [kind]: item, isOwn: false }
  }
  return { isOwn: false }
}

/** The dish, person or ingredient that goes before whatever else the word is. */
function mainFood(word: TopicWord): EntryLibraries | null {
  const dish = topics.getMainDish(word)
  if (dish) return { dish }
  const person = topics.getMainPerson(word)
  if (person) return { person }
  const ingredient = topics.getMainIngredient(word)
  return ingredient && foodOf(ingredient, topics.getMainAnimal(word))
}
