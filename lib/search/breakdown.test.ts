import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { breakDown } from './breakdown'
import { searchWithSections } from './search'

beforeAll(openTestDatabase)

test.each([
  ['words of a phrase', '我便宜', ['我', '便宜']],
  ['words among other text', ' 你 and 我! ', ['你', 'and', '我', '!']],
  ['a word is not taken apart', '便宜', []],
  ['nor is a single character', '我', []],
  ['nor is a text with one known word', '我龘', []],
  ['a number, even alone', '12', ['12']],
  ['a number in a phrase', '我2只', ['我', '2', '只']],
  ['English', 'the cat', []],
])('%s', (_, query, pieces) => {
  const [best] = searchWithSections(query, 50, { fuzzy: false })
  expect(breakDown(query, best).map(({ text }) => text)).toEqual(pieces)
})
