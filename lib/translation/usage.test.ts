import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { until } from '@/tests/fixtures/until'

type Usage = typeof import('./usage')
let usage: Usage
let answers: (Response | Promise<Response>)[]
let asked: number

async function startApp(): Promise<Usage> {
  vi.resetModules()
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  return import('./usage')
}

beforeEach(async () => {
  vi.stubEnv('EXPO_PUBLIC_API_URL', 'http://server')
  asked = 0
  answers = []
  vi.stubGlobal('fetch', async () => {
    asked++
    return answers.shift() ?? new Response('', { status: 500 })
  })
  usage = await startApp()
})
afterEach(() => {
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
})

const counts = (translateRemaining: number, more = {}) =>
  new Response(JSON.stringify({ translateRemaining, translateLimit: 20, tier: 'free', ...more }))

test('the headers of answers count, when they are whole', async () => {
  const { on } = await import('@/lib/events')
  const heard: string[] = []
  on('usage-changed', () => heard.push('changed'))
  on('usage-used', () => heard.push(`used ${usage.lastUsedKind()}`))
  usage.setUsageFromHeaders(new Headers({ 'X-RateLimit-Remaining': '7' }))
  expect([usage.getCachedUsage(), heard]).toEqual([null, []])

  const whole = { 'X-RateLimit-Remaining': '7.9', 'X-RateLimit-Limit': '20' }
  usage.setUsageFromHeaders(new Headers(whole), false)
  usage.setUsageFromHeaders(new Headers({ 'X-Photos-Remaining': '3', 'X-Photos-Limit': '5' }))
  expect(usage.getCachedUsage()).toMatchObject({
    translateRemaining: 7,
    translateLimit: 20,
    photoRemaining: 3,
    photoLimit: 5,
    tier: 'guest',
  })
  expect(heard).toEqual(['changed', 'changed', 'used photos'])
})

test('the server is asked once in a while, and what it said last holds', async () => {
  answers = [counts(5)]
  await usage.fetchUsage()
  await usage.fetchUsage()
  expect([asked, usage.getCachedUsage()?.translateRemaining]).toEqual([1, 5])
  expect((await usage.fetchUsage({ force: true }))?.translateRemaining).toBe(5)

  let answerLate = (_: Response) => {}
  answers = [new Promise<Response>((resolve) => (answerLate = resolve)), counts(4, { tier: 'pro' })]
  const late = usage.fetchUsage({ force: true })
  await usage.fetchUsage({ force: true })
  answerLate(counts(9))
  await late
  expect(usage.getCachedUsage()).toMatchObject({ translateRemaining: 4, tier: 'pro' })
})

test('the first use of a new day asks once what the day began with', async () => {
  answers = [
    counts(0, { resetsAt: '2020-01-01T00:00:00Z' }),
    counts(24, { resetsAt: new Date(Date.now() + 60_000).toISOString() }),
  ]
  await usage.fetchUsage()
  usage.setTranslateUsage(24, 25)
  usage.setPhotoUsage(4, 5)
  await until(() => expect(usage.isCacheStale(usage.getCachedUsage())).toBe(false))
  usage.setTranslateUsage(23, 25)
  expect([asked, usage.getCachedUsage()?.translateRemaining]).toEqual([2, 23])
})

test('counts of yesterday are known for what they are', () => {
  vi.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-12-23T12:00:00Z'))
  const until = (time: string) => usage.timeUntilReset(`2026-12-23T${time}Z`)
  expect([until('13:30:00'), until('12:59:40'), until('12:00:20'), until('12:00:00'), until('?')]).toEqual([
    '2h',
    '60m',
    '1m',
    null,
    null,
  ])
  const stale = (resetsAt: string) => usage.isCacheStale({ resetsAt } as Parameters<Usage['isCacheStale']>[0])
  expect([stale('2026-12-23T11:59:59Z'), stale('2026-12-24'), stale('')]).toEqual([true, false, false])
  vi.restoreAllMocks()
})
