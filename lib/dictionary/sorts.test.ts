import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getPolyphones, getWordsByFrequencyBand, getWordsByHskLevel } from './lists'
import { getKangxiRadicals, KANGXI_SORTS } from './radicals'
import type { POLYPHONE_SORTS, WORD_SORTS } from './sorts'

beforeAll(openTestDatabase)

const written = (words: { simplified: string }[]) => words.map(({ simplified }) => simplified).join(' ')

test.each<[keyof typeof WORD_SORTS, string]>([
  ['pinyin', '长 得 机场 咖啡 快 绿色 条 万 位 洗'],
  ['pinyin-desc', '洗 位 万 条 绿色 快 咖啡 机场 得 长'],
  ['frequency', '得 快 长 万 位 条 咖啡 机场 洗 绿色'],
  ['frequency-desc', '绿色 洗 机场 咖啡 条 位 万 长 快 得'],
  ['chars', '长 得 快 条 万 位 洗 机场 咖啡 绿色'],
  ['chars-desc', '机场 咖啡 绿色 长 得 快 条 万 位 洗'],
  ['strokes', '位 洗 得 快 长 万 条 咖啡 机场 绿色'],
])('words by %s', (sort, words) => expect(written(getWordsByHskLevel(2, sort))).toBe(words))

test('words by level, the common ones of each first', () => {
  expect(written(getWordsByFrequencyBand(44, 55))).toBe('小 她 得 三 后 中')
  expect(written(getWordsByFrequencyBand(44, 55, 'hsk'))).toBe('小 她 三 后 得 中')
})

test.each<[keyof typeof POLYPHONE_SORTS, string]>([
  ['readings-desc', '得 了 长'],
  ['readings', '长 重 东西'],
  ['frequency', '了 都 还'],
  ['pinyin-desc', '琢磨 中 只'],
])('polyphones by %s', (sort, words) => expect(written(getPolyphones(sort, 3))).toBe(words))

test.each<[keyof typeof KANGXI_SORTS, string]>([
  ['kangxi', '人 女 宀 水 火'],
  ['strokes', '人 女 宀 水 火'],
  ['usage', '人 女 水 火 宀'],
  ['pinyin', '火 宀 女 人 水'],
])('radicals by %s', (sort, radicals) =>
  expect(written([...getKangxiRadicals()].sort(KANGXI_SORTS[sort].compare))).toBe(radicals),
)
