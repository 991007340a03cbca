import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createStandIn } from '@/tests/server/stand-in'
import { until } from '@/tests/fixtures/until'

const EMAIL = 'ann@example.org'
const PASSWORD = 'long enough'

let standIn: ReturnType<typeof createStandIn>
let requests: string[]
let http: Server

beforeEach(async () => {
  requests = []
  standIn = createStandIn({ log: (line) => requests.push(line) })
  http = createServer(standIn.listener).listen(0)
  vi.resetModules()
  vi.stubEnv('EXPO_PUBLIC_API_URL', `http://localhost:${(http.address() as AddressInfo).port}`)
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
  http.closeAllConnections()
  http.close()
})

/** The app with somebody signed in, whose access token has just run out. */
async function signedIn() {
  const app = {
    ...(await import('./auth')),
    ...(await import('./session')),
    ...(await import('./user')),
    ...(await import('@/lib/alerts')),
    ...(await import('@/platform/secure-store')),
  }
  await app.register(EMAIL, PASSWORD)
  standIn.accounts.expireAccessTokens()
  requests = []
  return app
}

const sessionsOf = (email: string) => standIn.accounts.byEmail(email)!.sessions
const count = (request: string) => requests.filter((line) => line.startsWith(request)).length

test('requests with an expired token share one refresh, and all succeed', async () => {
  const { authFetch } = await signedIn()
  standIn.faults.add({ path: '/api/auth/sessions', delayMs: 300 })
  const body = async () =>
    JSON.stringify({ refreshToken: await (await import('./session')).getStoredRefreshToken() })
  const answers = await Promise.all([
    authFetch('/api/auth/me'),
    authFetch('/api/auth/me'),
    // its 401 arrives when the token has been replaced
    authFetch('/api/auth/sessions', { method: 'POST', body }),
  ])
  expect(answers.map(({ status }) => status)).toEqual([200, 200, 200])
  expect(count('POST /api/auth/refresh')).toBe(1)
  // a body that names the refresh token names the new one
  expect(await answers[2].json()).toMatchObject({ sessions: [{ isCurrent: true }] })
})

test.each([
  ['500', { status: 500 }],
  ["a stranger's page", { status: 401, html: true }],
  ['half an answer', { body: 'malformed' }],
  ['a broken connection', { body: 'cut' }],
] as const)('a refresh answered with %s keeps the session', async (_, fault) => {
  const { authFetch, getCachedUser, currentAlert, getStoredRefreshToken } = await signedIn()
  const token = await getStoredRefreshToken()
  standIn.faults.add({ path: '/api/auth/refresh', ...fault })
  await expect(authFetch('/api/auth/me')).rejects.toThrow("Couldn't reach the server. Please try again.")
  expect(getCachedUser()).toMatchObject({ email: EMAIL })
  expect(await getStoredRefreshToken()).toBe(token)
  expect(currentAlert()).toBeUndefined()
})

test('a body that never ends is given up, and the next request is answered', async () => {
  const { authFetch, refreshUser } = await signedIn()
  await refreshUser()
  standIn.faults.add({ path: '/api/auth/me', body: 'stalled' })
  await expect(authFetch('/api/auth/me', { timeoutMs: 200 })).rejects.toThrow("Couldn't reach the server")
  expect((await authFetch('/api/auth/me')).ok).toBe(true)
})

test('a rejected refresh signs out and says so once', async () => {
  const { authFetch, getCachedUser, currentAlert, settleAlert, getStoredRefreshToken } = await signedIn()
  standIn.accounts.byEmail(EMAIL)!.sessions = []
  const answers = await Promise.all([authFetch('/api/auth/me'), authFetch('/api/auth/me')])
  expect(answers.map(({ status }) => status)).toEqual([401, 401])
  expect(getCachedUser()).toBeNull()
  expect(await getStoredRefreshToken()).toBeNull()
  expect(currentAlert()).toMatchObject({ title: 'Session expired', message: 'Please sign in again.' })
  settleAlert(currentAlert()!, true)

  // nobody is signed in any more, so there is nothing to tell of
  expect((await authFetch('/api/auth/me')).status).toBe(401)
  expect(currentAlert()).toBeUndefined()
})

test('an ended session that outlived the app’s own data ends in silence', async () => {
  const { authFetch, setCachedUser, currentAlert, getStoredRefreshToken } = await signedIn()
  setCachedUser(null)
  standIn.accounts.byEmail(EMAIL)!.sessions = []
  expect((await authFetch('/api/auth/me')).status).toBe(401)
  expect(await getStoredRefreshToken()).toBeNull()
  expect(currentAlert()).toBeUndefined()
})

test('a wrong password answered with 401 signs nobody out', async () => {
  const { authFetch, getCachedUser } = await signedIn()
  const body = JSON.stringify({ password: 'wrong' })
  expect((await authFetch('/api/auth/verify-password', { method: 'POST', body })).status).toBe(401)
  expect(getCachedUser()).not.toBeNull()
})

test('signing out while the tokens are being replaced leaves nothing behind, here or on the server', async () => {
  const { authFetch, logout, login, getCachedUser, getStoredRefreshToken, retryPendingRevocations } =
    await signedIn()
  standIn.accounts.create('bob@example.org', { password: standIn.accounts.byEmail(EMAIL)!.password })
  const answer = standIn.faults.hold({ path: '/api/auth/refresh' })
  const { refreshToken } = sessionsOf(EMAIL)[0]!
  const late = authFetch('/api/auth/me')
  await until(() => expect(sessionsOf(EMAIL)[0]!.refreshToken).not.toBe(refreshToken))
  await logout()
  expect(getCachedUser()).toBeNull()
  expect(await getStoredRefreshToken()).toBeNull()

  await login('bob@example.org', PASSWORD)
  answer()
  expect((await late).status).toBe(401)
  expect(getCachedUser()).toMatchObject({ email: 'bob@example.org' })
  expect(await getStoredRefreshToken()).toBe(sessionsOf('bob@example.org')[0]!.refreshToken)

  expect(sessionsOf(EMAIL)).toHaveLength(1)
  await retryPendingRevocations()
  expect(sessionsOf(EMAIL)).toEqual([])
})

test('a sign-out that the server could not hear of is told later', async () => {
  const { logout, getCachedUser, retryPendingRevocations, secureStore } = await signedIn()
  const queue = () => secureStore.get('kavlo_pending_revocations')
  standIn.faults.add({ path: '/api/auth/logout', status: 503 })
  await logout()
  expect(getCachedUser()).toBeNull()
  await until(() => expect(requests).toContain('POST /api/auth/logout 503'))

  standIn.faults.add({ path: '/api/auth/logout', status: 429 })
  await retryPendingRevocations()
  expect(await queue()).not.toBeNull()
  await retryPendingRevocations()
  expect(await queue()).toBeNull()
  expect(sessionsOf(EMAIL)).toEqual([])
})

test('the queue of earlier versions moves into the safe', async () => {
  const { retryPendingRevocations, secureStore } = await signedIn()
  const { setMeta, getMeta } = await import('@/lib/database/meta')
  setMeta('pending_session_revocations', '["a", 1, "b"]')
  await secureStore.set('kavlo_pending_revocations', '["b", "c"]')
  standIn.faults.add({ path: '/api/auth/logout', status: 500, times: 3 })
  await retryPendingRevocations()
  expect(await secureStore.get('kavlo_pending_revocations')).toBe('["a","b","c"]')
  expect(getMeta('pending_session_revocations')).toBeNull()
})

test('what holds secrets follows no redirect, which may lead to anybody', async () => {
  const { authFetch, login } = await signedIn()
  const { streamTranslation } = await import('@/lib/translation/stream')
  const { streamEvents } = await import('@/lib/scan/server/request')
  const sent = vi.spyOn(globalThis, 'fetch')
  const { signal } = new AbortController()
  const nothing = () => {}
  await Promise.all([
    login(EMAIL, PASSWORD),
    authFetch('/api/auth/me'),
    streamTranslation('你好', 'a', { signal, onPartial: nothing, onRescue: nothing }),
    streamEvents('/api/scan/enrich/stream', [], { idleMs: 1000, signal, onHeard: nothing, onEvent: nothing }),
  ])
  const following = sent.mock.calls.filter(([, init]) => init?.redirect !== 'error').map(([url]) => url)
  expect([following, sent.mock.calls.length > 3]).toEqual([[], true])
  sent.mockRestore()
})

test.each([
  [{ status: 429, html: true }, 'Too many attempts. Please wait a moment.'],
  [{ status: 502, html: true }, 'Server error. Please try again.'],
  [{ body: 'malformed' }, 'Server error. Please try again.'],
  [{ body: 'cut' }, 'No connection. Check your internet and try again.'],
  [{}, 'Invalid email or password'],
] as const)('a log-in answered with %j says: %s', async (fault, message) => {
  const { login } = await import('./auth')
  const { getCachedUser } = await import('./user')
  if (Object.keys(fault).length > 0) standIn.faults.add({ path: '/api/auth/login', ...fault })
  await expect(login(EMAIL, PASSWORD)).rejects.toThrow(message)
  expect(getCachedUser()).toBeNull()
})
