import { beforeAll, describe, expect, it } from 'vitest'
import { tokenizeChinese, type ChineseSegment } from '@/lib/dictionary/segment'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { measureReading, numberLookup } from './measure-reading'
import { numberEntry } from './number-entry'
import { numberQuery, withNumberTokens } from './number-query'
import { readNumbers } from './read-numbers'

beforeAll(async () => {
  const db = await openTestDatabase()
  db.run(`UPDATE dictionary SET definitions = '["Classifier for lines"]' WHERE entry_id = '行-háng'`)
})

it.each([
  ['3个苹果', true],
  ['５', true],
  ['5kg', true],
  ['¥25, 第2个', true],
  ['3 apples', false],
  ['5kgs', false],
  ['3cmx4cm', false],
  ['5 é', false],
  ['苹果', false],
])('%s is a search for numbers: %s', (text, expected) => {
  expect(numberQuery(text)).toBe(expected)
})

describe('withNumberTokens', () => {
  const pieces = (text: string, segments = tokenizeChinese(text)) =>
    withNumberTokens(text, segments, numberLookup).map((segment) =>
      segment.number ? `${segment.text} ${segment.number.han}` : segment.text,
    )

  it.each([
    ['2个苹果', ['2 两', '个', '苹果']],
    ['第2个', ['第', '2 二', '个']],
    ['😀 5, 6！苹果', ['5 五', '6 六', '苹果']],
    ['苹果', ['苹果']],
  ])('puts the numbers of %s in their places', (text, expected) => {
    expect(pieces(text)).toEqual(expected)
  })

  it('drops a word that lies inside a number, and keeps one that reaches out of it', () => {
    const word = (text: string) => ({ text, entry: {} }) as ChineseSegment
    const other = (text: string) => ({ text, entry: null })
    expect(pieces('3至5天', [other('3'), word('至'), other('5'), word('天')])).toEqual(['3至5 三到五', '天'])
    expect(pieces('4S店', [word('4S店')])).toEqual(['4 四', '4S店'])
  })
})

it('finds the reading of a character as a measure word, also where it is not the main one', () => {
  expect(['个', '行', '苹', 'A', '5'].map(measureReading)).toEqual(['gè', 'háng', null, null, null])
})

it.each([
  ['２', '二'],
  ['2个', '两'],
  ['0', '零'],
  ['12', undefined],
  ['2.5', undefined],
  ['2%', undefined],
])('%s opens the entry %s', (text, id) => {
  const [{ reading } = { reading: null }] = readNumbers(text, numberLookup)
  expect(numberEntry(reading!)?.id).toBe(id)
})
