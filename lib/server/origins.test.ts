import { beforeEach, expect, test, vi } from 'vitest'
import type { ApiRoute } from './origins'

const PRIMARY = 'https://api.example.org'
const RELAY = 'https://relay.example.org'
const CDN = 'https://cdn.example.org'

beforeEach(() => {
  vi.resetModules()
  vi.stubEnv('EXPO_PUBLIC_API_URL', PRIMARY)
  vi.stubEnv('EXPO_PUBLIC_RELAY_URL', RELAY)
  vi.stubEnv('EXPO_PUBLIC_CDN_URL', `${CDN}/`)
})

/** The modules as a new run of the app finds them, with what the last run saved. */
async function start(saved?: string) {
  const { keyValue } = await import('@/platform/key-value')
  if (saved !== undefined) keyValue.set('api_route', saved)
  return { ...(await import('./origins')), keyValue, ...(await import('@/lib/dev-log')) }
}

test.each([
  ['{"route":"relay"}', RELAY, 0],
  ['{"route":"Relay"}', PRIMARY, 0],
  ['null', PRIMARY, 0],
  ['relay', PRIMARY, 1],
])('after %s was saved, requests go to %s', async (saved, origin, warnings) => {
  const { apiUrl, getDevLogs } = await start(saved)
  expect(apiUrl()).toBe(origin)
  expect(getDevLogs()).toHaveLength(warnings)
})

test('a saved relay is no use to a build without one', async () => {
  vi.stubEnv('EXPO_PUBLIC_RELAY_URL', undefined)
  expect((await start('{"route":"relay"}')).apiUrl()).toBe(PRIMARY)
})

test('the relay is remembered and passes files on', async () => {
  const { setRoute, cdnUrl, keyValue } = await start()
  expect(cdnUrl(`${CDN}/a.mp3`)).toBe(`${CDN}/a.mp3`)
  setRoute('relay')
  expect(keyValue.get('api_route')).toBe('{"route":"relay"}')
  expect(cdnUrl(`${CDN}/audio/x.mp3?v=2`)).toBe(`${RELAY}/cdn/audio/x.mp3?v=2`)
  for (const other of [CDN, `${CDN}.net/a.mp3`, 'https://example.com/a.mp3'])
    expect(cdnUrl(other)).toBe(other)
})

test('lost requests are told by the exact origin that they went to', async () => {
  const { noteRequestFailed, onRequestFailed } = await start()
  const heard: ApiRoute[] = []
  const stop = onRequestFailed((route) => heard.push(route))
  for (const origin of [RELAY, PRIMARY, `${PRIMARY}/`, '']) noteRequestFailed(origin)
  stop()
  noteRequestFailed(RELAY)
  expect(heard).toEqual(['relay', 'primary'])
})
