import { beforeEach, expect, test, vi } from 'vitest'
import { createDeleteKey, DELETE_HOLD_MS, DELETE_REPEAT_MS } from './delete-key'

let strokes = 0
let text = ''
const key = createDeleteKey(() => ({
  strokes: () => strokes,
  removeStroke: () => strokes--,
  clearDrawing: () => (strokes = 0),
  removeCharacter: () => (text = text.slice(0, -1)),
}))

beforeEach(() => {
  vi.useFakeTimers()
  strokes = 3
  text = '一二三四五'
})

function press(ms: number) {
  key.pressIn()
  vi.advanceTimersByTime(ms)
  key.pressOut()
  key.press()
}

test('a press takes one stroke, then one character', () => {
  for (let i = 0; i < 4; i++) press(50)
  expect([strokes, text]).toEqual([0, '一二三四'])
})

test('held down, it takes the drawing and then the text, and nothing more when it is let go', () => {
  press(DELETE_HOLD_MS)
  expect([strokes, text]).toEqual([0, '一二三四五'])
  strokes = 1
  press(DELETE_HOLD_MS + 2 * DELETE_REPEAT_MS)
  vi.runAllTimers()
  expect([strokes, text]).toEqual([0, '一二三'])
})
