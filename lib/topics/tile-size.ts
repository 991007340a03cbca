/** Between the tiles of a row. */
export const TILE_GAP = 8

const ROOM_FOR_ALL = 560
const MOST_IN_VIEW = 6
/** The last tile is cut, which shows that the row scrolls. */
const IN_VIEW_ON_PHONES = 3.4

/** How large the tiles in a row of this width are. */
export function topicTileSize(rowWidth: number, tiles: number): { width: number; photoHeight: number } {
  const inView = rowWidth >= ROOM_FOR_ALL ? Math.min(tiles, MOST_IN_VIEW) : tiles > 3 ? IN_VIEW_ON_PHONES : 3
  const width = Math.floor((rowWidth - TILE_GAP * (Math.ceil(inView) - 1)) / inView)
  return { width, photoHeight: Math.min(Math.max(Math.round(width * 0.7), 72), 104) }
}
