import { getDb } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import { deleteMeta, getMeta, setMeta } from '@/lib/database/meta'
import { transaction } from '@/lib/database/transaction'
import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { getCachedUser } from '@/lib/server/user'
import { collectChanges } from './collect'

// How far this device and the account have told each other everything, and whose edits are whose: what is done while
// somebody is signed in is theirs, and what is done while nobody is belongs to whoever signs in next.

/** The server's, given back as it came. */
const SERVER_CURSOR = 'last_synced_at'
/** The time of the last edit that the account knows of. */
const LOCAL = 'last_local_sync_at'
const SRS_PUSHED = 'srs_full_pushed'
/** Whoever is signed in. Stays until what they leave behind is put aside. */
const ACCOUNT = 'last_synced_account'
/** When the last account left. */
const OTHERS = 'sync_others_until'
/** What an account couldn't send any more before it left, by its id and the time. */
const UNSENT = 'sync_unsent:'

export interface Watermarks {
  cursor: string | null
  since: number
  srsPushed: boolean
  /** What was edited up to then says nothing about this account. */
  othersUntil: number
}

const timeOf = (key: string): number => parseInt(getMeta(key) ?? '', 10) || 0

export function readWatermarks(): Watermarks {
  followAccount()
  return {
    cursor: getMeta(SERVER_CURSOR) || null,
    since: timeOf(LOCAL),
    srsPushed: getMeta(SRS_PUSHED) !== null,
    othersUntil: timeOf(OTHERS),
  }
}

export function storeWatermarks(sentAt: number, cursor: string, srsPushed: boolean): void {
  setMeta(SERVER_CURSOR, cursor)
  setMeta(LOCAL, String(sentAt))
  if (srsPushed) setMeta(SRS_PUSHED, '1')
}

export interface Unsent {
  key: string
  /** The changes as they go to the server, in JSON. */
  value: string
}

/** What the account of this user left behind when it was last here, the oldest first. */
export function readUnsent(): Unsent | null {
  followAccount()
  return getDb().first<Unsent>('SELECT key, value FROM meta WHERE key GLOB ? ORDER BY key LIMIT 1', [
    `${UNSENT}${getMeta(ACCOUNT)}:*`,
  ])
}

export const forgetUnsent = ({ key }: Unsent): void => deleteMeta(key)

function followAccount(): void {
  const user = getCachedUser()
  const now = user && String(user.id)
  const last = getMeta(ACCOUNT)
  if (now === last) return
  transaction(getDb(), () => {
    if (last !== null) leave(last)
    if (now !== null) setMeta(ACCOUNT, now)
  })
}

/** Puts aside what the account hasn't heard of: the next user may change the same rows. */
function leave(account: string): void {
  const { since, srsPushed } = { since: timeOf(LOCAL), srsPushed: getMeta(SRS_PUSHED) !== null }
  const changes = collectChanges(since, srsPushed ? since : 0)
  const left = String(nextEditTime())
  if (Object.keys(changes).length > 0) setMeta(`${UNSENT}${account}:${left}`, JSON.stringify(changes))
  deleteMeta(ACCOUNT)
  deleteMeta(SERVER_CURSOR)
  setMeta(LOCAL, left)
  setMeta(OTHERS, left)
  setMeta(SRS_PUSHED, '1')
}

function accountChanged(): void {
  try {
    followAccount()
  } catch (error) {
    devWarn('putting aside what the account left failed, trying again later', error)
  }
}
on('auth-changed', accountChanged)
on('data-cleared', accountChanged)
