export const WRITE_COLUMNS = 4
export const WRITE_TILE_GAP = 8

const LARGEST_TILE = 120

/** The characters of a text that can be written stroke by stroke. */
export const writeChars = (text: string): string[] => text.match(/[\u4E00-\u9FFF]/g) ?? []

/** The size at which `columns` tiles fill the width. */
export const writeTileSize = (width: number, columns: number): number =>
  Math.min(Math.floor((width - WRITE_TILE_GAP * (columns - 1)) / columns), LARGEST_TILE)
