/** A row shows so many items at most and counts the rest. */
const ROW_TILES = 8
/** How much of one more tile shows at the end of a row, so that people see that it scrolls. */
const PEEK = 0.45

export interface RowTiles<Item> {
  shown: Item[]
  more: number
}

export const rowTiles = <Item>(items: readonly Item[]): RowTiles<Item> => ({
  shown: items.slice(0, ROW_TILES),
  more: Math.max(0, items.length - ROW_TILES),
})

/** Whether tiles don't fit a row with `inset` at both ends. Half a point may be a matter of rounding. */
export const rowOverflows = (count: number, row: number, inset: number, tile: number, gap: number): boolean =>
  count > 0 && 2 * inset + count * tile + (count - 1) * gap > row + 0.5

/** The width at which whole tiles and a piece of the next one fill a row. */
export function peekTileWidth(row: number, inset: number, smallest: number, gap: number): number {
  const width = (count: number) => (row - inset - count * gap) / (count + PEEK)
  let count = 1
  while (width(count + 1) >= smallest) count++
  return Math.floor(width(count))
}
