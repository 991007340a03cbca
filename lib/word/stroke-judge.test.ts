import { expect, test } from 'vitest'
import { judgeStroke, type StrokePoint } from './stroke-judge'

// 二: a short line above a long one, in a square of 1024 units whose y axis points up
const upper: StrokePoint[] = [
  [270, 600],
  [520, 620],
  [760, 650],
]
const lower: StrokePoint[] = [
  [110, 150],
  [500, 170],
  [920, 190],
]
const moved = (line: StrokePoint[], x: number, y: number, size = 1): StrokePoint[] =>
  line.map((point) => [point[0] * size + x, point[1] * size + y])

test.each<[what: string, drawn: StrokePoint[], verdict: 'right' | 'wrong' | null]>([
  ['a fair drawing', moved(upper, 50, -70), 'right'],
  ['one that is a bit large', moved(upper, -100, -60, 1.2), 'right'],
  ['from the wrong end', [...upper].reverse(), 'wrong'],
  ['the next stroke', lower, 'wrong'],
  ['far away', moved(upper, 0, -250), 'wrong'],
  ['only its beginning', moved(upper, 190, 420, 0.3), 'wrong'],
  ['a dot', [upper[0]!, moved(upper, 3, 3)[0]!], null],
])('%s is %s', (_, drawn, verdict) => {
  expect(judgeStroke(drawn, [upper, lower], 0, 1.2)).toBe(verdict)
})

test('of strokes that lie close together, each is judged by its own line', () => {
  const strokes = [upper, moved(upper, 0, -120)]
  expect(judgeStroke(moved(upper, 0, -50), strokes, 0, 1)).toBe('right')
  expect(judgeStroke(moved(upper, 0, -110), strokes, 0, 1)).toBe('wrong')
  expect(judgeStroke(moved(upper, 0, -110), strokes, 1, 1)).toBe('right')
})
