import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { keepHanTogether } from '@/lib/dictionary/line-breaks'
import { cornerBreakAt } from './corner-break'
import { tapTarget } from './tap-target'
import { textUnits } from './units'

beforeAll(async () => void (await openTestDatabase()))

test.each([
  ['今天天气好！ OK？', ['今天', '天气', '好', '！ OK？']],
  ['研究生命起源', ['研究生', '命', '起源']],
  ['㐀好', ['㐀', '好']],
  ['', []],
])('%s is cut into %j', (text, pieces) => expect(textUnits(text).map((unit) => unit.text)).toEqual(pieces))

test('units know their place and whether they can be tapped', () => {
  const units = textUnits('', [{ text: '𠮷a' }, { text: '㐀' }, { text: 'san', lang: 'ja', reading: 'san' }])
  expect(units.map(({ start, tappable }) => [start, tappable])).toEqual([
    [0, false],
    [3, true],
    [4, true],
  ])
})

test('a tap finds the reading of the text, else the main one, and keeps other languages apart', () => {
  expect(tapTarget({ text: '长', pinyin: 'Zhǎng' })).toMatchObject({ entry: { id: '长-zhǎng' } })
  expect(tapTarget({ text: '长', pinyin: 'zhàng' })).toMatchObject({ kind: 'word', entry: { id: '长' } })
  expect(tapTarget({ text: '飛機', pinyin: 'fēijī' })).toMatchObject({ entry: { id: '飞机' } })
  expect(tapTarget({ text: '龘' })).toEqual({ kind: 'unknown', text: '龘' })
  const foreign = { text: '先生', lang: 'ja', reading: 'sensei' }
  expect(tapTarget(foreign)).toEqual({ kind: 'foreign', ...foreign, entry: null })
  expect(tapTarget({ text: '朋友', lang: 'yue' })).toMatchObject({ reading: '', entry: { id: '朋友' } })
})

test.each([
  ['Hello world', 8, 6],
  ['你好世界', 2, 2],
  ['你好 世界', 2, 3],
  ['好𠮷好', 2, 1],
  ['我用iPhone 15', 5, 2],
  ['你好', 0, null],
  ['你好', 2, null],
  ['你好', NaN, null],
])('%s with room for %d breaks at %s', (text, at, place) => expect(cornerBreakAt(text, at)).toBe(place))

test('only Chinese characters that stand together are glued', () => {
  expect(keepHanTogether('我们a好的')).toBe('我\u2060们a好\u2060的')
})
