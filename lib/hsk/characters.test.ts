import { expect, test } from 'vitest'
import { characterGrid, inRowsOf, sortChars } from './characters'

const KEYS = new Map([
  ['水', { frequency: 108, pinyinPlain: 'shui' }],
  ['爱', { frequency: 200, pinyinPlain: 'ai' }],
  ['虺', { frequency: null, pinyinPlain: 'hui' }],
])

test.each([
  ['frequency', '水爱虺㐀'],
  ['frequency-desc', '虺㐀爱水'],
  ['pinyin', '爱虺水㐀'],
  ['pinyin-desc', '㐀水虺爱'],
])('characters by %s', (sort, sorted) =>
  expect(sortChars(['㐀', '虺', '水', '爱'], sort, KEYS).join('')).toBe(sorted),
)

test('tiles fill the width', () => {
  expect(characterGrid(390)).toEqual({ columns: 6, side: 53 })
  expect(characterGrid(700)).toEqual({ columns: 10, side: 59 })
  expect(inRowsOf(2, ['一', '二', '三'])).toEqual([['一', '二'], ['三']])
})
