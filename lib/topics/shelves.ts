import { devWarn } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { dailyPick } from './daily-pick'
import { allAnimals, type Animal } from './animals'
import { allDishes, type Dish } from './dishes'
import { allIngredients, type Ingredient } from './ingredients'
import type { LibraryPhoto, TopicItem } from './library'
import { allPeople, type Person } from './people'
import { allPlaces } from './places'

/** An item that the app shows today. */
export interface ShelfPick {
  word: SearchResult
  photo: LibraryPhoto | null
}

export interface Shelf {
  /** The item of the day comes first. */
  picks: ShelfPick[]
  /** The size of the whole library. */
  total: number
}

export type DailyShelves = Record<'dishes' | 'people' | 'ingredients' | 'places' | 'animals', Shelf>

const SHELF_SIZE = 8
const MIN_GROUPS = 5
const DISH_RANK_LIMIT = 200
const INGREDIENT_MIN_DISHES = 3

/** Those with a photo. A library without any shows words in their place. */
function withPhoto<Item extends TopicItem>(items: readonly Item[]): Item[] {
  const shown = items.filter(({ photos }) => photos.length > 0)
  return shown.length > 0 ? shown : [...items]
}

/** Nobody wants to meet these unasked. */
const SCARY_ANIMALS = new Set(
  (
    '蟑螂 蜘蛛 狼蛛 蝎子 蜈蚣 苍蝇 蚊子 跳蚤 虱子 臭虫 水蛭 蛆 白蚁 黄蜂 马蜂 胡蜂 蚯蚓 毛毛虫 ' +
    '蛇 眼镜蛇 响尾蛇 蟒蛇 毒蛇 蝰蛇 老鼠 蝙蝠 鳄鱼 鲨鱼'
  ).split(' '),
)

export const dishShelfPool = (dishes: readonly Dish[]) =>
  withPhoto(dishes).filter((dish) => dish.rank! >= 1 && dish.rank! <= DISH_RANK_LIMIT)
export const personShelfPool = (people: readonly Person[]) =>
  withPhoto(people).filter(({ shelf, group, field }) => shelf && group !== 'politics' && field !== '宗教人物')
export const ingredientShelfPool = (ingredients: readonly Ingredient[]) =>
  withPhoto(ingredients).filter(({ usedIn }) => usedIn.length >= INGREDIENT_MIN_DISHES)
export const animalShelfPool = (animals: readonly Animal[]) =>
  withPhoto(animals).filter(({ entry }) => !SCARY_ANIMALS.has(entry))

const FAVOURED_GROUPS = ['history', 'writers', 'thinkers', 'art']
const FAVOURED_DAYS = 5

/** On most days of a week somebody from Chinese history and culture stands first. */
export const favouredPeopleDay = (day: number): boolean => ((day % 7) + 7) % 7 < FAVOURED_DAYS

const entryOf = ({ entry }: TopicItem) => entry

function pickPeople(people: Person[], day: number): Person[] {
  const favoured = people.filter(({ cn, group }) => cn && FAVOURED_GROUPS.includes(group ?? ''))
  const leaders = favouredPeopleDay(day)
    ? dailyPick(favoured, day, { count: 1, salt: 'people-favoured', key: entryOf })
    : []
  const others = pickByGroup(people, day, 'people', ({ group }) => group)
  return [...leaders, ...others.filter((person) => !leaders.includes(person))].slice(0, SHELF_SIZE)
}

const pickByGroup = <Item extends TopicItem>(
  items: Item[],
  day: number,
  salt: string,
  group: (item: Item) => string | null | undefined,
): Item[] => dailyPick(items, day, { count: SHELF_SIZE, salt, key: entryOf, group, minGroups: MIN_GROUPS })

let latest: { day: number; shelves: DailyShelves } | undefined

/** What the home and the topic pages show on a day. */
export function shelvesFor(day: number): DailyShelves {
  if (latest?.day === day) return latest.shelves
  let isComplete = true
  const shelf = (name: string, items: TopicItem[], total: number): Shelf => {
    const picks = items.flatMap(({ entry, photos }) => {
      const word = lookupEntryLight(entry)
      if (word) return { word, photo: photos?.[0] ?? null }
      devWarn('featured', `${name} ${entry} has no entry on this phone`)
      isComplete = false
      return []
    })
    return { picks, total }
  }
  const [dishes, people, ingredients] = [allDishes(), allPeople(), allIngredients()]
  const [animals, places] = [allAnimals(), allPlaces()]
  const dishesOfDay = dailyPick(dishShelfPool(dishes), day, {
    count: SHELF_SIZE,
    salt: 'dishes',
    key: entryOf,
  })
  const ofDay = {
    people: pickPeople(personShelfPool(people), day),
    ingredients: pickByGroup(ingredientShelfPool(ingredients), day, 'ingredients', ({ group }) => group),
    animals: pickByGroup(animalShelfPool(animals), day, 'animals', ({ group }) => group),
    places: pickByGroup(withPhoto(places), day, 'places', ({ kind }) => kind),
  }
  const shelves = {
    dishes: shelf('dish', dishesOfDay, dishes.length),
    people: shelf('person', ofDay.people, people.filter(({ group }) => group).length),
    ingredients: shelf('ingredient', ofDay.ingredients, ingredients.length),
    animals: shelf('animal', ofDay.animals, animals.length),
    places: shelf('place', ofDay.places, places.length),
  }
  if (isComplete) latest = { day, shelves }
  return shelves
}
