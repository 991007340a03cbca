import { expect, test } from 'vitest'
import type { Quad } from './geometry'
import { placeCharacters } from './place-characters'

const box = (start: number, end: number): Quad => [
  [start, 0],
  [end, 0],
  [end, 10],
  [start, 10],
]
const place = (text: string, parts: { text: string; box: Quad }[] = []) =>
  placeCharacters({ text, score: 1, box: box(0, 100), parts }).chars.map(([a, b]) =>
    [a[0], b[0]].map(Math.round),
  )

test('a line without parts is spread over its characters, narrow ones getting less', () => {
  expect(place('𠮷好a')).toEqual([
    [0, 39],
    [39, 78],
    [78, 100],
  ])
})

test('characters lie where their parts do, and spaces between them', () => {
  const parts = [
    { text: '你好', box: box(10, 30) },
    { text: 'A', box: box(40, 50) },
  ]
  expect(place('你好 A。', parts)).toEqual([
    [10, 20],
    [20, 30],
    [30, 40],
    [40, 50],
    [50, 50],
  ])
  expect(place('别的', parts), 'parts of another text').toEqual(place('别的'))
})
