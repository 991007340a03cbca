import { expect, test } from 'vitest'
import { peopleRows } from './people'

const listed = (entry: string, born: number | null, died: number | null = null) =>
  ({ item: { entry, born, died }, word: { id: entry } }) as never

test('people stand under the centuries in which they lived, those without dates last', () => {
  const people = [
    listed('a', -101),
    listed('b', -100),
    listed('c', 1),
    listed('d', 100),
    // with only the year of a death, somebody counts as born 60 years before
    listed('e', null, 161),
    listed('f', null),
  ]
  const rows = peopleRows(people, 'oldest')
  expect(rows.map((row) => ('heading' in row ? row.heading : row.item.entry))).toEqual([
    '2nd century BC',
    'a',
    '1st century BC',
    'b',
    '1st century',
    'c',
    'd',
    '2nd century',
    'e',
    'No dates',
    'f',
  ])
  expect(peopleRows(people.slice(-1), 'oldest')).toHaveLength(1)
  for (const sort of ['pinyin', 'any other']) expect(peopleRows(people, sort)).toEqual(people)
})
