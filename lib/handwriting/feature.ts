import { inkDistance, normalize, resample, type Drawing } from './drawing'

const GRID = 10
const DIRECTIONS = 8
export const DIMS = GRID * GRID * DIRECTIONS

/** How far a piece of line spreads, in cells. */
const SIGMA = 0.75
const REACH = 2
const STEP = 0.015
/** What each direction takes from the two beside it. */
const BLUR = 0.5
const FAINTEST = 0.0001
const TAP = 0.001875

/** What the features of a model file were made with. */
export const FEATURE_KEY = `G${GRID} K${DIRECTIONS} sigma${SIGMA} step${STEP} blur${BLUR}`

/**
 * What a drawing looks like: how much line of each direction there is in each cell of a grid. Neither the order of the
 * strokes nor where they were drawn from makes a difference, and joined strokes make a small one.
 */
export function feature(drawing: Drawing): Float32Array {
  const sums = new Float32Array(DIMS)
  for (const stroke of normalize(drawing)) {
    if (stroke.length === 1) {
      const [x, y] = stroke[0]!
      for (let k = 0; k < DIRECTIONS; k++) deposit(sums, x, y, (k * Math.PI) / DIRECTIONS + 0.001, TAP)
      continue
    }
    const points = resample(stroke, STEP)
    for (let i = 1; i < points.length; i++) {
      const [from, to] = [points[i - 1]!, points[i]!]
      const length = inkDistance(from, to)
      if (length === 0) continue
      const [x, y] = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2]
      deposit(sums, x, y, Math.atan2(to[1] - from[1], to[0] - from[0]), length)
    }
  }
  return toUnitLength(blurDirections(sums))
}

/** Spreads a piece of line over the cells around it and over the two directions that it lies between. */
function deposit(sums: Float32Array, x: number, y: number, angle: number, amount: number): void {
  const turn = ((angle < 0 ? angle + Math.PI : angle) / Math.PI) * DIRECTIONS
  const direction = turn >= DIRECTIONS ? turn - DIRECTIONS : turn
  const bin = Math.floor(direction)
  const nextBin = (bin + 1) % DIRECTIONS
  const nextShare = direction - bin

  const [column, row] = [x * GRID - 0.5, y * GRID - 0.5]
  const firstColumn = Math.max(Math.round(column) - REACH, 0)
  const lastColumn = Math.min(Math.round(column) + REACH, GRID - 1)
  for (let c = firstColumn; c <= lastColumn; c++) inColumn[c] = fading(c - column)
  const lastRow = Math.min(Math.round(row) + REACH, GRID - 1)
  for (let r = Math.max(Math.round(row) - REACH, 0); r <= lastRow; r++) {
    const inRow = amount * fading(r - row)
    for (let c = firstColumn; c <= lastColumn; c++) {
      const weight = inRow * inColumn[c]!
      if (weight < FAINTEST) continue
      const cell = (r * GRID + c) * DIRECTIONS
      sums[cell + bin]! += weight * (1 - nextShare)
      sums[cell + nextBin]! += weight * nextShare
    }
  }
}

/** The shares of the columns around the piece of line that is being spread. */
const inColumn = new Float64Array(GRID)

const fading = (cells: number) => Math.exp((cells * cells) / (-2 * SIGMA * SIGMA))

/** No hand draws a line in exactly the direction of the model. */
function blurDirections(sums: Float32Array): Float32Array {
  return sums.map((value, i) => {
    const bin = i % DIRECTIONS
    const cell = i - bin
    const before = sums[cell + ((bin + DIRECTIONS - 1) % DIRECTIONS)]!
    const after = sums[cell + ((bin + 1) % DIRECTIONS)]!
    return value + BLUR * (before + after)
  })
}

/** The root keeps a few cells full of ink from outweighing all others. */
function toUnitLength(sums: Float32Array): Float32Array {
  const roots = sums.map(Math.sqrt)
  let squares = 0
  for (const root of roots) squares += root ** 2
  const length = Math.sqrt(squares) || 1
  return roots.map((root) => root / length)
}
