import type { Token } from '@/lib/dictionary/tokens'
import { madeWithTokens, madeWithWords } from './dishes'
import type { EntryLibraries } from './entry-libraries'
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

export function cardTexts(libraries: EntryLibraries, side: WordSide | undefined): CardTexts | null {
  const { dish, person, ingredient, place, festival, animal, food } = libraries
  const texts = (kind: Token[], about: Token[][], allergens: string | null = null) => ({
    kind,
    about,
    allergens,
  })
  if (dish) {
    const words = madeWithWords(dish)
    const madeWith = words.length > 0 ? [madeWithTokens(words)] : []
    return texts(dishKindTokens(dish), [dish.descTokens, ...madeWith], allergenLine(dish))
  }
  if (person) return texts(personTokens(person), [person.descTokens])
  if (ingredient)
    return texts(
      ingredientKindTokens(ingredient),
      [ingredient.descTokens],
      ingredientAllergenLine(ingredient),
    )
  if (place) return texts(placeKindTokens(place, parentName(place)), [place.descTokens])
  // its date stands above, which opens as a whole
  if (festival) return texts([], [firstSentences(festival.descTokens, FESTIVAL_SENTENCES)])
  if (!animal) return null
  const allergens = food ? ingredientAllergenLine(food) : null
  return food && side === 'food'
    ? texts(foodKindTokens(food), [food.descTokens], allergens)
    : texts(animalKindTokens(animal.group), [animal.descTokens], allergens)
}
