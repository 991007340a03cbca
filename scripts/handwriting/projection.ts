import { DIMS } from '@/lib/handwriting/feature'
import { LDA_D } from '@/lib/handwriting/recognize'
import { seededRandom } from '@/lib/random'

const ROUNDS = 12
/** Added to how much each value varies by itself, in parts of the mean: some hardly ever do. */
const RIDGE = 0.1

/**
 * Linear discriminant analysis: the few directions in which characters differ most from one another, measured by how
 * much drawings of the same character do. `drawings` has the features of several drawings of each character.
 */
export function trainProjection(drawings: Float32Array[][]): Float64Array {
  const means = drawings.map(mean)
  const overall = mean(means)
  const between = covariance(means.map((feature) => minus(feature, overall)))
  const within = covariance(drawings.flatMap((same, i) => same.map((feature) => minus(feature, means[i]!))))
  let trace = 0
  for (let d = 0; d < DIMS; d++) trace += within[d * DIMS + d]!
  for (let d = 0; d < DIMS; d++) within[d * DIMS + d]! += (RIDGE * trace) / DIMS
  const root = cholesky(within)

  // Orthogonal iteration on the differences between characters, seen where those within one are the same all around
  const random = seededRandom(24)
  let axes: Float64Array[] = Array.from({ length: LDA_D }, () =>
    Float64Array.from({ length: DIMS }, () => random() - 0.5),
  )
  for (let round = 0; round < ROUNDS; round++) {
    axes = orthonormal(axes).map((axis) => solveLower(root, times(between, solveUpper(root, axis))))
  }
  const projection = new Float64Array(DIMS * LDA_D)
  for (const [j, axis] of orthonormal(axes).entries()) {
    solveUpper(root, axis).forEach((value, d) => (projection[d * LDA_D + j] = value))
  }
  return projection
}

function mean(features: Float32Array[]): Float32Array {
  const sum = new Float32Array(DIMS)
  for (const feature of features) for (let d = 0; d < DIMS; d++) sum[d]! += feature[d]!
  return sum.map((value) => value / features.length)
}

const minus = (feature: Float32Array, other: Float32Array) => feature.map((value, d) => value - other[d]!)

/** Of features whose mean is zero; a square matrix, row by row. */
function covariance(features: Float32Array[]): Float64Array {
  const sums = new Float64Array(DIMS * DIMS)
  for (const feature of features) {
    for (let r = 0; r < DIMS; r++) {
      const value = feature[r]! / features.length
      if (value === 0) continue
      const row = r * DIMS
      for (let c = 0; c <= r; c++) sums[row + c]! += value * feature[c]!
    }
  }
  for (let r = 0; r < DIMS; r++) for (let c = 0; c < r; c++) sums[c * DIMS + r] = sums[r * DIMS + c]!
  return sums
}

/** The lower triangle that gives the matrix when it is multiplied by itself, turned over. */
function cholesky(matrix: Float64Array): Float64Array {
  const lower = new Float64Array(DIMS * DIMS)
  for (let r = 0; r < DIMS; r++) {
    for (let c = 0; c <= r; c++) {
      let rest = matrix[r * DIMS + c]!
      for (let k = 0; k < c; k++) rest -= lower[r * DIMS + k]! * lower[c * DIMS + k]!
      lower[r * DIMS + c] = r === c ? Math.sqrt(rest) : rest / lower[c * DIMS + c]!
    }
  }
  return lower
}

function solveLower(lower: Float64Array, vector: Float64Array): Float64Array {
  const solved = new Float64Array(DIMS)
  for (let r = 0; r < DIMS; r++) {
    let rest = vector[r]!
    for (let c = 0; c < r; c++) rest -= lower[r * DIMS + c]! * solved[c]!
    solved[r] = rest / lower[r * DIMS + r]!
  }
  return solved
}

/** With the lower triangle turned over. */
function solveUpper(lower: Float64Array, vector: Float64Array): Float64Array {
  const rest = vector.slice()
  for (let r = DIMS - 1; r >= 0; r--) {
    const solved = (rest[r]! /= lower[r * DIMS + r]!)
    for (let c = 0; c < r; c++) rest[c]! -= lower[r * DIMS + c]! * solved
  }
  return rest
}

function times(matrix: Float64Array, vector: Float64Array): Float64Array {
  const product = new Float64Array(DIMS)
  for (let r = 0; r < DIMS; r++) {
    for (let c = 0; c < DIMS; c++) product[r]! += matrix[r * DIMS + c]! * vector[c]!
  }
  return product
}

/** Gram–Schmidt. */
function orthonormal(vectors: Float64Array[]): Float64Array[] {
  const done: Float64Array[] = []
  for (const vector of vectors) {
    const rest = vector.slice()
    for (const axis of done) {
      const part = dot(rest, axis)
      for (let d = 0; d < DIMS; d++) rest[d]! -= part * axis[d]!
    }
    const length = Math.sqrt(dot(rest, rest))
    done.push(rest.map((value) => value / length))
  }
  return done
}

const dot = (a: Float64Array, b: Float64Array) => a.reduce((sum, value, d) => sum + value * b[d]!, 0)
