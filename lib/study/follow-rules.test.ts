import { expect, test } from 'vitest'
import { followStates, headListId, legacyListToWrite, mergeFollowed, pickFromLists } from './follow-rules'

const remaining = (counts: Record<string, number>) => (id: string) => counts[id] ?? 0

test('lists take turns, or are mixed', () => {
  const lists = [
    ['p', 'q', 'r'],
    ['s', 'p'],
  ]
  const pick = (mode: 'sequence' | 'mixed', size: number, ...exclude: string[]) =>
    pickFromLists(lists, mode, size, new Set(exclude)).join('')
  expect(pick('sequence', 4)).toBe('pqrs')
  expect(pick('mixed', 4)).toBe('psqr')
  expect(pick('mixed', 1)).toBe('p')
  expect(pick('mixed', 9, 'p', 's')).toBe('qr')
  expect([pick('sequence', 0), pick('mixed', 0)]).toEqual(['', ''])
})

test('the states of followed lists', () => {
  const ids = ['done', 'a', 'b', 'c']
  const left = remaining({ a: 1, b: 2, c: 3 })
  expect([...followStates(ids, 'sequence', left).values()]).toEqual(['finished', 'now', 'next', 'later'])
  expect([...followStates(ids, 'mixed', left).values()]).toEqual(['finished', 'now', 'now', 'now'])
  expect([headListId(ids, left), headListId(ids, () => 0), headListId([], left)]).toEqual(['a', 'c', null])
})

test('lists that this device doesn’t know stay stored', () =>
  expect(mergeFollowed(['b', 'a', 'b'], ['lost', 'a', 'dropped'], (id) => id !== 'lost')).toEqual([
    'b',
    'a',
    'lost',
  ]))

test.each([
  ['deck:1', null, ''],
  ['deck:1', 'hsk:2', 'hsk:2'],
  [null, null, null],
  [null, 'hsk:2', 'hsk:2'],
  ['hsk:1', 'hsk:2', 'hsk:2'],
  ['hsk:2', 'hsk:2', null],
  ['hsk:3', 'hsk:2', null],
  ['freq:1-500', 'hsk:2', null],
])('earlier versions have %s, now it is the turn of %s: store %s', (stored, head, written) => {
  const left = remaining({ 'hsk:2': 5, 'hsk:3': 5 })
  expect(legacyListToWrite(stored, ['hsk:1', 'hsk:2', 'hsk:3'], head, left)).toBe(written)
})
