import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import type { Database } from '@/lib/database/connection'
import { setMeta } from '@/lib/database/meta'
import {
  getCanonicalsForVariant,
  lookupAllReadingsLight,
  lookupEntriesLightCached,
  lookupEntry,
  lookupEntryLightCached,
  lookupRadicalInfo,
  lookupReadingByPinyinLight,
  lookupTraditionalLightCached,
  lookupWord,
  resolveSimplified,
  wordExists,
} from './lookup'
import { ensurePolyphoneGlyphs, getPolyphoneReadings } from './polyphones'

let db: Database
beforeAll(async () => {
  db = await openTestDatabase()
})
afterEach(() => vi.restoreAllMocks())

test('an id names any reading, the characters only the main one', () => {
  expect(lookupEntry('长-zhǎng')?.pinyin).toBe('zhǎng')
  expect(lookupWord('长')?.pinyin).toBe('cháng')
  expect(wordExists('长-zhǎng')).toBe(false)
  expect(lookupAllReadingsLight('得').map((entry) => entry.pinyin)).toEqual(['de', 'dé', 'děi'])
  expect(lookupTraditionalLightCached('後')?.id).toBe('后')
  expect([resolveSimplified('长-zhǎng'), resolveSimplified('龘-dá')]).toEqual(['长', '龘-dá'])
})

test('a reading is found by its pinyin, also when a sentence begins with it', () => {
  const idOf = (pinyin: string) => lookupReadingByPinyinLight('长', pinyin)?.id
  expect(['zhǎng', 'Zhǎng', 'zhàng', ''].map(idOf)).toEqual(['长-zhǎng', '长-zhǎng', undefined, undefined])
})

test('several entries are read at once, each in its place, and then known', () => {
  const read = vi.spyOn(db, 'all')
  const ids = ['猫', '龘', '猫', '狗']
  const places = lookupEntriesLightCached(ids).map((entry) => entry?.id)
  expect(places).toEqual(['猫', undefined, '猫', '狗'])
  expect(lookupEntriesLightCached(ids).map((entry) => entry?.id)).toEqual(places)
  expect(lookupEntryLightCached('龘')).toBeNull()
  expect(read).toHaveBeenCalledTimes(1)
})

test('the cache forgets the entry that it has had the longest', () => {
  lookupEntryLightCached('茶')
  lookupEntryLightCached('书')
  lookupEntriesLightCached(Array.from({ length: 1998 }, (_, i) => `none ${i}`))
  lookupEntryLightCached('茶')
  lookupEntryLightCached('one more')
  const read = vi.spyOn(db, 'all')
  lookupEntryLightCached('书')
  expect(read).not.toHaveBeenCalled()
  lookupEntryLightCached('茶')
  expect(read).toHaveBeenCalledOnce()
})

test('a radical is found by its character and by the forms that it takes', () => {
  expect(lookupRadicalInfo('水')?.kangxi?.number).toBe(85)
  expect(lookupRadicalInfo('好')).toBeNull()
  expect(getCanonicalsForVariant('氵').map((word) => word.id)).toEqual(['水'])
})

test('characters with several readings are gathered anew for another dictionary', () => {
  const readings = () => db.first('SELECT readings FROM polyphone_glyphs WHERE simplified = ?', ['都'])
  ensurePolyphoneGlyphs(db)
  expect(readings()).toEqual({ readings: 2 })
  db.run("DELETE FROM dictionary WHERE entry_id = '都-dū'")
  setMeta('dict_version', 'another', db)
  ensurePolyphoneGlyphs(db)
  expect(readings()).toBeNull()
  expect(getPolyphoneReadings(['行', '茶']).get('行')).toEqual([
    { pinyin: 'xíng', firstDef: 'to walk; to go' },
    { pinyin: 'háng', firstDef: 'row; line' },
  ])
})
