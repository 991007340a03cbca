import { expect, test } from 'vitest'
import { placeOnCarousel, turnTo } from './carousel'

test('the carousel turns forward, whichever icon is wanted', () => {
  let turn = 0
  const turns = [1, 2, 0, 2, 2, 1].map((index) => (turn = turnTo(index, turn)))
  expect(turns).toEqual([1, 2, 3, 5, 5, 7])
  expect(placeOnCarousel(1 - turn).depth).toBeCloseTo(1)
  expect(placeOnCarousel(0 - turn).depth).toBeCloseTo(0.25)
})
