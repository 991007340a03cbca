import { devError, devLog, devWarn } from '@/lib/dev-log'
import { emit, on, type AppEvent } from '@/lib/events'
import { checkNetwork } from '@/lib/server/network'
import { authFetch } from '@/lib/server/session'
import { getCachedUser } from '@/lib/server/user'
import { reconcileDeckManifests } from '../published-decks'
import { collectChanges } from './collect'
import { mergeAnswer, type Merged } from './merge'
import { readWatermarks, storeWatermarks, type Watermarks } from './watermarks'
import type { SyncResponse } from './wire'

const TIMEOUT_MS = 60_000
const MOST_ROUNDS = 10
const CAPABILITIES = ['polyphone', 'wordTombstones', 'videoDecks', 'srs', 'srsRetire', 'translateV2']

let running: Promise<boolean> | undefined

/** Sends what has changed here and takes over what has changed elsewhere. True when all went well. */
export function syncNow(): Promise<boolean> {
  running ??= runRounds().finally(() => (running = undefined))
  return running
}

async function runRounds(): Promise<boolean> {
  for (let round = 0; round < MOST_ROUNDS; round++) {
    const outcome = await syncRound()
    if (outcome !== 'more') return outcome
  }
  return true
}

let timesCleared = 0
on('data-cleared', () => timesCleared++)

async function syncRound(): Promise<boolean | 'more'> {
  const network = await checkNetwork()
  if (network !== 'online') {
    devLog(`Sync skipped: network ${network}`)
    return false
  }
  try {
    const sentAt = Date.now()
    const marks = readWatermarks(sentAt)
    const owner = { user: getCachedUser()?.id, timesCleared }
    const response = await authFetch('/api/sync', {
      method: 'POST',
      timeoutMs: TIMEOUT_MS,
      body: JSON.stringify({
        lastSyncedAt: marks.cursor,
        clientCapabilities: CAPABILITIES,
        ...collectChanges(marks.since, marks.srsPushed ? marks.since : 0),
      }),
    })
    if (!response.ok) {
      devError(`Sync failed: HTTP ${response.status}`)
      return false
    }
    const answer = (await response.json()) as SyncResponse
    if (owner.user !== getCachedUser()?.id || owner.timesCleared !== timesCleared) {
      devLog('Sync: the answer came too late for its data')
      return false
    }
    return takeAnswer(answer, marks, sentAt)
  } catch (error) {
    devError('Sync error', error)
    return false
  }
}

/** Without a single wait, so that nothing the user does falls between the rows and their watermarks. */
function takeAnswer(answer: SyncResponse, marks: Watermarks, sentAt: number): true | 'more' {
  if (answer === null || typeof answer !== 'object') throw new Error('not an answer')
  const merged = mergeAnswer(answer, sentAt)
  const nextPage = answer.translateHasMore ? answer.translateCursor : undefined
  const srsPushed = !marks.srsPushed && !!answer.serverCapabilities?.includes?.('srs')
  storeWatermarks(sentAt, nextPage || answer.syncedAt, srsPushed)
  announce(merged)
  if (!nextPage)
    reconcileDeckManifests(answer.publishedVersions).catch((error) =>
      devWarn('deck manifest reconcile failed', error),
    )
  devLog(nextPage ? 'Sync round completed, more to pull' : 'Sync completed')
  return nextPage ? 'more' : true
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
