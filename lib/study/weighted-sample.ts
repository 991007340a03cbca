import type { Random } from '@/lib/random'

/** Draws without putting back. */
export function sampleWeighted<Item>(
  items: readonly Item[],
  count: number,
  rand: Random,
  weightOf: (item: Item) => number,
): Item[] {
  const left = items.map((item) => ({ item, weight: weightOf(item) }))
  const drawn: Item[] = []
  while (drawn.length < count && left.length > 0) {
    let x = rand() * left.reduce((total, { weight }) => total + weight, 0)
    const hit = left.findIndex(({ weight }) => (x -= weight) <= 0)
    drawn.push(left.splice(hit, 1)[0]!.item)
  }
  return drawn
}
