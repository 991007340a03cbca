import { writeFileSync } from 'node:fs'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { cacheDirectory, deleteDirectory, fileExists, makeDirectory } from '@/platform/files'
import { riffState } from '@/platform/whole-file'
import { setMeta } from '@/lib/database/meta'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import {
  clearPhotoCache,
  fetchPhoto,
  photoCacheInfo,
  photoOnPhone,
  saysNotOnCdn,
  smallerOnPhone,
} from './photo-files'
import { repairCutPhotos } from './photo-repair'
import { photoSizeFor } from './photo-sizes'

vi.hoisted(() => vi.stubEnv('EXPO_PUBLIC_CDN_URL', 'https://cdn.example.org'))

const asked: string[] = []
const answer = (statuses: Record<string, number>) =>
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url.replace('https://cdn.example.org/', ''))
    const size = /animals\/(small|large)\//.exec(url)?.[1] ?? 'medium'
    return new Response('photo', { status: statuses[size] ?? 200 })
  })

beforeAll(openTestDatabase)
afterEach(() => {
  asked.length = 0
  clearPhotoCache()
})

test('two that want one photo share its download, and a larger one serves a smaller box', async () => {
  answer({})
  const both = await Promise.all([
    fetchPhoto('animals', 'a.webp', 'large'),
    fetchPhoto('animals', 'a.webp', 'large'),
  ])
  expect(both[0]).toBe(both[1])
  expect(asked).toEqual(['animals/large/a.webp'])
  expect(photoOnPhone('animals', 'a.webp', 'small')).toBe(both[0])
  expect(smallerOnPhone('animals', 'a.webp', 'large')).toBeNull()
  expect(photoCacheInfo('animals')).toEqual({ count: 1, bytes: 5 })
})

test('the medium stands for a size that the server lacks, which is not asked for again', async () => {
  answer({ large: 404 })
  const medium = await fetchPhoto('animals', 'b.webp', 'large')
  expect(medium).toMatch(/animals\/b\.webp$/)
  expect(await fetchPhoto('animals', 'b.webp', 'large')).toBe(medium)
  expect(asked).toEqual(['animals/large/b.webp', 'animals/b.webp'])
})

test('a place without a photo has no file, and the folder is none', async () => {
  answer({})
  makeDirectory(`${cacheDirectory()}/places`)
  expect([photoOnPhone('places', ''), await fetchPhoto('places', '')]).toEqual([null, null])
})

test.each([
  ['status 404', true],
  ['status: 410', true],
  ['status 500', false],
  ['404', false],
])('%s', (message, isMissing) => expect(saysNotOnCdn(message)).toBe(isMissing))

test.each([
  [240, 2, 'small'],
  [241, 2, 'medium'],
  [480, 3, 'medium'],
  [481, 2, 'large'],
  [0, 2, 'medium'],
])('a box of %i points at %i pixels each shows the %s photo', (side, density, size) =>
  expect(photoSizeFor(side, density)).toBe(size),
)

const riff = (declared: number, length = 12) =>
  new Uint8Array([
    82,
    73,
    70,
    70,
    declared & 255,
    (declared >> 8) & 255,
    0,
    declared >>> 24,
    87,
    69,
    66,
    80,
  ]).slice(0, length)

test.each([
  [riff(16), 24, 'whole'],
  [riff(16), 23, 'cut'],
  [riff(16, 5), 5, 'cut'],
  [riff(0xf0000000), 100, 'cut'],
  [new Uint8Array(), 0, 'cut'],
  [new Uint8Array([1, 2, 3]), 3, 'other'],
])('a file that begins with %s and has %i bytes is %s', (bytes, size, state) =>
  expect(riffState(bytes, size)).toBe(state),
)

test('a photo that lacks a byte is deleted once, and no file is opened again', async () => {
  const folder = `${cacheDirectory()}/animals`
  const write = (name: string, size: number) =>
    writeFileSync(`${folder}/${name}`, Buffer.concat([riff(16), Buffer.alloc(size - 12)]))
  makeDirectory(folder)
  write('cut.webp', 23)
  write('whole.webp', 24)
  setMeta('photo_repair_version', '0')
  await repairCutPhotos()
  expect([fileExists(`${folder}/cut.webp`), fileExists(`${folder}/whole.webp`)]).toEqual([false, true])
  write('cut.webp', 23)
  await repairCutPhotos()
  expect(fileExists(`${folder}/cut.webp`)).toBe(true)
  deleteDirectory(folder)
})
