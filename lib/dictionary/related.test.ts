import { beforeAll, expect, test } from 'vitest'
import { getDb } from '@/lib/database/connection'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { lookupEntry } from './lookup'
import { getRelatedWords } from './related'

beforeAll(openTestDatabase)

const related = (id: string, limit?: number) =>
  getRelatedWords(lookupEntry(id)!, limit).map((word) => word.id)

test('words with the same characters and meanings come first', () => {
  expect(related('飞机', 2)).toEqual(['飞机场', '机场'])
  expect(related('大学生', 2)).toEqual(['大学', '学生'])
})

test('a single character prefers the words that read it the same way', () => {
  const readIn = (word: string, pinyin: string) =>
    getDb().run('UPDATE dictionary SET breakdown = ? WHERE entry_id = ?', [
      JSON.stringify({ characters: [{ zh: '行', pinyin, meaning: '' }] }),
      word,
    ])
  readIn('银行', 'xíng')
  readIn('银行家', 'háng')
  expect(related('行', 1)).toEqual(['银行'])
  expect(related('行-háng', 1)).toEqual(['银行家'])
})

test('a word that has nothing in common with others is joined by words about as common', () => {
  const word = { ...lookupEntry('T恤')!, definitions: [], frequency: 30_000 }
  expect(getRelatedWords(word).map(({ id }) => id)).toEqual(['李小龙'])
})

test('neither the word itself nor a vulgar one', () => {
  expect(related('狗', 200)).not.toContain('狗屁')
  expect(related('长', 200)).not.toContain('长')
})
