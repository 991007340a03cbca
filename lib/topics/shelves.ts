import { dailyPick } from './daily-pick'
import { allAnimals, type Animal } from './animals'
import { allDishes, type Dish } from './dishes'
import { allFestivals, nextFestival, type Festival } from './festivals'
import { allIngredients, type Ingredient } from './ingredients'
import type { TopicItem } from './library'
import { allPeople, type Person } from './people'
import { personGroup } from './texts/person-groups'
import { allPlaces, type Place } from './places'

// What the home may show of each topic: the pools, and what a day takes from them.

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

const pickByGroup = <Item extends TopicItem>(
  items: Item[],
  day: number,
  salt: string,
  group: (item: Item) => string | null,
): Item[] => dailyPick(items, day, { count: SHELF_SIZE, salt, key: entryOf, group, minGroups: MIN_GROUPS })

export const dishesOfDay = (day: number): Dish[] =>
  dailyPick(dishShelfPool(allDishes()), day, { count: SHELF_SIZE, salt: 'dishes', key: entryOf })

export function peopleOfDay(day: number): Person[] {
  const people = personShelfPool(allPeople())
  const favoured = people.filter((person) => person.cn && FAVOURED_GROUPS.includes(personGroup(person) ?? ''))
  const leaders = favouredPeopleDay(day)
    ? dailyPick(favoured, day, { count: 1, salt: 'people-favoured', key: entryOf })
    : []
  const others = pickByGroup(people, day, 'people', personGroup)
  return [...leaders, ...others.filter((person) => !leaders.includes(person))].slice(0, SHELF_SIZE)
}

export const ingredientsOfDay = (day: number): Ingredient[] =>
  pickByGroup(ingredientShelfPool(allIngredients()), day, 'ingredients', ({ group }) => group)

export const animalsOfDay = (day: number): Animal[] =>
  pickByGroup(animalShelfPool(allAnimals()), day, 'animals', ({ group }) => group)

export const placesOfDay = (day: number): Place[] =>
  pickByGroup(withPhoto(allPlaces()), day, 'places', ({ kind }) => kind)

/** A festival isn't drawn: it is the next one. */
export function festivalsOfDay(day: number): Festival[] {
  const next = allFestivals().length > 0 && nextFestival(day)
  return next ? [next] : []
}
