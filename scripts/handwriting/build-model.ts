import { inkLength, type Drawing } from '@/lib/handwriting/drawing'
import { DIMS, feature } from '@/lib/handwriting/feature'
import { LDA_D, REFS, type HandwritingModel } from '@/lib/handwriting/recognize'
import { tidy } from './tidy'

export interface ReferenceCharacter {
  ch: string
  /** In a square of about 1 by 1. */
  strokes: Drawing
  /** Another way to draw it. */
  sans?: Drawing
  /** 1 is the commonest. */
  rank?: number
  penalty?: number
  /** Of a traditional character. */
  simplified?: string
}

const UNKNOWN_RANK = 60_000
const RARE_RANK = 50_000

const priorFor = (rank: number) => 0.006 * Math.log10(rank) + (rank > RARE_RANK ? 0.03 : 0)

/** What a drawing is compared with: the character as written, as printed, and its other drawing. */
export function referenceFeatures({ strokes, sans }: ReferenceCharacter): Float32Array[] {
  const written = feature(strokes)
  return [written, feature(tidy(strokes)), sans?.length ? feature(sans) : written]
}

/** The model of these characters. `projection` has a row of `LDA_D` numbers for each value of a feature. */
export function buildModel(
  entries: ReferenceCharacter[],
  projection: ArrayLike<number>,
  references = entries.map(referenceFeatures),
): Omit<HandwritingModel, 'version'> {
  if (projection.length !== DIMS * LDA_D) {
    throw new Error(`buildModel: projection has ${projection.length} values, expected ${DIMS} x ${LDA_D}`)
  }
  const { bytes, scale } = quantizeFeatures(references)
  const prior = ({ rank, penalty = 0 }: ReferenceCharacter) => priorFor(rank || UNKNOWN_RANK) + penalty
  return {
    chars: entries.map(({ ch }) => ch),
    feats: bytes,
    scale,
    count: Uint8Array.from(entries, ({ strokes }) => Math.min(255, strokes.length)),
    ink: Float32Array.from(entries, ({ strokes }) => inkLength(strokes)),
    prior: Float32Array.from(entries, prior),
    ...quantizePrototypes(references, projection),
    simplifiedOf: new Map(entries.flatMap(({ ch, simplified }) => (simplified ? [[ch, simplified]] : []))),
  }
}

function quantizeFeatures(references: Float32Array[][]) {
  let largest = 0
  for (const feature of references.flat()) for (const value of feature) largest = Math.max(largest, value)
  const scale = (largest || 1) / 255
  const bytes = new Uint8Array(references.length * REFS * DIMS)
  for (const [i, feature] of references.flat().entries()) {
    bytes.set(
      feature.map((value) => Math.round(value / scale)),
      i * DIMS,
    )
  }
  return { bytes, scale }
}

/**
 * Places the mean of each character's features in few dimensions. The steps of the quantised places are part of the
 * projection, so that a drawing can be compared with them as they are.
 */
function quantizePrototypes(references: Float32Array[][], projection: ArrayLike<number>) {
  const places = references.map((features) => {
    const place = new Float64Array(LDA_D)
    for (let d = 0; d < DIMS; d++) {
      const mean = features.reduce((sum, feature) => sum + feature[d]!, 0) / REFS
      if (mean) for (let j = 0; j < LDA_D; j++) place[j]! += mean * projection[d * LDA_D + j]!
    }
    return place
  })
  const steps = Array.from({ length: LDA_D }, (_, j) => {
    const farthest = places.reduce((most, place) => Math.max(most, Math.abs(place[j]!)), 0)
    return (farthest || 1) / 127
  })
  const ldaProtos = Int8Array.from(
    places.flatMap((place) => steps.map((step, j) => Math.round(place[j]! / step))),
  )
  const squared = (i: number) =>
    steps.reduce((sum, step, j) => sum + (ldaProtos[i * LDA_D + j]! * step) ** 2, 0)
  return {
    ldaProtos,
    ldaNorm: Float32Array.from(places, (_, i) => squared(i)),
    ldaProj: Float32Array.from(projection, (value, i) => value * 2 * steps[i % LDA_D]!),
  }
}
