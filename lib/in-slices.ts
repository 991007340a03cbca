import { nextTick } from '@/lib/database/next-tick'

const SLICE_MS = 8

/** Does long work on many items piece by piece, so that the screen can answer in between. `longest` is in ms. */
export async function inSlices<Item>(
  items: readonly Item[],
  work: (item: Item) => void,
): Promise<{ slices: number; longest: number }> {
  let next = 0
  let slices = 0
  let longest = 0
  while (next < items.length) {
    await nextTick()
    const start = Date.now()
    do work(items[next++]!)
    while (next < items.length && Date.now() - start < SLICE_MS)
    slices++
    longest = Math.max(longest, Date.now() - start)
  }
  return { slices, longest }
}
