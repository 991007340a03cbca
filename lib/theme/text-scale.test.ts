import { expect, test } from 'vitest'
import { initialTextScale, scaledSize } from './text-scale'

test.each([
  ['1.1', 2, 1.1],
  [null, 0.9, 0.85],
  [null, 1.2, 1.15],
  [null, 2, 1.3],
  [null, 1.075, 1],
  [null, NaN, 1],
  ['', 1.3, 1.3],
  ['huge', 1, 1],
  ['0', 1.3, 1.3],
  ['-1', 1, 1],
  ['Infinity', 1, 1],
])('stored %j on a phone at %d starts at %d', (stored, phone, scale) => {
  expect(initialTextScale(stored, phone)).toBe(scale)
})

test.each([
  [14, 1.15, 16],
  [16, 1.15, 18],
  [15, 1.3, 20],
  [15, 0.85, 13],
  [20, 0.85, 17],
])('%d at %d is drawn at %d', (size, scale, drawn) => expect(scaledSize(size, scale)).toBe(drawn))
