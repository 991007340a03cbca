import { beforeAll, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { on } from '@/lib/events'
import { getDb } from './connection'
import { getMeta, setMeta } from './meta'
import { readSetting, writeSetting } from './settings'
import { wipeUserData } from './wipe'

beforeAll(openTestDatabase)

test('what the user has done goes as one or stays as one, and settings go only with the account', () => {
  let cleared = 0
  on('data-cleared', () => cleared++)
  const views = () => getDb().first<{ n: number }>('SELECT COUNT(*) AS n FROM word_history')!.n
  getDb().run('INSERT INTO word_history VALUES (?, ?, ?)', ['猫', '猫', 1])
  getDb().run('INSERT INTO review_days VALUES (?, ?, ?, ?)', ['2026-12-23', '[]', 1, 0])
  writeSetting('font_scale', '1.3')
  setMeta('last_synced_at', '2026-12-23')
  setMeta('device_id', 'this')

  // a table near the end refuses
  getDb().exec("CREATE TRIGGER stuck BEFORE DELETE ON review_days BEGIN SELECT RAISE(ABORT, 'stuck'); END")
  expect(wipeUserData({ withSettings: true })).toBe(false)
  expect([views(), cleared, readSetting('font_scale')]).toEqual([1, 0, '1.3'])

  getDb().exec('DROP TRIGGER stuck')
  expect(wipeUserData({ withSettings: false })).toBe(true)
  expect([views(), cleared, readSetting('font_scale')]).toEqual([0, 1, '1.3'])
  expect([getMeta('last_synced_at'), getMeta('device_id')]).toEqual([null, 'this'])

  expect(wipeUserData({ withSettings: true })).toBe(true)
  expect(readSetting('font_scale')).toBe('')
})
