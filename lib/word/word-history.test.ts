import { beforeAll, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb } from '@/lib/database/connection'
import { on } from '@/lib/events'
import { recordWordView } from './word-history'

beforeAll(openTestDatabase)

test('a word that is looked at again moves to the front, and every look counts', () => {
  vi.useFakeTimers({ now: 1000 })
  const announced = vi.fn()
  on('history-changed', announced)
  for (const id of ['长-zhǎng', '我', '长-zhǎng']) {
    recordWordView(id)
    vi.advanceTimersByTime(90)
  }
  expect(announced).not.toHaveBeenCalled()
  vi.runAllTimers()
  expect(announced).toHaveBeenCalledTimes(3)

  expect(getDb().all('SELECT * FROM word_history ORDER BY viewed_at DESC')).toEqual([
    { entry_id: '长-zhǎng', simplified: '长', viewed_at: 1180 },
    { entry_id: '我', simplified: '我', viewed_at: 1090 },
  ])
  expect(
    getDb().first(
      "SELECT view_count, first_seen_at, last_seen_at FROM word_stats WHERE entry_id = '长-zhǎng'",
    ),
  ).toEqual({ view_count: 2, first_seen_at: 1000, last_seen_at: 1180 })
})
