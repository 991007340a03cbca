import { inkLength, type Drawing } from './drawing'
import { DIMS, feature } from './feature'

/** Features of each character: of its model drawing and of two variants. */
export const REFS = 3
/** How much a likeness to each of them counts. */
export const REF_WEIGHT = [1, 1, 0.96] as const

/** Dimensions in which characters are compared at first, and how many of them pass. */
export const LDA_D = 24
export const LDA_KEEP = 60
const MOST_SCORED = 60

/** The characters that can be recognised, as the model file has them; all lists are in the order of `chars`. */
export interface HandwritingModel {
  version: string
  chars: string[]
  /** `REFS` features a character; times `scale` they are the values that `feature` gives. */
  feats: Uint8Array
  scale: number
  /** Strokes of the model drawing. */
  count: Uint8Array
  ink: Float32Array
  /** Added to the score: the rarer a character, the more. */
  prior: Float32Array
  /** From a feature to the few dimensions of the first comparison: a row for each of its values. */
  ldaProj: Float32Array
  /** Where each character stands there, and its squared distance from the middle. */
  ldaProtos: Int8Array
  ldaNorm: Float32Array
  simplifiedOf: Map<string, string>
}

export interface HandwritingCandidate {
  ch: string
  /** How alike the shapes are, up to about 1. */
  sim: number
  /** Lower is better. */
  score: number
}

/** The characters that a drawing may mean, the likeliest first. */
export function recognize(
  model: HandwritingModel,
  drawing: Drawing,
  limit = 10,
  keep = LDA_KEEP,
): HandwritingCandidate[] {
  if (drawing.length === 0) return []
  const drawn = describe(drawing)
  const likest = highest(MOST_SCORED)
  for (const i of firstPass(model, drawn, keep))
    likest.add(i, Math.fround(similarity(model, i, drawn.values)))
  return likest.items
    .map((i, place) => {
      const sim = likest.values[place]!
      const inkPenalty = 0.06 * Math.abs(Math.log(drawn.ink / model.ink[i]!))
      const score = 1 - sim + strokePenalty(drawn.strokes, model.count[i]!) + inkPenalty + model.prior[i]!
      return { ch: model.chars[i]!, sim, score }
    })
    .sort((a, b) => a.score - b.score)
    .slice(0, limit)
}

/** The characters that pass the first comparison, in the order of the model. */
export function ldaShortlist(model: HandwritingModel, drawing: Drawing, keep = LDA_KEEP): string[] {
  if (drawing.length === 0) return []
  return firstPass(model, describe(drawing), keep).map((i) => model.chars[i]!)
}

interface Drawn {
  strokes: number
  ink: number
  values: SparseFeature
}

/** The values of a feature that aren't zero, with their places. */
interface SparseFeature {
  places: number[]
  values: number[]
}

const describe = (drawing: Drawing): Drawn => ({
  strokes: drawing.length,
  ink: inkLength(drawing),
  values: nonzero(feature(drawing)),
})

function nonzero(dense: Float32Array): SparseFeature {
  const sparse: SparseFeature = { places: [], values: [] }
  dense.forEach((value, place) => {
    if (value <= 0.0001) return
    sparse.places.push(place)
    sparse.values.push(value)
  })
  return sparse
}

/** The `keep` characters nearest to the drawing in few dimensions. */
function firstPass(model: HandwritingModel, { strokes, ink, values }: Drawn, keep: number): number[] {
  const { chars, count, ldaProtos, ldaNorm } = model
  const isEligible = (i: number) =>
    strokes - count[i]! <= 5 && model.ink[i]! <= ink * (count[i]! > strokes + 1 ? 1.8 : 3)
  if (keep >= chars.length) return [...chars.keys()].filter(isEligible)

  const place = project(model.ldaProj, values)
  const nearest = highest(keep)
  for (let i = 0; i < chars.length; i++) {
    if (!isEligible(i)) continue
    let nearness = -ldaNorm[i]!
    for (let j = 0; j < LDA_D; j++) nearness += place[j]! * ldaProtos[i * LDA_D + j]!
    nearest.add(i, nearness)
  }
  return nearest.items.sort((a, b) => a - b)
}

function project(projection: Float32Array, { places, values }: SparseFeature): Float64Array {
  const projected = new Float64Array(LDA_D)
  for (let v = 0; v < values.length; v++) {
    const row = places[v]! * LDA_D
    for (let j = 0; j < LDA_D; j++) projected[j]! += values[v]! * projection[row + j]!
  }
  return projected
}

/** To the likest of the character's features. */
function similarity(
  { feats, scale }: HandwritingModel,
  char: number,
  { places, values }: SparseFeature,
): number {
  let best = 0
  for (let ref = 0; ref < REFS; ref++) {
    const start = (char * REFS + ref) * DIMS
    let sum = 0
    for (let v = 0; v < values.length; v++) sum += values[v]! * feats[start + places[v]!]!
    best = Math.max(best, REF_WEIGHT[ref]! * sum)
  }
  return best * scale
}

/** People join strokes far more often than they add some. */
function strokePenalty(drawn: number, expected: number): number {
  const difference = Math.abs(drawn - expected)
  return (drawn < expected ? 0.2 : 1) * (0.02 * Math.min(difference, 1) + 0.05 * Math.max(0, difference - 1))
}

/** Keeps the `size` items with the highest values, in falling order; of equal ones the first to come goes first. */
function highest(size: number) {
  const items: number[] = []
  const values: number[] = []
  return {
    items,
    values,
    add(item: number, value: number) {
      if (items.length === size) {
        if (!(value > values[size - 1]!)) return
        items.pop()
        values.pop()
      }
      let at = items.length
      while (at > 0 && values[at - 1]! < value) at--
      items.splice(at, 0, item)
      values.splice(at, 0, value)
    },
  }
}
