import { expect, test } from 'vitest'
import { placeParts } from './character-parts'
import { readRadicals } from './radicals'
import { readStrokes, type StrokePaths } from './sources/strokes'

const STROKES: Record<string, number> = {
  囗: 3,
  玉: 5,
  国: 8,
  口: 3,
  士: 3,
  丷: 2,
  一: 1,
  喜: 12,
  刖: 6,
  月: 4,
  刂: 2,
  刀: 2,
  前: 9,
}
const RADICAL_STROKES: Record<string, number[]> = { 国: [0, 1, 7], 喜: [9, 10, 11], 前: [7, 8] }
const PARTS: Record<string, string> = { 国: '囗玉', 喜: '士口丷一口', 前: '丷一刖', 刖: '月刂' }

const drawings = new Map(
  Object.entries(STROKES).map(([char, count]): [string, StrokePaths] => [
    char,
    { strokes: Array<string>(count).fill(''), medians: [], radStrokes: RADICAL_STROKES[char] },
  ]),
)
const partsOf = (char: string) =>
  [...(PARTS[char] ?? '')].map((part) => ({ char: part, inOrder: char !== '国' }))
const show = (char: string, radical: number) =>
  placeParts(char, readRadicals()[radical - 1]!, drawings, partsOf).map(
    ({ char, strokes }) => `${char} ${strokes}`,
  )

test('an enclosure is closed last', () => {
  expect(show('国', 31)).toEqual(['囗 0,1,7', '玉 2,3,4,5,6'])
})

test('of two equal parts the drawing knows which is the radical', () => {
  expect(show('喜', 30)).toEqual(['士 0,1,2', '口 3,4,5', '丷 6,7', '一 8', '口 9,10,11'])
})

test('a radical within a part is shown', () => {
  expect(show('前', 18)).toEqual(['丷 0,1', '一 2', '月 3,4,5,6', '刂 7,8'])
})

test.each([
  ['假', 9, '亻 0,1'],
  ['今', 9, '人 0,1'],
  ['炼', 86, '火 0,1,2,3'],
  ['熏', 86, '灬 10,11,12,13'],
])('the strokes of %s tell the form of its radical', (char, number, expected) => {
  const radical = readRadicals()[number - 1]!
  const [part] = placeParts(char, radical, readStrokes(), () => [])
  expect(`${part?.char} ${part?.strokes}`).toBe(expected)
})
