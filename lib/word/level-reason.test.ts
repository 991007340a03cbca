import { expect, test } from 'vitest'
import { levelReason } from './level-reason'

const readings: Record<string, string[]> = { 你: ['nǐ'], 银行: ['yínháng'] }
const readingsOf = (word: string) => readings[word] ?? []
const tokens = [
  { text: '你', pinyin: 'Nǐ' },
  { text: '玩儿', pinyin: 'wánr' },
  { text: '花', pinyin: 'Huā' },
]

test.each([
  [{}, undefined],
  [{ level: 1 }, { kind: 'easy' }],
  [
    { level: 1, levelPattern: '是…的' },
    { kind: 'pattern', pattern: '是…的' },
  ],
  [{ level: 3 }, undefined],
  [
    { level: 3, levelWord: '玩' },
    { kind: 'word', word: '玩', pinyin: 'wán' },
  ],
  [
    { level: 3, levelWord: '你' },
    { kind: 'word', word: '你', pinyin: 'nǐ' },
  ],
  [
    { level: 3, levelWord: '花' },
    { kind: 'word', word: '花', pinyin: 'huā' },
  ],
  [
    { level: 3, levelWord: '银行' },
    { kind: 'word', word: '银行', pinyin: 'yínháng' },
  ],
  [
    { level: 3, levelWord: '龘' },
    { kind: 'word', word: '龘', pinyin: undefined },
  ],
])('%j: %j', (example, reason) => {
  expect(levelReason({ ...example, tokens }, readingsOf)).toEqual(reason)
})
