/** Between the tiles of a row. */
export const HOME_TILE_GAP = 8

const ROOM_FOR_ALL = 560
const MOST_IN_VIEW = 6
/** Fewer leave the rest of the row empty. */
const FEWEST_IN_VIEW = 3
/** The last tile is cut, which shows that the row scrolls. */
const IN_VIEW_ON_PHONES = 3.4

/** How large the tiles in a row of this width are. */
export function topicTileSize(rowWidth: number, tiles: number): { width: number; photoHeight: number } {
  const inView =
    rowWidth >= ROOM_FOR_ALL
      ? Math.min(Math.max(tiles, FEWEST_IN_VIEW), MOST_IN_VIEW)
      : tiles > FEWEST_IN_VIEW
        ? IN_VIEW_ON_PHONES
        : FEWEST_IN_VIEW
  const width = Math.floor((rowWidth - HOME_TILE_GAP * (Math.ceil(inView) - 1)) / inView)
  return { width, photoHeight: Math.min(Math.max(Math.round(width * 0.7), 72), 104) }
}
