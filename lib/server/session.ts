import { showAlert } from '@/lib/alerts'
import { devLog, devWarn } from '@/lib/dev-log'
import { getDeviceId } from './device-id'
import { apiUrl } from './origins'
import { send, type Answer } from './request'
import { areTokens, currentSession, endSession, readTokens, saveTokens } from './tokens'
import { getCachedUser } from './user'

export { getDeviceId } from './device-id'
export { getStoredRefreshToken } from './tokens'
export type { Answer } from './request'

/** "transient" leaves everybody signed in: the server couldn't be asked, or had trouble of its own. */
export type RefreshOutcome = 'refreshed' | 'rejected' | 'transient'

/** In place of a request whose user has left before it could be sent. */
export class SessionOver extends Error {
  constructor() {
    super('You were signed out before this could be done.')
  }
}

export type AuthRequest = {
  /** In whose name, for what was wanted some time ago. Otherwise in that of whoever is signed in now. */
  session?: number
  method?: string
  headers?: Record<string, string>
  /** A function is asked again when the request is repeated, by when the refresh token is another one. */
  body?: string | (() => string | Promise<string>)
  timeoutMs?: number
  signal?: AbortSignal
}

const TIMEOUT_MS = 10_000

/** Who asks: this device, and the user when there is one. */
export async function getAuthHeaders(): Promise<Record<string, string>> {
  const { accessToken } = await readTokens()
  const device = { 'X-Device-Id': getDeviceId() }
  return accessToken ? { ...device, Authorization: `Bearer ${accessToken}` } : device
}

/**
 * Asks the server in the name of one user, and not at all once that one has left. An outdated token is replaced and the
 * request repeated; the answer to that one is given back whatever it says, a 401 included.
 */
export async function authFetch(path: string, request: AuthRequest = {}): Promise<Answer> {
  const { session = currentSession(), method = 'GET', body, timeoutMs = TIMEOUT_MS, signal } = request
  const url = `${apiUrl()}${path}`
  const prepare = async (): Promise<RequestInit & { headers: Record<string, string> }> => ({
    method,
    headers: { ...(await getAuthHeaders()), 'Content-Type': 'application/json', ...request.headers },
    body: typeof body === 'function' ? await body() : body,
    signal,
  })

  const first = await prepare()
  if (session !== currentSession()) throw new SessionOver()
  const answer = await send(url, first, timeoutMs)
  if (answer.status !== 401) return answer

  // another request may have replaced the token meanwhile
  if ((await getAuthHeaders()).Authorization === first.headers.Authorization) {
    const outcome = await tryRefreshTokens()
    if (outcome === 'transient') throw new Error("Couldn't reach the server. Please try again.")
    if (outcome === 'rejected') return answer
  }
  const again = await prepare()
  return session === currentSession() ? send(url, again, timeoutMs) : answer
}

let refresh: { session: number; outcome: Promise<RefreshOutcome> } | undefined

/**
 * Replaces the tokens. Everybody who asks meanwhile shares one request and its outcome. When the server rejects them the
 * session is over, which the user is told unless `expires` is false.
 */
export function tryRefreshTokens({ expires = true } = {}): Promise<RefreshOutcome> {
  const session = currentSession()
  if (refresh?.session !== session) {
    const outcome = refreshTokens(session, expires).finally(() => {
      if (refresh?.session === session) refresh = undefined
    })
    refresh = { session, outcome }
  }
  return refresh.outcome
}

async function refreshTokens(session: number, expires: boolean): Promise<RefreshOutcome> {
  try {
    const { accessToken, refreshToken } = await readTokens()
    const isSignedOut = !accessToken && !refreshToken
    if (isSignedOut || session !== currentSession()) return 'rejected'
    if (!refreshToken) {
      devWarn('No refresh token stored, session unrecoverable')
      return expire(session)
    }
    const headers = { 'Content-Type': 'application/json', 'X-Device-Id': getDeviceId() }
    const body = JSON.stringify({ refreshToken })
    const answer = await send(`${apiUrl()}/api/auth/refresh`, { method: 'POST', headers, body }, TIMEOUT_MS)
    if (!answer.ok) {
      if (await isSessionRejection(answer)) {
        devWarn('Refresh token rejected, session expired')
        return expires ? expire(session) : 'rejected'
      }
      devWarn(`Token refresh got HTTP ${answer.status}, keeping session`)
      return 'transient'
    }
    const tokens = await answer.json()
    if (!areTokens(tokens)) throw new Error('no tokens in the answer')
    if (!(await saveTokens(tokens, session))) return 'rejected'
    devLog('Tokens refreshed successfully')
    return 'refreshed'
  } catch (error) {
    devWarn('Token refresh failed', error)
    return 'transient'
  }
}

/** A 401 of the server itself says why in JSON. One from a hotel's Wi-Fi or a proxy on the way doesn't count. */
async function isSessionRejection(answer: Answer): Promise<boolean> {
  if (answer.status !== 401) return false
  try {
    return typeof ((await answer.json()) as { error?: unknown } | null)?.error === 'string'
  } catch (error) {
    devWarn('Refresh 401 with a non-JSON body, not from the API', error)
    return false
  }
}

async function expire(session: number): Promise<RefreshOutcome> {
  if (session === currentSession()) {
    // iPhones keep the tokens of an app that was deleted: its next installation has nobody to tell
    if (getCachedUser()) showAlert('Session expired', 'Please sign in again.')
    await endSession()
  }
  return 'rejected'
}
