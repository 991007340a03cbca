import { expect, test } from 'vitest'
import { knobAt, knobsOf, type RangeEnds } from './handles'

/** A word 100 pixels wide whose lower edge is at `bottom`. */
const word = (x: number, bottom: number): RangeEnds => ({
  tops: [
    [x, bottom - 40],
    [x + 100, bottom - 40],
  ],
  bottoms: [
    [x, bottom],
    [x + 100, bottom],
  ],
})
const box = { width: 300, height: 400 }
const centres = (ends: RangeEnds) => knobsOf(ends, [10, 20], 0.5, box).map(({ centre }) => centre)

test('the handles hang below their word, above it at the bottom edge, and never leave the view', () => {
  expect(centres(word(100, 200))).toEqual([
    [60, 134],
    [110, 134],
  ])
  expect(centres(word(100, 720))).toEqual([
    [60, 346],
    [110, 346],
  ])
  expect(centres(word(-20, 200))[0]).toEqual([10, 134])
})

test('a finger takes the nearer of two handles', () => {
  const knobs = knobsOf(word(100, 200), [0, 0], 0.2, box)
  expect(knobAt(knobs, 19, 54, 22)).toBe(0)
  expect(knobAt(knobs, 33, 54, 22)).toBe(1)
  expect(knobAt(knobs, 80, 54, 22)).toBe(-1)
})
