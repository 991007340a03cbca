import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Fault } from '@/tests/server/faults'
import { createStandIn } from '@/tests/server/stand-in'
import { PATIENCE } from '@/tests/fixtures/until'

const PASSWORD = 'long enough'
const [ANN, BOB] = ['ann@example.org', 'bob@example.org']

let standIn: ReturnType<typeof createStandIn>
let requests: string[]
let http: Server

beforeEach(() => {
  requests = []
  standIn = createStandIn({ log: (line) => requests.push(line) })
  http = createServer(standIn.listener).listen(0)
  vi.stubEnv('EXPO_PUBLIC_API_URL', `http://localhost:${(http.address() as AddressInfo).port}`)
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllEnvs()
  http.closeAllConnections()
  http.close()
})

/** The app with Ann signed in. */
async function newApp() {
  vi.resetModules()
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  const app = {
    ...(await import('./auth')),
    ...(await import('./erase')),
    ...(await import('./user')),
    ...(await import('@/lib/alerts')),
    ...(await import('@/lib/study/sync/sync')),
  }
  await app.register(ANN, PASSWORD)
  return app
}

const arrival = (path: string) =>
  new Promise<void>((resolve) => http.on('request', ({ url }) => url === path && resolve()))
const remaining = () => [ANN, BOB].filter((email) => standIn.accounts.byEmail(email))

test.each([
  ['before it could be sent, nothing is sent', '/api/auth/verify-password', true, [ANN, BOB], 0],
  ['while the server works on it, the next user keeps everything', '/api/auth/me', true, [BOB], 0],
  ['and nobody else came, the device is cleared', '/api/auth/me', false, [], 1],
])('when the user who wants it leaves %s', async (_, path, isFollowed, left, timesCleared) => {
  const app = await newApp()
  const clearDevice = vi.fn()
  const answer = standIn.faults.hold({ path })
  const atServer = arrival(path)
  const erased = app.erase('account', PASSWORD, clearDevice).catch((error: Error) => error.message)
  await atServer
  await app.logout()
  if (isFollowed) await app.register(BOB, PASSWORD)
  answer()
  expect(await erased).toBe(left.includes(ANN) ? 'Account was not deleted.' : undefined)
  expect([remaining(), clearDevice.mock.calls.length]).toEqual([left, timesCleared])
  expect(app.getCachedUser()?.email).toBe(isFollowed ? BOB : undefined)
})

test.each<[Partial<Fault>, string | undefined]>([
  [{ body: 'cut' }, undefined],
  [{ status: 504 }, "Network error. It isn't known whether your account was deleted."],
  [{ status: 200, error: 'Not today' }, 'Not today'],
  [{ status: 500, html: true }, 'Server error. Account was not deleted.'],
])('a deletion answered with %j ends with: %s', async (fault, message) => {
  const app = await newApp()
  const clearDevice = vi.fn()
  standIn.faults.add({ path: '/api/auth/me', ...fault })
  expect(await app.erase('account', PASSWORD, clearDevice).catch((error: Error) => error.message)).toBe(
    message,
  )
  const isDeleted = message === undefined
  expect([remaining(), clearDevice.mock.calls.length]).toEqual(isDeleted ? [[], 1] : [[ANN], 0])
  expect([app.getCachedUser()?.email, app.currentAlert()]).toEqual([ANN, undefined])
})

test('a deletion ends the sync that is out; clearing waits for it, but not for long', async () => {
  const app = await newApp()
  standIn.faults.hold({ path: '/api/sync', times: 2 })
  const atServer = arrival('/api/sync')
  const sync = app.syncNow()
  await atServer
  const timers = vi.spyOn(globalThis, 'setTimeout')
  const cleared = app.erase('progress', null, vi.fn()).catch((error: Error) => error.message)
  const [timeUp] = await vi.waitUntil(() => timers.mock.calls.find(([, ms]) => ms === 10_000), PATIENCE)
  timeUp()
  expect(await cleared).toBe('Network error. Progress was not cleared.')
  expect(requests.join()).not.toContain('clear-progress')

  await app.erase('account', PASSWORD, vi.fn())
  expect([remaining(), await sync]).toEqual([[], false])
})
