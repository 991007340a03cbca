import { expect, test } from 'vitest'
import { clampOffset, clampZoom, fitInBox, offsetFor, photoPointAt } from './photo-zoom'

const box = { width: 400, height: 800, photoWidth: 400, photoHeight: 300 }

test('a photo is fitted, zoomed and moved without gaps at its edges', () => {
  expect(fitInBox(400, 800, 1600, 1200)).toEqual({ width: 400, height: 300 })
  expect(fitInBox(400, 800, 0, 1200)).toEqual({ width: 400, height: 800 })
  expect([0.8, 2, 5].map(clampZoom)).toEqual([1, 2, 4])
  expect(clampOffset(box, 2.5, -500, 60)).toEqual({ x: -300, y: 0 })
  expect(photoPointAt(box, 200, 400, 2, -100, 50)).toEqual({ x: 50, y: -25 })
  expect(offsetFor(box, 300, 400, { x: 100, y: 0 }, 2.5)).toEqual({ x: -150, y: 0 })
  // a double tap on the black band below a square photo
  const square = { ...box, photoHeight: 400 }
  expect(offsetFor(square, 200, 700, photoPointAt(square, 200, 700, 1, 0, 0), 2.5)).toEqual({ x: 0, y: -100 })
})
