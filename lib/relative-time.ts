import { localDay } from './local-day'

const MINUTE = 60_000

/** The midnights between two times, by the user's calendar. */
export const calendarDaysAgo = (then: number, now = Date.now()): number =>
  localDay(new Date(now)) - localDay(new Date(then))

/** "5m ago", or "5 minutes ago" where there is room. */
export function formatRelativeTime(ms: number, long = false): string {
  const now = Date.now()
  const minutes = Math.floor((now - ms) / MINUTE)
  const hours = Math.floor(minutes / 60)
  const days = Math.max(1, calendarDaysAgo(ms, now))
  const ago = (count: number, short: string, unit: string) =>
    long ? `${count} ${unit}${count === 1 ? '' : 's'} ago` : `${count}${short} ago`

  if (minutes < 1) return 'Just now'
  if (minutes < 60) return ago(minutes, 'm', 'minute')
  if (hours < 24) return ago(hours, 'h', 'hour')
  if (days === 1) return 'Yesterday'
  if (days < 30) return ago(days, 'd', 'day')
  return ago(Math.floor(days / 30), 'mo', 'month')
}
