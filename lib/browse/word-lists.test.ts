import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { findWordList, type ListParams } from './word-lists'

vi.mock('@/lib/hsk/data-files', () => ({
  readRowsFile: () => ({ rows: [{ entry: '张', level: 5, defs: [], baseLevel: 3 }] }),
}))

beforeAll(openTestDatabase)

test.each<[ListParams, string, string, number]>([
  [{ level: '2', special: 'chengyu' }, 'Words', '125 new characters', 10],
  [{ from: '1', to: '1000' }, 'Frequency', 'ranks 1 to 1,000', 91],
  [{ special: 'proper-nouns' }, 'Proper nouns', 'names of people, places and things', 14],
  [{ special: 'polyphones' }, 'Polyphones', 'one written form, several readings', 17],
  [{ level: '8' }, 'Words', '0 new characters', 0],
])('the address %j shows "%s"', (params, title, line, length) => {
  const list = findWordList(params)!
  expect([list.title, list.line, list.rows(list.defaultSort).length]).toEqual([title, line, length])
})

test.each<ListParams>([
  {},
  { level: 'constructor' },
  { from: '1' },
  { from: 'a', to: 'b' },
  { special: 'constructor' },
  { special: 'quotations' },
])('the address %j shows none', (params) => expect(findWordList(params)).toBeNull())

test('a polyphone stands once, with all its readings', () => {
  const list = findWordList({ special: 'polyphones' })!
  const words = list.words(list.rows('readings-desc'))
  expect(words.find(({ id }) => id === '长')).toMatchObject({
    pinyin: 'cháng / zhǎng',
    definitions: [expect.stringContaining('long'), expect.any(String)],
  })
})

test('words in two levels carry both in every list', () =>
  expect(findWordList({ special: 'measure-words' })!.rows('frequency')).toContainEqual(
    expect.objectContaining({ id: '张', pair: [3, 5] }),
  ))
