import { expect, test } from 'vitest'
import { citeTokens } from './cite'

const words = [{ text: '三' }, { text: '本', pinyin: 'běn' }, { text: '三明治' }, { text: '' }]

test.each([
  ['like 本 in 三本书, three', 'like |本 běn| in |三|本 běn|书|, three'],
  ['三明治三', '三明治|三'],
  ['no Chinese', 'no Chinese'],
  ['', ''],
])('%s', (text, tokens) => {
  const shown = citeTokens(text, words).map((token) =>
    token.pinyin ? `${token.text} ${token.pinyin}` : token.text,
  )
  expect(shown.join('|')).toBe(tokens)
})
