import { expect, test } from 'vitest'
import { dailyMix } from './daily-mix'

test.each([
  [0, 'D E A C B'],
  [1, 'E A C B D'],
  [2, 'A D E B C'],
])('day 100 is the same on every device, with salt %i %s', (salt, order) =>
  expect(dailyMix(['A', 'B', 'C', 'D', 'E'], 100, salt).join(' ')).toBe(order),
)
