import { deleteMeta, getMeta } from '@/lib/database/meta'
import { devLog, devWarn } from '@/lib/dev-log'
import { createTurns } from '@/lib/in-turn'
import { secureStore } from '@/platform/secure-store'
import { getDeviceId } from './device-id'
import { apiUrl, hasServer } from './origins'
import { ownContent, send, type Answer } from './request'

// Signing out works without a connection. The server may hear of it later: until it has, the refresh token waits here.

const QUEUE = 'kavlo_pending_revocations'
/** Earlier versions kept the queue in the database. */
const LEGACY_QUEUE = 'pending_session_revocations'
const MAX_QUEUE = 10
const TIMEOUT_MS = 10_000

const inTurn = createTurns()

export const queueRevocation = (refreshToken: string): Promise<void> =>
  change((queue) => (queue.includes(refreshToken) ? queue : [...queue, refreshToken]))

/** Tells the server that a session is over, now or whenever it can be reached. */
export async function revokeSession(refreshToken: string, accessToken: string | null): Promise<void> {
  await queueRevocation(refreshToken)
  const answer = await sendLogout(refreshToken, accessToken)
  // a 401 may be about the access token, which the next try does without
  if (answer?.status !== 401 && (await isFinal(answer)))
    await change((queue) => queue.filter((token) => token !== refreshToken))
}

/** Tries again what the server hasn't heard of yet. */
export async function retryPendingRevocations(): Promise<void> {
  if (!hasServer()) return
  const revoked = new Set<string>()
  for (const token of await inTurn(readQueue)) {
    if (await isFinal(await sendLogout(token, null))) revoked.add(token)
  }
  if (revoked.size === 0) return
  await change((queue) => queue.filter((token) => !revoked.has(token)))
  devLog(`Revoked ${revoked.size} queued session(s)`)
}

async function sendLogout(refreshToken: string, accessToken: string | null): Promise<Answer | undefined> {
  const headers: Record<string, string> = { 'Content-Type': 'application/json', 'X-Device-Id': getDeviceId() }
  if (accessToken) headers.Authorization = `Bearer ${accessToken}`
  try {
    const body = JSON.stringify({ refreshToken })
    return await send(`${apiUrl()}/api/auth/logout`, { method: 'POST', headers, body }, TIMEOUT_MS)
  } catch (error) {
    devWarn('Telling the server of a sign-out failed, trying later', error)
    return undefined
  }
}

/** A server that is busy or in trouble is asked again, as is one that others answered for. All else settles the matter. */
async function isFinal(answer: Answer | undefined): Promise<boolean> {
  if (!answer || !(await ownContent(answer))) return false
  const { ok, status } = answer
  return ok || (status >= 400 && status < 500 && status !== 408 && status !== 429)
}

const change = (next: (queue: string[]) => string[]): Promise<void> =>
  inTurn(async () => {
    const queue = await readQueue()
    await writeQueue(next(queue).slice(-MAX_QUEUE))
  })

async function readQueue(): Promise<string[]> {
  try {
    const queue = parse(await secureStore.get(QUEUE))
    const legacy = getMeta(LEGACY_QUEUE)
    if (legacy === null) return queue
    const both = [...new Set([...parse(legacy), ...queue])].slice(-MAX_QUEUE)
    if (await writeQueue(both)) deleteMeta(LEGACY_QUEUE)
    return both
  } catch (error) {
    devWarn('readPendingRevocations failed', error)
    return []
  }
}

async function writeQueue(queue: string[]): Promise<boolean> {
  try {
    if (queue.length === 0) await secureStore.remove(QUEUE)
    else await secureStore.set(QUEUE, JSON.stringify(queue))
    return true
  } catch (error) {
    devWarn('writePendingRevocations failed', error)
    return false
  }
}

function parse(queue: string | null): string[] {
  try {
    const tokens: unknown = JSON.parse(queue ?? '[]')
    return Array.isArray(tokens) ? tokens.filter((token) => typeof token === 'string') : []
  } catch (error) {
    devWarn('revocation queue is not JSON, dropping it', error)
    return []
  }
}
