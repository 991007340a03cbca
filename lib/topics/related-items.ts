import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLightCached } from '@/lib/dictionary/lookup'
import { allDishes, dishByEntry, dishesWithLabel } from './dishes'
import { ingredientByEntry } from './ingredients'
import type { LibraryPhoto, TopicItem } from './library'
import { personByEntry } from './people'
import type { PlaceLinks } from './places'
import { dishCardLine } from './texts/dishes'
import { ingredientCardLine } from './texts/ingredients'
import { personCardLine, personTileLine } from './texts/people'
import type { TopicLibraryName } from './topic-files'

/** What belongs to the word of a page and has a word of its own, such as a dish of a cuisine. */
export interface RelatedItem {
  word: SearchResult
  library: TopicLibraryName
  photo?: LibraryPhoto
  /** Says more about it where there is room. */
  line: string
  /** Stands on the tile of a person. */
  tileLine?: string | null
}

/** None without a word in the dictionary of this phone. */
function related(entry: string, item: TopicItem | null, texts: Omit<RelatedItem, 'word' | 'photo'>) {
  const word = lookupEntryLightCached(entry)
  return word ? [{ word, photo: item?.photos[0], ...texts }] : []
}

function dishItem(entry: string): RelatedItem[] {
  const dish = dishByEntry(entry)
  return related(entry, dish, { library: 'dishes', line: dish ? dishCardLine(dish) : '' })
}

function ingredientItem(entry: string): RelatedItem[] {
  const ingredient = ingredientByEntry(entry)
  const line = ingredient ? ingredientCardLine(ingredient) : ''
  return related(entry, ingredient, { library: 'ingredients', line })
}

/** The dishes among some foods. */
export const dishItems = (entries: readonly string[]): RelatedItem[] =>
  entries.filter(dishByEntry).flatMap(dishItem)

/** The dishes of a cuisine or a course. */
export const labelDishes = (label: string): RelatedItem[] =>
  dishesWithLabel(allDishes(), label).flatMap(({ entry }) => dishItem(entry))

export const foodOfPlace = ({ dishes = [], ingredients = [] }: PlaceLinks): RelatedItem[] => [
  ...dishes.flatMap(dishItem),
  ...ingredients.flatMap(ingredientItem),
]

export const peopleOfPlace = ({ people = [] }: PlaceLinks): RelatedItem[] =>
  people.flatMap(({ entry, note }) => {
    const person = personByEntry(entry)
    if (!person) return []
    const line = note ?? personCardLine(person)
    return related(entry, person, { library: 'people', line, tileLine: personTileLine(person, note) })
  })
