import { beforeEach, expect, test, vi } from 'vitest'
import { makeDirectory, writeText } from '@/platform/files'
import { audioFileName, audioFolders, deleteAudioFiles } from './files'
import { textToHex } from './keys'
import { fetchTimings, forgetTimings, getTimingsSync } from './timings'

vi.hoisted(() => vi.stubEnv('EXPO_PUBLIC_CDN_URL', 'https://cdn.example.org'))

const TEXT = '你好'
const TIMINGS = [{ text: '你好', start: 0, end: 1 }]

let body: string

beforeEach(() => {
  deleteAudioFiles()
  forgetTimings()
  vi.stubGlobal('fetch', async (url: string) =>
    url.includes('/chars/') ? new Response(body) : new Response('none', { status: 404 }),
  )
})

test.each([
  '[{"foo":1,"start":0,"end":1}]',
  '[{"char":"你","start":0,"end":1},null]',
  '[{"char":"你","start":"soon","end":1}]',
  '[]',
  '{"error":"x"}',
  '<p>Please log in',
])('%s times nothing, and isn’t kept', async (malformed) => {
  const file = audioFolders.timings.address(audioFileName(textToHex(TEXT), 'json'))
  makeDirectory(audioFolders.timings.address(''))
  await writeText(file, malformed)
  body = malformed
  expect([await fetchTimings(TEXT), getTimingsSync(TEXT)]).toEqual([null, null])

  body = '[{"char":"你好","start":0,"end":1}]'
  expect(await fetchTimings(TEXT)).toEqual(TIMINGS)
  forgetTimings()
  body = malformed
  expect(await fetchTimings(TEXT)).toEqual(TIMINGS)
})
