import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { tokenizeChinese } from './segment'

beforeAll(async () => void (await openTestDatabase()))

test.each([
  // The longest word wins, even where it leaves a character over
  ['研究生命起源', ['研究生', '命?', '起源']],
  ['我喝咖啡， OK？', ['我', '喝', '咖啡', '， OK？?']],
  ['我穿T恤', ['我', '穿?', 'T?', '恤?']],
  ['去卡拉OK', ['去?', '卡拉OK']],
  ['飛機場', ['飛機場']],
  [' \n', []],
])('%s is cut into %j', (text, pieces) => {
  const segments = tokenizeChinese(text)
  expect(segments.map(({ text, entry }) => text + (entry ? '' : '?'))).toEqual(pieces)
})

test('a traditional word has the entry of its simplified form, in its main reading', () => {
  expect(tokenizeChinese('銀行')[0]!.entry).toMatchObject({ id: '银行', breakdown: {} })
  expect(tokenizeChinese('還')[0]!.entry!.id).toBe('还')
})
