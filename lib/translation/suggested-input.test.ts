import { expect, test } from 'vitest'
import { suggestedInput } from './suggested-input'

test.each([
  ['Did you mean: “你好”', '你好'],
  ['did you mean:  你好？', '你好'],
  ['Did you mean: "where is it?"', 'where is it'],
  ['“”', null],
  ['', null],
  [null, null],
])('%s suggests %s', (suggestion, input) => expect(suggestedInput(suggestion)).toBe(input))
