import { nextEditTime } from '@/lib/database/edit-time'
import { devError, devLog, devWarn } from '@/lib/dev-log'
import { emit, on, type AppEvent } from '@/lib/events'
import { isRecord } from '@/lib/is-record'
import { checkNetwork } from '@/lib/server/network'
import { authFetch } from '@/lib/server/session'
import { currentSession } from '@/lib/server/tokens'
import { getCachedUser } from '@/lib/server/user'
import { withTimeout } from '@/lib/with-timeout'
import { reconcileDeckManifests } from '../published-decks'
import { collectChanges } from './collect'
import { healSchedule, mergeAnswer, type Merged } from './merge'
import { forgetUnsent, readUnsent, readWatermarks, storeWatermarks, type Watermarks } from './watermarks'
import type { SyncResponse, SyncRows } from './wire'

const TIMEOUT_MS = 60_000
const MOST_ROUNDS = 10
const CAPABILITIES = ['polyphone', 'wordTombstones', 'videoDecks', 'srs', 'srsRetire', 'translateV2']

interface Run {
  owner: string
  stop: AbortController
  outcome: Promise<boolean>
}
let running: Run | undefined
/** The session whose data are not to be touched just now. */
let heldSession: number | undefined
/** Whether there is no sync now because of work on the account. */
export const isSyncHeld = () => heldSession === currentSession()

/** Sends what has changed here and takes over what has changed elsewhere. True when all went well. */
export function syncNow(): Promise<boolean> {
  if (isSyncHeld()) return Promise.resolve(false)
  const owner = currentOwner()
  if (running?.owner === owner) return running.outcome
  const stop = new AbortController()
  const run: Run = {
    owner,
    stop,
    outcome: runRounds(owner, stop.signal).finally(() => {
      if (running === run) running = undefined
    }),
  }
  running = run
  return run.outcome
}

/**
 * For work that changes the account of a session, which has no other sync meanwhile. One that is out is waited for, and
 * rejects with a `TimeoutError` when it takes too long; without any patience it is ended.
 */
export async function withoutSync(
  session: number,
  patienceMs: number,
  work: () => Promise<void>,
): Promise<void> {
  heldSession = session
  try {
    if (isSyncHeld() && running?.owner === currentOwner()) {
      if (patienceMs > 0) await withTimeout(running.outcome, patienceMs, 'the running sync')
      else running.stop.abort()
    }
    await work()
  } finally {
    if (heldSession === session) heldSession = undefined
  }
}

let timesCleared = 0
on('data-cleared', () => timesCleared++)

/** An answer is for whoever was signed in when it was asked for, and for the data of that time. */
const currentOwner = () => `${currentSession()} ${getCachedUser()?.id} ${timesCleared}`

async function runRounds(owner: string, signal: AbortSignal): Promise<boolean> {
  for (let round = 0; round < MOST_ROUNDS; round++) {
    const outcome = await syncRound(owner, signal)
    if (outcome !== 'more') return outcome
    if (isSyncHeld()) return false
  }
  return true
}

async function syncRound(owner: string, signal: AbortSignal): Promise<boolean | 'more'> {
  const network = await checkNetwork()
  if (network !== 'online') {
    devLog(`Sync skipped: network ${network}`)
    return false
  }
  try {
    if (owner !== currentOwner()) return false
    const send = (cursor: string | null, changes: Partial<SyncRows>) => ask(owner, signal, cursor, changes)
    const unsent = readUnsent()
    if (unsent) {
      const answer = await send(readWatermarks().cursor, JSON.parse(unsent.value) as Partial<SyncRows>)
      if (answer) forgetUnsent(unsent)
      return answer ? 'more' : false
    }
    healSchedule()
    const marks = readWatermarks()
    const sentAt = nextEditTime()
    const changes = collectChanges(marks.since, marks.srsPushed ? marks.since : 0)
    const answer = await send(marks.cursor, changes)
    return answer ? takeAnswer(answer, marks, sentAt) : false
  } catch (error) {
    devError('Sync error', error)
    return false
  }
}

/** The answer, unless there is none that is good and still wanted. */
async function ask(
  owner: string,
  signal: AbortSignal,
  cursor: string | null,
  changes: Partial<SyncRows>,
): Promise<SyncResponse | undefined> {
  const response = await authFetch('/api/sync', {
    method: 'POST',
    timeoutMs: TIMEOUT_MS,
    signal,
    body: JSON.stringify({ lastSyncedAt: cursor, clientCapabilities: CAPABILITIES, ...changes }),
  })
  if (!response.ok) {
    devError(`Sync failed: HTTP ${response.status}`)
    return undefined
  }
  const answer = await response.json()
  if (!isRecord(answer) || !cursorIn(answer)) throw new Error('not an answer')
  if (owner === currentOwner()) return answer
  devLog('Sync: the answer came too late for its data')
  return undefined
}

const textIn = (value: unknown): string => (typeof value === 'string' ? value : '')
/** Where the next round goes on while there are more translations. */
const nextPage = (answer: SyncResponse) => answer.translateHasMore === true && textIn(answer.translateCursor)
/** What only the server can tell: an answer without it has changed nothing there. */
const cursorIn = (answer: SyncResponse) => nextPage(answer) || textIn(answer.syncedAt)

/** Without a single wait, so that nothing the user does falls between the rows and their watermarks. */
function takeAnswer(answer: SyncResponse, marks: Watermarks, sentAt: number): true | 'more' {
  const { cursor, othersUntil } = marks
  const merged = mergeAnswer(answer, { until: sentAt, othersUntil, isFirst: cursor === null })
  const hasMore = !!nextPage(answer)
  const srsPushed = !marks.srsPushed && !!answer.serverCapabilities?.includes?.('srs')
  storeWatermarks(sentAt, cursorIn(answer), srsPushed)
  announce(merged)
  if (!hasMore)
    reconcileDeckManifests(answer.publishedVersions).catch((error) =>
      devWarn('deck manifest reconcile failed', error),
    )
  devLog(hasMore ? 'Sync round completed, more to pull' : 'Sync completed')
  return hasMore ? 'more' : true
}

function announce({ decks, history, translations }: Merged): void {
  const events: [AppEvent, boolean][] = [
    ['decks-changed', decks],
    ['history-changed', history],
    ['translate-history-changed', translations],
  ]
  for (const [event, happened] of events) {
    try {
      if (happened) emit(event)
    } catch (error) {
      devWarn(`${event} emit failed`, error)
    }
  }
}
