import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { deleteSetting, getDb, getSetting, setSetting } from './connection'

beforeAll(openTestDatabase)

test('a setting keeps its last value and when that was set', () => {
  expect(getSetting('font_scale')).toBeNull()
  setSetting('font_scale', '1')
  const later = Date.now() + 1000
  vi.useFakeTimers({ now: later })
  setSetting('font_scale', '1.2')
  vi.useRealTimers()
  expect(getDb().all('SELECT * FROM settings')).toEqual([
    { key: 'font_scale', value: '1.2', updated_at: later },
  ])
  deleteSetting('font_scale')
  deleteSetting('font_scale')
  expect(getSetting('font_scale')).toBeNull()
})
