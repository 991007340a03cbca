import type { Token } from '@/lib/dictionary/tokens'
import { madeWithTokens, madeWithWords } from './dishes'
import { libraryTopic, type EntryLibraries } from './entry-libraries'
import type { TopicItems, TopicKey } from './libraries'
import { parentName } from './places'
import type { WordSide } from './side'
import { animalKindTokens } from './texts/animals'
import { allergenLine, dishKindTokens } from './texts/dishes'
import { firstSentences } from './texts/festivals'
import { foodKindTokens, ingredientAllergenLine, ingredientKindTokens } from './texts/ingredients'
import { personTokens } from './texts/people'
import { placeKindTokens } from './texts/places'

/** What the card of a word tells of its topic. */
export interface CardTexts {
  /** What kind of thing it is. */
  kind: Token[]
  /** Told of the word's own item only. */
  about: Token[][]
  allergens: string | null
}

const FESTIVAL_SENTENCES = 2

const texts = (kind: Token[], about: Token[][], allergens: string | null = null): CardTexts => ({
  kind,
  about,
  allergens,
})

const TEXTS: { readonly [Key in TopicKey]: (item: TopicItems[Key]) => CardTexts } = {
  dish(dish) {
    const words = madeWithWords(dish)
    const madeWith = words.length > 0 ? [madeWithTokens(words)] : []
    return texts(dishKindTokens(dish), [dish.descTokens, ...madeWith], allergenLine(dish))
  },
  person: (person) => texts(personTokens(person), [person.descTokens]),
  ingredient: (ingredient) =>
    texts(ingredientKindTokens(ingredient), [ingredient.descTokens], ingredientAllergenLine(ingredient)),
  place: (place) => texts(placeKindTokens(place, parentName(place)), [place.descTokens]),
  // its date stands above, which opens as a whole
  festival: ({ descTokens }) => texts([], [firstSentences(descTokens, FESTIVAL_SENTENCES)]),
  animal: ({ group, descTokens }) => texts(animalKindTokens(group), [descTokens]),
}

const textsOf = <Key extends TopicKey>(topic: Key, item: TopicItems[Key]) => TEXTS[topic](item)

export function cardTexts(libraries: EntryLibraries, side: WordSide | undefined): CardTexts | null {
  const topic = libraryTopic(libraries)
  if (!topic) return null
  const { food } = libraries
  if (food && side === 'food')
    return texts(foodKindTokens(food), [food.descTokens], ingredientAllergenLine(food))
  const own = textsOf(topic, libraries[topic]!)
  return food ? { ...own, allergens: ingredientAllergenLine(food) } : own
}
