import { getAnimal, getMainAnimal, type Animal } from './animals'
import { getDish, getMainDish, type Dish } from './dishes'
import { getFestival, getMainFestival, type Festival } from './festivals'
import { getIngredient, getMainIngredient, type Ingredient } from './ingredients'
import type { TopicItem, TopicWord } from './library'
import { ANIMALS_PAGE } from './pages/animals'
import { DISHES_PAGE } from './pages/dishes'
import { FESTIVALS_PAGE } from './pages/festivals'
import { INGREDIENTS_PAGE } from './pages/ingredients'
import { PEOPLE_PAGE } from './pages/people'
import { PLACES_PAGE } from './pages/places'
import { getMainPerson, getPerson, type Person } from './people'
import { getMainPlace, getPlace, type Place } from './places'
import {
  animalsOfDay,
  dishesOfDay,
  festivalsOfDay,
  ingredientsOfDay,
  peopleOfDay,
  placesOfDay,
} from './shelves'
import type { TopicPage } from './topic-page'

/** What the topic libraries hold. */
export interface TopicItems {
  dish: Dish
  person: Person
  ingredient: Ingredient
  place: Place
  festival: Festival
  animal: Animal
}

export type TopicKey = keyof TopicItems

interface TopicLibrary<Item extends TopicItem> {
  ofWord: (word: TopicWord) => Item | null
  /** The item that the word is another name of. */
  ofOtherName: (word: TopicWord) => Item | null
  /** How its items are listed. */
  page: TopicPage<Item>
  /** The items that the home may show on a day (see `localDay`); the first one is on its tile. */
  ofDay: (day: number) => readonly Item[]
  /** For those who have never seen the topic. */
  about: string
  /** Its place in the row of topics. */
  position: number
}

/** All topic libraries, in the order in which they are asked for a word. */
export const LIBRARIES: { readonly [Key in TopicKey]: TopicLibrary<TopicItems[Key]> } = {
  dish: {
    ofWord: getDish,
    ofOtherName: getMainDish,
    page: DISHES_PAGE,
    ofDay: dishesOfDay,
    about: 'Chinese dishes with photos, what goes into them and how spicy they are.',
    position: 1,
  },
  person: {
    ofWord: getPerson,
    ofOtherName: (word) => getMainPerson(word)?.person ?? null,
    page: PEOPLE_PAGE,
    ofDay: peopleOfDay,
    about: 'Well-known people, with photos.',
    position: 4,
  },
  ingredient: {
    ofWord: getIngredient,
    ofOtherName: getMainIngredient,
    page: INGREDIENTS_PAGE,
    ofDay: ingredientsOfDay,
    about: 'What Chinese cooking is made with, with photos and the dishes each one goes into.',
    position: 3,
  },
  place: {
    ofWord: getPlace,
    ofOtherName: getMainPlace,
    page: PLACES_PAGE,
    ofDay: placesOfDay,
    about: 'Cities, regions and countries, with photos.',
    position: 5,
  },
  festival: {
    ofWord: getFestival,
    ofOtherName: getMainFestival,
    page: FESTIVALS_PAGE,
    ofDay: festivalsOfDay,
    about: 'Chinese festivals through the year, with their dates.',
    position: 6,
  },
  animal: {
    ofWord: getAnimal,
    ofOtherName: getMainAnimal,
    page: ANIMALS_PAGE,
    ofDay: animalsOfDay,
    about: 'What animals mean in China, and the sayings about them.',
    position: 2,
  },
}

export const TOPIC_KEYS = Object.keys(LIBRARIES) as TopicKey[]
