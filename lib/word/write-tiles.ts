import { getStrokeData } from '@/lib/database/strokes'

export const WRITE_COLUMNS = 4
export const WRITE_TILE_GAP = 8

const LARGEST_TILE = 120

/** The characters of a text that can be written stroke by stroke. */
export const writeChars = (text: string): string[] => text.match(/[\u4E00-\u9FFF]/g) ?? []

/** Those of them that a learner can be asked to write: a drawing that is damaged would never be complete. */
export const drawableChars = (text: string): string[] =>
  writeChars(text).filter((char) => {
    const { strokes, medians } = getStrokeData(char) ?? {}
    return !!strokes?.length && medians?.length === strokes.length && medians.every((line) => line.length > 1)
  })

/** The size at which `columns` tiles fill the width. */
export const writeTileSize = (width: number, columns: number): number =>
  Math.min(Math.floor((width - WRITE_TILE_GAP * (columns - 1)) / columns), LARGEST_TILE)
