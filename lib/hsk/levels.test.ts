import { describe, expect, test } from 'vitest'
import { buildLevelMaps, sentenceLevel, tokenLevel, writeListKey } from './levels'

const maps = buildLevelMaps(
  [
    ['学生', 1],
    ['学', 2],
    ['生词', 3],
    ['玩儿', 2],
    ['花儿', 4],
    ['花', 3],
    ['重', 5],
    ['重', 3],
    ['', 1],
  ],
  { '1': '门', '4': '词门', '1-2': '错' },
)

test.each([
  ['a word', '学生', 1],
  ['a word with several readings: the lowest level', '重', 3],
  ['signs, digits and Latin letters', '3.5 km。', 0],
  ['the stem of a word in 儿', '玩', 2],
  ['a stem that is listed itself', '花', 3],
  ['a text made of several words', '学3花', 3],
  ['the longest word first, without a second try', '学生词', Infinity],
  ['a single character that is no word', '门', 1],
  ['such a character with 儿', '门儿', 1],
  ['a character under a key that is no level', '错', Infinity],
  ['unknown characters', '门词错', Infinity],
])('%s', (_, text, level) => expect(tokenLevel(text, maps)).toBe(level))

describe('sentenceLevel', () => {
  test('is that of the hardest word', () => {
    expect(sentenceLevel([{ text: '学生' }, { text: '花' }, { text: '。' }], maps)).toBe(3)
    expect(sentenceLevel([{ text: '学生' }, { text: '错' }], maps)).toBe(Infinity)
    expect(sentenceLevel([], maps)).toBe(0)
  })
})

test('levels 1 and 2 share a list of characters to write, and so do 7 to 9', () => {
  expect([1, 2, 5, 7, 9].map(writeListKey)).toEqual(['1-2', '1-2', '5', '7-9', '7-9'])
})
