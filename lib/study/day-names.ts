import { DAY_MS } from '@/lib/local-day'
import { studyDayStart } from '@/lib/srs-scheduler'

// Names for a study day, by its start. The clocks may have changed since then.

const daysBefore = (dayStartMs: number, today: number): number => Math.round((today - dayStartMs) / DAY_MS)

export function dayLabel(dayStartMs: number, today = studyDayStart()): string {
  const days = daysBefore(dayStartMs, today)
  if (days <= 0) return 'Today'
  return days === 1 ? 'Yesterday' : `${days} days ago`
}

/** Such as "5 Mar". */
export function dayDate(ms: number): string {
  const date = new Date(ms)
  return `${date.getDate()} ${date.toLocaleDateString('en-US', { month: 'short' })}`
}

export const dayName = (dayStartMs: number, today = studyDayStart()): string =>
  daysBefore(dayStartMs, today) <= 1 ? dayLabel(dayStartMs, today) : dayDate(dayStartMs)
