import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const PRIMARY = 'https://api.example.org'
const RELAY = 'https://relay.example.org'

/** Milliseconds until a host answers; one that isn't here never does. */
let hosts: Record<string, number> = {}
let asked: string[] = []

beforeEach(() => {
  vi.resetModules()
  vi.useFakeTimers()
  vi.stubEnv('EXPO_PUBLIC_API_URL', PRIMARY)
  vi.stubEnv('EXPO_PUBLIC_RELAY_URL', RELAY)
  asked = []
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => {
    const { origin } = new URL(url)
    asked.push(origin)
    return new Promise((resolve, reject) => {
      signal!.addEventListener('abort', () => reject(signal!.reason))
      if (hosts[origin] !== undefined) setTimeout(() => resolve(new Response('{}')), hosts[origin])
    })
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
})

async function check() {
  const { checkNetwork } = await import('./network')
  const status = checkNetwork()
  await vi.runAllTimersAsync()
  return status
}

test('a build without a server is offline and asks nobody', async () => {
  vi.stubEnv('EXPO_PUBLIC_API_URL', undefined)
  const { getCachedNetworkStatus } = await import('./network')
  expect(getCachedNetworkStatus()).toBe('offline')
  expect(await check()).toBe('offline')
  expect(asked).toEqual([])
})

test('the relay takes over within one check and stays in use at the next start', async () => {
  hosts = { [RELAY]: 200 }
  expect(await check()).toBe('online')
  expect((await import('./origins')).apiUrl()).toBe(RELAY)
  // the next start
  const { keyValue } = await import('@/platform/key-value')
  const saved = keyValue.get('api_route')!
  vi.resetModules()
  ;(await import('@/platform/key-value')).keyValue.set('api_route', saved)
  expect((await import('./origins')).apiUrl()).toBe(RELAY)
})

test('internet without the server is told from no internet, and only after a second look', async () => {
  hosts = { 'https://www.baidu.com': 100 }
  expect(await check()).toBe('server-down')
  expect(asked.filter((origin) => origin === PRIMARY)).toHaveLength(4)

  hosts = {}
  asked = []
  expect(await check()).toBe('offline')
  expect(asked.filter((origin) => origin === PRIMARY)).toHaveLength(2)

  hosts = { [PRIMARY]: 100 }
  expect(await check()).toBe('online')
})

test('a quick primary leaves the relay alone, until requests to the primary get lost', async () => {
  hosts = { [PRIMARY]: 300, [RELAY]: 100 }
  await check()
  expect(asked).toEqual([PRIMARY])
  const { apiUrl, noteRequestFailed } = await import('./origins')
  noteRequestFailed(PRIMARY)
  await check()
  expect(apiUrl()).toBe(RELAY)
})
