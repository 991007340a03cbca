import { expect, test } from 'vitest'
import { indexByWord } from './lookup'
import { measureWordOf } from './measure-words'

const entry = (simplified: string, pinyin: string, type: string, id?: string) => ({
  ...(id && { id }),
  simplified,
  traditional: simplified,
  pinyin,
  type,
  definitions: [`(${type})`],
})
const words = indexByWord([
  entry('场', 'chǎng', 'measure word'),
  entry('场', 'cháng', 'measure word', '场-cháng'),
])

test.each([
  ['场', '比赛', 'chǎng'],
  ['场-cháng', '雨', 'cháng'],
])('%s of %s is read %s', (measureWord, noun, pinyin) => {
  expect(measureWordOf(entry(noun, '', 'noun'), measureWord, words)).toMatchObject({ zh: '场', pinyin })
})
