import type { Token } from '@/lib/dictionary/tokens'
import type { Ingredient } from '../ingredients'
import type { AkaEntry } from '../library'
import { joinWords } from './word-list'

/** The groups of ingredients in the order of their chips. */
export const INGREDIENT_GROUPS: Readonly<Record<string, string>> = {
  蔬菜: 'Vegetables',
  水果: 'Fruit',
  肉类: 'Meat',
  水产: 'Fish and seafood',
  蛋: 'Eggs',
  奶制品: 'Dairy',
  豆制品: 'Tofu and soy',
  菌类: 'Mushrooms',
  粮食: 'Grains and noodles',
  豆类: 'Beans',
  坚果: 'Nuts and seeds',
  调料: 'Seasonings',
}

export const SEASONS = ['spring', 'summer', 'autumn', 'winter']

/** The name of its group; empty for one that isn't known. */
export const ingredientCardLine = ({ group }: Ingredient): string =>
  Object.hasOwn(INGREDIENT_GROUPS, group) ? INGREDIENT_GROUPS[group]! : ''

export function seasonLine({ season }: Ingredient): string | null {
  const known = (season ?? []).filter((each) => SEASONS.includes(each))
  return known.length > 0 ? `In season: ${joinWords(known)}` : null
}

/** 蔬菜 Vegetables · In season: summer, with a Chinese word that can be looked up. */
export function ingredientKindTokens(ingredient: Ingredient): Token[] {
  const name = ingredientCardLine(ingredient)
  if (!name) return []
  const rest = [name, seasonLine(ingredient)].filter(Boolean).join(' · ')
  return [{ text: ingredient.group }, { text: ` ${rest}` }]
}

export const ingredientAllergenLine = ({ allergens }: Ingredient): string | null =>
  allergens.length > 0 ? `Contains ${joinWords(allergens)}` : null

export const usedInTitle = (count: number): string | null =>
  count > 0 ? `Used in ${count.toLocaleString('en-US')} ${count === 1 ? 'dish' : 'dishes'}` : null

/** The same for the food that an animal gives, above a row of the dishes. */
export const foodDishesTitle = (count: number): string | null =>
  count > 0 ? (count === 1 ? 'Used in one dish' : 'Used in dishes') : null

/** What the card of an animal says of it as a food. */
export function foodKindTokens(food: Ingredient): Token[] {
  const kind = ingredientKindTokens(food)
  const used = usedInTitle(food.usedIn.length)
  return used ? [...kind, { text: kind.length > 0 ? ` · ${used}` : used }] : kind
}

/** The names of a food that its animal hasn't. */
export const foodOnlyNames = (food: readonly AkaEntry[], animal: readonly AkaEntry[]): AkaEntry[] =>
  food.filter(({ text }) => !animal.some((name) => name.text === text))
