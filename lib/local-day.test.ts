import { afterEach, expect, test, vi } from 'vitest'
import { localDay, msUntilNextLocalDay } from './local-day'

afterEach(() => vi.unstubAllEnvs())

test.each(['Asia/Shanghai', 'America/Los_Angeles', 'Europe/Berlin'])(
  'a day ends at midnight in %s',
  (zone) => {
    vi.stubEnv('TZ', zone)
    expect(localDay(new Date(1970, 0, 1))).toBe(0)
    // also when the clocks were changed
    const minuteBefore = localDay(new Date(2026, 2, 29, 23, 59))
    expect(localDay(new Date(2026, 2, 29))).toBe(minuteBefore)
    expect(localDay(new Date(2026, 2, 30))).toBe(minuteBefore + 1)
  },
)

test('a day can be shorter when the clocks change', () => {
  vi.stubEnv('TZ', 'Europe/Berlin')
  expect(msUntilNextLocalDay(new Date(2026, 2, 28))).toBe(24 * 3_600_000)
  expect(msUntilNextLocalDay(new Date(2026, 2, 29))).toBe(23 * 3_600_000)
})
