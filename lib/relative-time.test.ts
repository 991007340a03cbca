import { expect, test, vi } from 'vitest'
import { formatRelativeTime, timeAgo } from './relative-time'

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

test.each([
  ['2026-03-30T12:01', 'just now'],
  ['2026-03-30T11:59', '1m ago'],
  ['2026-03-30T11:00', '1h ago'],
  ['2026-03-29T12:00', '1d ago'],
  ['2026-03-01T23:00', '29d ago'],
  ['2026-02-28T12:00', 'Feb 28, 2026'],
  ['not a time', ''],
])('%s is %s on 30 March at noon, within a sentence', (time, text) => {
  expect(timeAgo(Date.parse(time), Date.parse('2026-03-30T12:00'))).toBe(text)
})
