import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import {
  getBrowseListKeys,
  getChengyu,
  getCommonWords,
  getListItemsByIds,
  getPolyphones,
  getWordsByFrequencyBand,
  getWordsByHskLevel,
} from './lists'

beforeAll(openTestDatabase)

const ids = (list: { id: string }[]) => list.map(({ id }) => id)

test('levels list every reading, frequency bands only the main ones', () => {
  expect(ids(getWordsByHskLevel(3))).toContain('长-zhǎng')
  expect(ids(getWordsByFrequencyBand(1, 20))).toEqual('了 的 我 你 一 人 个 都 还 好'.split(' '))
})

test('a page lists vulgar words, what is suggested for learning has none', () => {
  const rare = { kind: 'freq', from: 11_000, to: 12_000 } as const
  expect(ids(getBrowseListKeys(rare, 'frequency'))).toContain('狗屁')
  expect(getCommonWords(rare)).not.toContain('狗屁')
})

test('words without a rank come last in both orders by frequency', () => {
  const ranks = (sort: string) =>
    getBrowseListKeys({ kind: 'category', key: 'chengyu' }, sort).map(({ id }) => id)
  expect(ranks('frequency')).toEqual(ranks('frequency-desc').reverse())
  expect(getPolyphones('frequency-desc').at(-1)?.id).toBe('了')
})

test('a sort key that is no order of the list sorts by pinyin', () => {
  const byPinyin = ids(getChengyu('pinyin'))
  expect(byPinyin[0]).toBe('半途而废')
  for (const key of ['readings', 'constructor', '1; DROP TABLE dictionary'])
    expect(ids(getChengyu(key))).toEqual(byPinyin)
  expect(ids(getPolyphones('hsk'))).toEqual(ids(getPolyphones('pinyin')))
})

test('a page of a list', () => {
  const all = ids(getChengyu())
  expect(all).toHaveLength(5)
  expect(ids(getChengyu('frequency', 2.7))).toEqual(all.slice(0, 2))
  expect(ids(getChengyu('frequency', 2, 3))).toEqual(all.slice(3))
})

test('characters with several readings bring them along', () => {
  const readings = (item: { readings: { pinyin: string }[] }) => item.readings.map(({ pinyin }) => pinyin)
  const [first, second] = getPolyphones()
  expect([first, second].map((item) => readings(item!))).toEqual([
    ['de', 'dé', 'děi'],
    ['le', 'liǎo', 'liào'],
  ])
  expect(getPolyphones('readings-desc', 1)).toEqual([first])
  expect(getPolyphones('readings-desc', 1, 100)).toEqual([])
})

test.each(['quotations', 'constructor', '__proto__'])('there is no list "%s"', (key) =>
  expect(getBrowseListKeys({ kind: 'category', key }, 'pinyin')).toEqual([]),
)

test('more words than one statement takes are read by their ids', () => {
  const missing = Array.from({ length: 1200 }, (_, i) => `missing ${i}`)
  expect([...getListItemsByIds(['猫', ...missing, '狗']).keys()]).toEqual(['猫', '狗'])
})
