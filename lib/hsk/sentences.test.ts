import { beforeAll, expect, test, vi } from 'vitest'
import { getDb } from '@/lib/database/connection'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { eachOnce, loadHskSentences } from './sentences'

vi.mock('./data-files', () => ({ readRowsFile: () => ({}) }))

beforeAll(openTestDatabase)

test('a level shows the examples that use its words and no harder one', async () => {
  const example = (...words: string[]) => ({ zh: words.join(''), tokens: words.map((text) => ({ text })) })
  const store = (word: string, examples: string) =>
    getDb().run('UPDATE dictionary SET examples = ? WHERE entry_id = ?', [examples, word])
  store('书', JSON.stringify([example('我', '看书'), example('书', '。'), example('图书馆', '的', '书')]))
  store('茶', 'not JSON')

  const sentences = await loadHskSentences(1)
  const texts = sentences.map(({ headword, example }) => `${headword}: ${example.zh}`)
  expect(texts).toEqual(['好: 你好！', '书: 书。'])
  expect(eachOnce([...sentences, { ...sentences[0]!, headword: '你' }])).toEqual(sentences)
})
