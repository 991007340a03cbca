import { deleteMeta, getMeta, setMeta } from '@/lib/database/meta'
import { on } from '@/lib/events'
import { getCachedUser } from '@/lib/server/user'

// How far this device and the account have told each other everything

/** The server's, given back as it came. */
const SERVER_CURSOR = 'last_synced_at'
/** This device's: when the last good round began. */
const LOCAL = 'last_local_sync_at'
const SRS_PUSHED = 'srs_full_pushed'
/** Whose account all this is about. */
const ACCOUNT = 'last_synced_account'

export interface Watermarks {
  cursor: string | null
  since: number
  srsPushed: boolean
}

export function readWatermarks(now: number): Watermarks {
  adoptAccount()
  const since = parseInt(getMeta(LOCAL) ?? '', 10) || 0
  return {
    cursor: getMeta(SERVER_CURSOR) || null,
    // one that lies ahead comes from a clock that has been set back since
    since: since > now ? 0 : since,
    srsPushed: getMeta(SRS_PUSHED) !== null,
  }
}

export function storeWatermarks(sentAt: number, cursor: string | undefined, srsPushed: boolean): void {
  if (cursor) setMeta(SERVER_CURSOR, cursor)
  setMeta(LOCAL, String(sentAt))
  if (srsPushed) setMeta(SRS_PUSHED, '1')
  const user = getCachedUser()
  if (user) setMeta(ACCOUNT, String(user.id))
}

/**
 * Another account gets to know only what is done from now on. What the first one left stays on the device, and the
 * new one receives all of its own.
 */
function adoptAccount(): void {
  const user = getCachedUser()
  const last = getMeta(ACCOUNT)
  if (!user || last === null || last === String(user.id)) return
  deleteMeta(SERVER_CURSOR)
  setMeta(LOCAL, String(Date.now()))
  setMeta(SRS_PUSHED, '1')
  setMeta(ACCOUNT, String(user.id))
}

on('auth-changed', adoptAccount)
