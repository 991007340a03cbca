import { beforeEach, expect, test, vi } from 'vitest'
import type { SearchMatch } from '@/lib/search/match'
import { createHandwritingSearch, nextCharacters } from './search-text'

vi.mock('./load-model', () => ({ preloadHandwritingModel: () => {} }))

const state = { query: '' }
const request = vi.fn((text: string) => void (state.query = text))
let search: ReturnType<typeof createHandwritingSearch>

beforeEach(() => {
  state.query = '中'
  request.mockClear()
  search = createHandwritingSearch({ getState: () => state as never, request })
  search.openPad()
})

test('candidates replace one another until one is picked', () => {
  for (const ch of ['囗', '囗', '国']) search.onPending(ch)
  expect(state.query).toBe('中国')
  expect(request).toHaveBeenCalledTimes(2)
  search.onPick('图')
  search.onPending('大')
  search.onPending('')
  expect(state.query).toBe('中图')
})

test('Delete takes the candidate and a whole character; closing keeps what is there', () => {
  state.query = '中𠮷'
  search.onPending('大')
  search.onDelete()
  expect(state.query).toBe('中')
  search.onPending('国')
  search.closePad()
  search.onPending('图')
  expect(state.query).toBe('中国')
  search.onDelete()
  expect(state.query).toBe('中')
})

test('the characters that go on from the search', () => {
  const found = (simplified: string, traditional = simplified) =>
    ({ entry: { simplified, traditional } }) as SearchMatch
  const words = ['中', '中国', '中文', '中国人', '中A', '集中'].map((word) => found(word))
  expect(nextCharacters('中', words)).toEqual([
    { ch: '国', word: '中国' },
    { ch: '文', word: '中文' },
  ])
  expect(nextCharacters('個', [found('个人', '個人')])).toEqual([{ ch: '人', word: '個人' }])
})
