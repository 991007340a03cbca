import { feature } from '@/lib/handwriting/feature'
import { encodeModel } from '@/lib/handwriting/model-file'
import { seededRandom } from '@/lib/random'
import type { StrokePaths } from '../dictionary/sources/strokes'
import { buildModel, referenceFeatures } from './build-model'
import { readReferenceCharacters } from './characters'
import { trainProjection } from './projection'
import { simulate } from './simulate'

/** The commonest characters have all the shapes that others are made of. */
const TRAINED_ON = 1500
const USUAL_HAND = { unsteady: 0.045, joined: 0.15 }

/** The file by which the app recognises what is drawn. */
export function handwritingModel(drawings: Map<string, StrokePaths>, version: string): Uint8Array {
  const characters = readReferenceCharacters(drawings)
  const references = characters.map(referenceFeatures)
  const random = seededRandom(1)
  const drawn = characters.slice(0, TRAINED_ON).map(({ strokes }, i) => {
    const [written, tidied] = references[i]!
    const byHand = () => feature(simulate(strokes, USUAL_HAND, random))
    return [written!, tidied!, byHand(), byHand()]
  })
  return encodeModel(buildModel(characters, trainProjection(drawn), references), version)
}
