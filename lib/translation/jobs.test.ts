import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createStandIn } from '@/tests/server/stand-in'
import { translate } from '@/tests/server/translator'
import { PATIENCE, until } from '@/tests/fixtures/until'

let standIn: ReturnType<typeof createStandIn>
let requests: string[]
let http: Server

// Reads what it knows, which on a busy machine takes longer than the app waits for an answer
beforeAll(() => void translate('你好'))

beforeEach(() => {
  requests = []
  standIn = createStandIn({ log: (line) => requests.push(line) })
  http = createServer(standIn.listener).listen(0)
  vi.stubEnv('EXPO_PUBLIC_API_URL', `http://localhost:${(http.address() as AddressInfo).port}`)
})
afterEach(() => {
  vi.unstubAllEnvs()
  http.closeAllConnections()
  http.close()
})

async function newApp() {
  vi.resetModules()
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  const app = {
    ...(await import('./jobs')),
    ...(await import('./partials')),
    ...(await import('@/lib/translate-history')),
    ...(await import('@/lib/server/auth')),
    ...(await import('@/lib/server/network')),
    ...(await import('@/lib/study/sync/sync')),
  }
  const finished = (id: string) => until(() => expect(app.isInFlight(id)).toBe(false))
  const translate = async (text: string) => {
    const id = app.startTranslation(text)!
    await finished(id)
    return app.getEntryById(id)!
  }
  const previews = () => app.listRows().map(({ preview }) => preview)
  return { ...app, finished, translate, previews }
}

const asked = () => requests.filter((line) => line.startsWith('POST /api/translate/stream')).length

test('a translation grows on screen while it is written', async () => {
  const app = await newApp()
  standIn.faults.add({ path: '/api/translate/stream', body: 'stalled' })
  const id = app.startTranslation('你吃饭了吗？')!
  const isGrowing = () => expect(app.getPartial(id)?.translation.text).toBe('Have you eaten?')
  await until(isGrowing)
  expect([app.isInFlight(id), app.getEntryById(id)!.status, app.previews()]).toEqual([true, 'pending', ['']])
  app.deleteTranslation(id)
  expect([app.isInFlight(id), app.getPartial(id), app.previews()]).toEqual([false, null, []])
})

test('a translation is kept, and found again instead of asked for', async () => {
  const app = await newApp()
  const entry = await app.translate(' 你吃饭了吗？ ')
  expect(entry).toMatchObject({ input: '你吃饭了吗？', status: 'completed', error: null })
  expect(app.listRows()[0]).toMatchObject({
    preview: 'Have you eaten?',
    searchText: expect.stringContaining('ni chifan le ma? nichifanlema?'),
  })
  expect(app.startTranslation('你吃饭了吗？')).toBe(entry.id)
  expect([app.startTranslation('  '), asked(), app.listRows().length]).toEqual([null, 1, 1])
})

test('what failed is asked for again in its place', async () => {
  const app = await newApp()
  standIn.faults.add({ path: '/api/translate', status: 429 })
  const failed = await app.translate('你好')
  expect(failed).toMatchObject({ status: 'failed', error: 'rate_limited' })
  expect(await app.translate('你好')).toMatchObject({ id: failed.id, status: 'completed', error: null })
})

test('cancelling brings back what there was, or leaves nothing', async () => {
  const app = await newApp()
  const first = await app.translate('你好')
  app.retryTranslation(first)
  expect(app.getEntryById(first.id)!.status).toBe('pending')
  expect(app.cancelTranslation(first.id)).toBe('restored')
  const { result, finishedAt } = first
  expect(app.getEntryById(first.id)).toMatchObject({ status: 'completed', result, finishedAt })

  const id = app.startTranslation('再见')!
  expect(app.cancelTranslation(id)).toBe('deleted')
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect([app.listRows().length, app.getPartial(id), app.getEntryById(id)!.error]).toEqual([
    1,
    null,
    'cancelled',
  ])
})

test('a failed second try leaves the first answer', async () => {
  const app = await newApp()
  const first = await app.translate('你好')
  standIn.faults.add({ path: '/api/translate', status: 500 })
  app.retryTranslation(first)
  await app.finished(first.id)
  expect(app.getEntryById(first.id)).toMatchObject({ status: 'completed', result: first.result })
})

test('a busy server is asked again', async () => {
  const app = await newApp()
  standIn.faults.add({ path: '/api/translate', status: 429, error: 'Translation already in progress' })
  expect((await app.translate('你好')).status).toBe('completed')
  expect(asked()).toBe(2)
})

test('without a connection a translation waits, and goes out when there is one', async () => {
  const app = await newApp()
  app.keepResuming()
  const { port } = http.address() as AddressInfo
  http.closeAllConnections()
  await new Promise((resolve) => http.close(resolve))
  const { id } = await app.translate('你好')
  await app.checkNetwork()
  const waiting = app.getEntryById(id)!
  expect(waiting).toMatchObject({ status: 'pending', error: null })

  http = createServer(standIn.listener).listen(port)
  await app.checkNetwork()
  await until(() => expect(app.getEntryById(waiting.id)!.status).toBe('completed'))
})

test('a resumed translation that fails while the phone is online is tried again later', async () => {
  const app = await newApp()
  const { id } = app.createPendingEntry('你好')!
  standIn.faults.add({ path: '/api/translate', html: true, times: 2 })
  const timers = vi.spyOn(globalThis, 'setTimeout')
  app.resumeTranslation({ id })
  await app.finished(id)
  expect(app.getEntryById(id)!.status).toBe('pending')
  const [tryAgain] = await vi.waitUntil(
    () => timers.mock.calls.filter(([, ms]) => ms === 30_000).at(-1),
    PATIENCE,
  )
  timers.mockRestore()
  tryAgain()
  await app.finished(id)
  expect(app.getEntryById(id)!.status).toBe('completed')
})

test('a text that can’t be stored isn’t sent', async () => {
  const app = await newApp()
  const { getDb } = await import('@/lib/database/connection')
  const { currentAlert } = await import('@/lib/alerts')
  getDb().run(`CREATE TRIGGER full BEFORE INSERT ON translate_history BEGIN SELECT RAISE(ABORT, 'full'); END`)
  expect(app.startTranslation('你好')).toBeNull()
  expect([currentAlert()?.title, requests]).toEqual(['Not translated', []])
})

test('translations travel between devices, and so do their removals', async () => {
  const phone = await newApp()
  await phone.register('ann@example.org', 'long enough')
  const hello = await phone.translate('你好')
  await phone.translate('谢谢')
  expect(await phone.syncNow()).toBe(true)

  const tablet = await newApp()
  await tablet.login('ann@example.org', 'long enough')
  await tablet.syncNow()
  expect(tablet.previews()).toEqual(phone.previews())
  expect(tablet.getEntryById(hello.id)!.result).toEqual(hello.result)

  tablet.deleteTranslation(hello.id)
  await tablet.syncNow()
  await phone.syncNow()
  expect(phone.listRows().map(({ input }) => input)).toEqual(['谢谢'])
})

test('what a user has asked for ends with their session, and reaches no other account', async () => {
  const app = await newApp()
  app.keepResuming()
  const waiting = app.createPendingEntry('再见')!
  await app.register('ann@example.org', 'long enough')
  app.resumeTranslation(waiting)
  await app.finished(waiting.id)
  expect(app.getEntryById(waiting.id)!.status).toBe('completed')

  const hello = await app.translate('你好')
  standIn.faults.add({ path: '/api/translate', body: 'stalled', times: 3 })
  app.retryTranslation(hello)
  const sent = app.startTranslation('谢谢')!
  const unsent = app.createPendingEntry('早上好')!
  await until(() => expect(asked()).toBe(4))
  requests = []
  await app.logout()
  await app.register('bob@example.org', 'long enough')
  expect(app.getEntryById(hello.id)).toMatchObject({ status: 'completed', result: hello.result })
  const ended = [sent, unsent.id].map((id) => app.getEntryById(id))
  expect(ended).toMatchObject([{ status: 'failed' }, { status: 'failed' }])
  await app.checkNetwork()
  expect(await app.syncNow()).toBe(true)
  expect(asked()).toBe(0)
  const other = await newApp()
  await other.login('bob@example.org', 'long enough')
  await other.syncNow()
  expect(other.listRows()).toEqual([])
})

test('a translation is not asked for again in the name of another user', async () => {
  const app = await newApp()
  const { withFreshToken } = await import('./client')
  await app.register('ann@example.org', 'long enough')
  const request = vi.fn(async () => {
    await app.logout()
    await app.register('bob@example.org', 'long enough')
    return { status: 401 }
  })
  expect(await withFreshToken(request)).toEqual({ status: 401 })
  expect(request).toHaveBeenCalledOnce()
})
