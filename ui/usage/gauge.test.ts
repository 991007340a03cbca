import { expect, test } from 'vitest'
import { gaugeCutTop, gaugeLevel } from './gauge'

test.each([
  ['translations', 5, 25, 18, 11.81],
  ['photos', 3, 5, 13, 6.22],
  ['photos', 5, 5, 13, 0],
  ['translations', 0, 0, 18, 17.61],
] as const)('%s, %i of %i left: filled from a line at the right height', (kind, left, limit, size, line) => {
  expect(gaugeCutTop(kind, gaugeLevel(kind, { left, limit }), size)).toBeCloseTo(line, 2)
})
