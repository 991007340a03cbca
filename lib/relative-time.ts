import { localDay } from './local-day'

const MINUTE = 60_000

/** The midnights between two times, by the user's calendar. */
export const calendarDaysAgo = (then: number, now = Date.now()): number =>
  localDay(new Date(now)) - localDay(new Date(then))

/** "5m ago", or "5 minutes ago" where there is room. */
export function formatRelativeTime(ms: number, long = false): string {
  if (!Number.isFinite(ms)) return ''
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

/** Like the short form, but with the date of what is long ago, and in the middle of a sentence. */
export function timeAgo(ms: number, now = Date.now()): string {
  if (!Number.isFinite(ms)) return ''
  const minutes = Math.floor((now - ms) / MINUTE)
  if (minutes < 1) return 'just now'
  if (minutes < 60) return `${minutes}m ago`
  if (minutes < 24 * 60) return `${Math.floor(minutes / 60)}h ago`
  const days = Math.max(1, calendarDaysAgo(ms, now))
  return days < 30 ? `${days}d ago` : formatDate(ms)
}

/** Such as "Mar 5, 2025", the way it's written where the user lives. */
export const formatDate = (ms: number): string =>
  new Date(ms).toLocaleDateString(undefined, { year: 'numeric', month: 'short', day: 'numeric' })
