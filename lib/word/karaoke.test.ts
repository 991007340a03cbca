import { expect, test } from 'vitest'
import { clockTime, spokenUnits, timedUnits, timingAt } from './karaoke'

const timed = (text: string, start: number, end: number) => ({ text, start, end })

test('between two characters nothing is lit, and the next one lights up a little early', () => {
  const timings = [timed('你', 0, 0.4), timed('好', 0.5, 1)]
  const lit = [0, 0.39, 0.4, 0.449, 0.451, 0.99, 1].map((time) => timingAt(timings, time))
  expect(lit).toEqual([0, 0, -1, -1, 1, 1, -1])
  const touching = [timed('你', 0, 0.5), timed('好', 0.5, 1)]
  expect(timingAt(touching, 0.47)).toBe(0)
})

test('a timing finds its unit, also after one that the text lacks', () => {
  const units = ['我们', '，', '𠮷', '去', '我']
  const timings = ['我', '们', '啊', '𠮷', '去我'].map((text, i) => timed(text, i, i + 1))
  expect(timedUnits(units, timings)).toEqual([0, 0, -1, 2, 3])
})

test('the clock runs between two reports at the speed of the player', () => {
  expect(clockTime({ position: 2, at: 1000 }, 0.75, 3000)).toBe(3.5)
})

test.each([
  [0, 2, [0]],
  [1, 4, [0, 2]],
  [2, 3, []],
  [3, 9, [2, 3]],
  [4, 4, []],
])('speaking %i to %i lights %j', (start, end, lit) => {
  expect(spokenUnits(['你好', '，', '3', '你好', '！'], '你好，3你好！', start, end)).toEqual(lit)
})
