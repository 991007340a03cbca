import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { findWordList, type ListParams } from './word-lists'

vi.mock('@/lib/hsk/data-files', () => ({
  readRowsFile: () => ({ rows: [{ entry: '张', level: 5, defs: [], baseLevel: 3 }] }),
}))

beforeAll(openTestDatabase)

test.each<[ListParams, string, number]>([
  [{ level: '2', special: 'chengyu' }, 'HSK 2', 10],
  [{ from: '1', to: '10' }, 'Frequency 1–10', 5],
  [{ special: 'proper-nouns' }, 'Proper nouns', 14],
  [{ special: 'polyphones' }, 'Polyphones', 17],
  [{ char: '水' }, '水', 4],
])('the address %j shows the list "%s"', (params, title, length) => {
  const list = findWordList(params)!
  expect([list.title, list.rows(list.defaultSort).length]).toEqual([title, length])
})

test.each<ListParams>([
  {},
  { level: '8' },
  { level: 'constructor' },
  { from: '1' },
  { from: 'a', to: 'b' },
  { special: 'constructor' },
  { special: 'quotations' },
])('the address %j shows none', (params) => expect(findWordList(params)).toBeNull())

test('words in two levels carry both in every list', () =>
  expect(findWordList({ special: 'measure-words' })!.rows('frequency')).toContainEqual(
    expect.objectContaining({ id: '张', pair: [3, 5] }),
  ))
