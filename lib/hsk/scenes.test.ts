import { expect, test } from 'vitest'
import { readKind, toTokens } from './scenes'

test.each([
  ['A post in the class chat', 'message'],
  ['Notice board at the gate', 'sign'],
  ['Sign-up form', 'card'],
  ['Train ticket', 'card'],
  ['Design sketch', 'card'],
])('%s looks like a %s', (label, kind) => expect(readKind(label)).toBe(kind))

test('tokens keep their text and pinyin', () =>
  expect(toTokens([['王', 'Wáng', 'name'], ['。']])).toEqual([
    { text: '王', pinyin: 'Wáng' },
    { text: '。' },
  ]))
