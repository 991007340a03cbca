import { devWarn } from '@/lib/dev-log'
import { getMeta } from '@/lib/database/meta'
import { syncNow } from './sync/sync'

const DELAY_MS = 6_000

let timer: ReturnType<typeof setTimeout> | undefined

/** Called after every change that other devices are to learn of: one sync follows the last of many. */
export function scheduleSync(delayMs = DELAY_MS): void {
  if (!isSignedIn()) return
  clearTimeout(timer)
  timer = setTimeout(() => {
    if (isSignedIn()) void syncNow()
  }, delayMs)
}

function isSignedIn(): boolean {
  try {
    return getMeta('cached_user') !== null
  } catch (error) {
    devWarn('scheduleSync gate failed', error)
    return false
  }
}
