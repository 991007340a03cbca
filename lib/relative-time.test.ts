import { expect, test, vi } from 'vitest'
import { formatRelativeTime } from './relative-time'

test.each([
  ['2026-03-30T12:00:30', 'Just now', 'Just now'],
  ['2026-03-30T11:59:30', 'Just now', 'Just now'],
  ['2026-03-30T11:59', '1m ago', '1 minute ago'],
  ['2026-03-30T11:01', '59m ago', '59 minutes ago'],
  ['2026-03-29T13:00', '23h ago', '23 hours ago'],
  ['2026-03-29T11:00', 'Yesterday', 'Yesterday'],
  ['2026-03-28T23:59', '2d ago', '2 days ago'],
  ['2026-02-13T12:00', '1mo ago', '1 month ago'],
])('%s on 30 March at noon', (time, short, long) => {
  vi.useFakeTimers({ now: new Date('2026-03-30T12:00') })
  const then = new Date(time).getTime()
  expect([formatRelativeTime(then), formatRelativeTime(then, true)]).toEqual([short, long])
})
