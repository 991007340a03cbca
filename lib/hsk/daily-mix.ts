import { seededRandom, shuffled } from '@/lib/random'

/**
 * The items in an order that holds for a day (days since 1970 of the local date) and is the same on every
 * device. Lists with different salts are mixed differently.
 */
export function dailyMix<Item>(items: readonly Item[], day: number, salt = 0): Item[] {
  const seed = Math.imul(day, 2654435761) ^ Math.imul(salt + 1, 40503)
  return shuffled(items, seededRandom(seed))
}
