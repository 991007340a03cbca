import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { describe, expect, test } from 'vitest'
import { seededRandom } from '@/lib/random'
import { packageFile, readContent } from '@/scripts/dictionary/sources/files'
import { toSquare } from '@/scripts/handwriting/characters'
import { simulate, type Hand } from '@/scripts/handwriting/simulate'
import { left, level, right, testModel } from '@/tests/fixtures/handwriting'
import { inkLength, normalize, type Drawing } from './drawing'
import { decodeModel } from './model-file'
import { recognize } from './recognize'

const best = (drawing: Drawing) => recognize(testModel, drawing)[0]?.ch

test('the order, the direction and the joining of strokes make no difference', () => {
  expect(best([[...right].reverse(), left, level])).toBe('大')
  expect(best([level, [...left, ...right]])).toBe('大')
})

test('a tap, a stroke that goes nowhere and an empty pad', () => {
  const tap: Drawing = [[[120, 80]]]
  expect(normalize(tap)).toEqual([[[0.5, 0.5]]])
  expect(inkLength(tap)).toBe(0.05)
  expect(recognize(testModel, [])).toEqual([])
  for (const drawing of [tap, [[...tap[0]!, ...tap[0]!]]])
    for (const { score } of recognize(testModel, drawing)) expect(score).toBeGreaterThan(0)
})

const installed = join(__dirname, '../../assets/data/handwriting.bin')

describe.skipIf(!existsSync(installed))('the model that the app installs', () => {
  const hands: [string, Hand, first: number, amongEight: number][] = [
    ['usual', { unsteady: 0.035 }, 0.98, 0.99],
    ['hasty', { unsteady: 0.035, joined: 0.3 }, 0.85, 0.96],
    ['untaught', { unsteady: 0.035, joined: 0.15, anyOrder: true }, 0.9, 0.97],
  ]
  test('finds common characters, however they are drawn', () => {
    const model = decodeModel(readFileSync(installed))
    // the commonest come first
    const sample = model.chars.filter((_, i) => i < 3000 && i % 15 === 0)
    const characters = sample.map((ch) => {
      const { medians } = JSON.parse(readContent(packageFile(`hanzi-writer-data/${ch}.json`)))
      return { ch, strokes: medians.map(toSquare) as Drawing }
    })
    for (const [name, hand, first, amongEight] of hands) {
      const random = seededRandom(5)
      const places = characters.map(({ ch, strokes }) =>
        recognize(model, simulate(strokes, hand, random)).findIndex((found) => found.ch === ch),
      )
      const share = (most: number) =>
        places.filter((place) => place >= 0 && place < most).length / sample.length
      expect(share(1), name).toBeGreaterThan(first)
      expect(share(8), name).toBeGreaterThan(amongEight)
    }
  })
})
