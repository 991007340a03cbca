import { readFileSync } from 'node:fs'
import type { Drawing } from '@/lib/handwriting/drawing'
import { decodeModel } from '@/lib/handwriting/model-file'
import { ldaShortlist, recognize } from '@/lib/handwriting/recognize'
import { seededRandom } from '@/lib/random'
import { readStrokes } from '../dictionary/sources/strokes'
import { toSquare } from '../handwriting/characters'
import { simulate, type Hand } from '../handwriting/simulate'

const COMMON = 3000
const MS_LIMIT = 8

const hands: Record<string, Hand> = {
  steady: { unsteady: 0.015 },
  usual: { unsteady: 0.035 },
  clumsy: { unsteady: 0.06 },
  'joined strokes': { unsteady: 0.035, joined: 0.3 },
  'a stroke missing': { unsteady: 0.035, missing: 1 },
  'strokes in any order': { unsteady: 0.035, joined: 0.15, anyOrder: true },
}

/** How often what is drawn is found among the common characters, by hands that draw differently well. */
export function benchHandwriting(): void {
  const model = decodeModel(readFileSync('assets/data/handwriting.bin'))
  const strokes = readStrokes()
  const characters = model.chars.slice(0, COMMON)
  const times: number[] = []
  for (const [name, hand] of Object.entries(hands)) {
    const random = seededRandom(7)
    const found = characters.map((ch) => {
      const drawing: Drawing = simulate(strokes.get(ch)!.medians.map(toSquare), hand, random)
      const start = performance.now()
      const place = recognize(model, drawing).findIndex((candidate) => candidate.ch === ch)
      times.push(performance.now() - start)
      return {
        first: place === 0,
        amongEight: place >= 0 && place < 8,
        listed: ldaShortlist(model, drawing).includes(ch),
      }
    })
    const share = (what: keyof (typeof found)[0]) =>
      `${((100 * found.filter((each) => each[what]).length) / COMMON).toFixed(1)} %`
    console.log(
      `Handwriting, ${name}: first ${share('first')}, among eight ${share('amongEight')}, compared at all ${share('listed')}`,
    )
  }
  const median = times.sort((a, b) => a - b)[times.length >> 1]!
  console.log(
    `One recognition: ${median.toFixed(1)} ms, at most ${MS_LIMIT} ms ${median <= MS_LIMIT ? '✓' : '✗'}`,
  )
  if (median > MS_LIMIT) process.exitCode = 1
}
