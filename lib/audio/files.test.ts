import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { writeText } from '@/platform/files'
import { getAudioCacheInfo } from './cache-info'
import {
  audioFolders,
  deleteAudioFiles,
  getClipAudioUri,
  getExampleAudioUri,
  getWordAudioUri,
  isClipAudioCached,
  isExampleAudioCached,
  isWordAudioCached,
} from './files'
import { hashUrl, wordAudioKey } from './keys'

vi.hoisted(() => vi.stubEnv('EXPO_PUBLIC_CDN_URL', 'https://cdn.example.org'))

let requests: string[]
let status = 200

beforeAll(openTestDatabase)

beforeEach(() => {
  deleteAudioFiles()
  requests = []
  status = 200
  vi.stubGlobal('fetch', async (url: string) => {
    requests.push(url)
    return new Response('sound', { status })
  })
})

test('recordings are named after the characters and, for further readings, the pinyin', () => {
  expect(wordAudioKey('你好')).toBe('e4bda0e5a5bd')
  expect(wordAudioKey('还-huán')).toBe('e8bf98-huan2')
  expect(wordAudioKey({ id: '便宜-2', simplified: '便宜', pinyin: 'biànyí' })).toBe('e4bebfe5ae9c-bianyi2')
  expect(wordAudioKey('nothing')).toBeNull()
  expect(hashUrl('abc')).toBe('7aigaznq3a0x')
})

test('a recording is downloaded once, however long the sentence', async () => {
  const long = '我们'.repeat(40)
  for (let i = 0; i < 2; i++) {
    expect(await getWordAudioUri('你好')).toMatch(/e4bda0e5a5bd\.mp3$/)
    expect(await getExampleAudioUri(long)).toMatch(/\.mp3$/)
  }
  expect(requests).toHaveLength(2)
  expect(requests[1]).toContain('e68891e4bbac'.repeat(40))
  expect([isWordAudioCached('你好'), isExampleAudioCached(long)]).toEqual([true, true])
})

test('an error page is no recording', async () => {
  status = 404
  expect(await getWordAudioUri('你好')).toBeNull()
  expect(isWordAudioCached('你好')).toBe(false)
})

test('a clip is kept under its own address', async () => {
  const url = 'https://cdn.example.org/clips/1.mp3'
  expect(await getClipAudioUri(url)).toMatch(/\.mp3$/)
  expect([requests, isClipAudioCached(url)]).toEqual([[url], true])
})

test('unfinished downloads take room but don’t count as recordings', async () => {
  expect(getAudioCacheInfo()).toMatchObject({ wordCount: 0, totalSize: 0, manifestFetchedAt: null })
  await getWordAudioUri('你好')
  await writeText(audioFolders.words.address('1-1.part'), 'half')
  expect(getAudioCacheInfo()).toMatchObject({ wordCount: 1, wordSize: 9, totalSize: 9, manifestWords: 0 })
})
