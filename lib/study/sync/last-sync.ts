import { getMeta } from '@/lib/database/meta'
import { devWarn } from '@/lib/dev-log'
import { calendarDaysAgo } from '@/lib/relative-time'

const MINUTE = 60_000

/** "5m ago"; undefined when this device has never synced. */
export function timeSinceSync(): string | undefined {
  try {
    const then = Date.parse(getMeta('last_synced_at') ?? '')
    if (Number.isNaN(then)) return undefined
    const minutes = Math.floor((Date.now() - then) / MINUTE)
    if (minutes < 1) return 'just now'
    if (minutes < 60) return `${minutes}m ago`
    const hours = Math.floor(minutes / 60)
    return hours < 24 ? `${hours}h ago` : `${Math.max(1, calendarDaysAgo(then))}d ago`
  } catch (error) {
    devWarn('last sync unknown', error)
    return undefined
  }
}
