import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import type { Statement } from '@/platform/database'
import { getDb } from '@/lib/database/connection'
import {
  clearAudioCache,
  hasExampleAudio,
  hasWordAudio,
  initAudioManifest,
  isAudioManifestLoaded,
} from './manifest'

vi.hoisted(() => vi.stubEnv('EXPO_PUBLIC_CDN_URL', 'https://cdn.example.org'))

const NIHAO = 'e4bda0e5a5bd'

let lists: { words?: unknown; examples?: unknown }
let requests: { path: string; condition?: string }[]

beforeAll(openTestDatabase)

beforeEach(() => {
  clearAudioCache()
  lists = { words: [NIHAO, 'e8bf98-huan2'], examples: ['e5a5bd'] }
  requests = []
  vi.stubGlobal('fetch', async (url: string, { headers }: { headers: Record<string, string> }) => {
    const path = url.replace('https://cdn.example.org/audio/', '')
    const condition = headers['If-None-Match']
    requests.push({ path, condition })
    const list = path.startsWith('azure') ? { words: lists.words } : { examples: lists.examples }
    const etag = btoa(JSON.stringify(list))
    return condition === etag
      ? new Response(null, { status: 304 })
      : Response.json(list, { headers: { ETag: etag } })
  })
})

const rowCount = () => getDb().first<{ n: number }>('SELECT COUNT(*) AS n FROM audio_manifest')!.n

test('the first refresh gets both lists, the next asks only for changes', async () => {
  expect(['长城', 'no such word'].map(hasWordAudio)).toEqual([true, false])
  await initAudioManifest()
  expect(requests).toEqual([
    { path: 'azure-xiaoxiao/manifest.json', condition: undefined },
    { path: 'cv3-female-beijing/manifest.json', condition: undefined },
  ])
  expect(['你好', '还-huán', '还', '长城'].map(hasWordAudio)).toEqual([true, true, false, false])
  expect(['好', '不好'].map(hasExampleAudio)).toEqual([true, false])

  await initAudioManifest()
  expect(requests).toHaveLength(2)
  await initAudioManifest(true)
  expect(requests.slice(2).every(({ condition }) => condition)).toBe(true)
  expect(rowCount()).toBe(3)

  lists.words = [NIHAO, 'e995bfe59f8e']
  await initAudioManifest(true)
  expect(['你好', '还-huán', '长城'].map(hasWordAudio)).toEqual([true, false, true])
})

const manyKeys = Array.from({ length: 4500 }, (_, i) => i.toString(16))

test('many new keys arrive in pieces, between which the app goes on', async () => {
  lists.words = manyKeys
  lists.examples = []
  const seen: number[] = []
  let done = false
  const refresh = initAudioManifest().then(() => (done = true))
  while (!done) {
    await new Promise((resolve) => setTimeout(resolve))
    if (rowCount() > 0 && rowCount() < 4500) {
      expect(isAudioManifestLoaded('word')).toBe(false)
      expect(hasWordAudio('你好')).toBe(true)
    }
    if (rowCount() !== seen.at(-1)) seen.push(rowCount())
  }
  await refresh
  expect(seen.filter(Boolean)).toEqual([2000, 4000, 4500])
  expect(hasWordAudio('你好')).toBe(false)
})

test('a refresh that was cut short is completed by the next', async () => {
  await initAudioManifest()
  clearAudioCache()
  lists.words = manyKeys
  const prepare = getDb().prepare.bind(getDb())
  let written = 0
  const failing = vi.spyOn(getDb(), 'prepare').mockImplementation((sql): Statement => {
    const statement = prepare(sql)
    return {
      ...statement,
      finalize: () => statement.finalize(),
      run(values) {
        if (++written > 3000) throw new Error('killed')
        statement.run(values)
      },
    }
  })
  await initAudioManifest()
  expect(rowCount()).toBe(2001)
  failing.mockRestore()
  await initAudioManifest(true)
  expect(requests.filter(({ path }) => path.startsWith('azure')).at(-1)!.condition).toBeUndefined()
  expect(rowCount()).toBe(4501)
})

test('what is cleared during a refresh stays cleared, and the next start gets all of it', async () => {
  lists.words = manyKeys
  const refresh = initAudioManifest()
  while (rowCount() < 2000) await new Promise((resolve) => setTimeout(resolve))
  clearAudioCache()
  await refresh
  expect(rowCount()).toBe(0)
  await initAudioManifest()
  expect(requests.every(({ condition }) => condition === undefined)).toBe(true)
  expect(rowCount()).toBe(4501)
})

test('an answer without a list changes nothing', async () => {
  await initAudioManifest()
  lists = { words: 'soon', examples: undefined }
  await initAudioManifest(true)
  expect(rowCount()).toBe(3)
})
