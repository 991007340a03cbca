import { beforeAll, expect, test, vi } from 'vitest'
import { cacheDirectory, documentsDirectory, fileExists, makeDirectory, writeBytes } from '@/platform/files'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import {
  cacheCategories,
  clearCache,
  formatSize,
  otherFilesBytes,
  readSizes,
  sumUp,
  type StorageSizes,
} from './storage-sizes'

beforeAll(openTestDatabase)

async function keep(folder: string, name: string, bytes: number): Promise<string> {
  makeDirectory(folder)
  const file = `${folder}/${name}`
  await writeBytes(file, new Uint8Array(bytes))
  return file
}

const shown = (sizes: StorageSizes) =>
  Object.fromEntries(
    cacheCategories(sizes)
      .filter(({ count }) => count > 0)
      .map(({ label, count, bytes }) => [label, [count, bytes]]),
  )

test('every file is counted once, and clearing takes only what can be had again', async () => {
  vi.stubGlobal('fetch', async () => new Response(null, { status: 404 }))
  const cache = cacheDirectory().replace(/\/$/, '')
  const documents = documentsDirectory().replace(/\/$/, '')
  await keep(`${cache}/animals-small`, 'a.webp', 10)
  await keep(`${cache}/animals`, 'a.webp', 100)
  await keep(`${cache}/audio/azure-xiaoxiao/words`, 'a.mp3', 1000)
  const taken = await keep(`${cache}/ImagePicker`, 'now.jpg', 5)
  const scan = await keep(`${documents}/scans`, 'a.jpg', 10_000)
  const still = await keep(`${cache}/map-stills`, 'a.webp', 7)

  const sizes = await readSizes()
  expect(shown(sizes)).toEqual({
    'Word audio': [1, 1000],
    'Animal photos': [2, 110],
    'Temporary pictures': [1, 5],
  })
  expect(otherFilesBytes(sizes, { count: 1, bytes: 10_000 })).toBe(7)

  await clearCache()
  expect(sumUp(cacheCategories(await readSizes()))).toEqual({ count: 1, bytes: 5 })
  expect([taken, scan, still].filter(fileExists)).toHaveLength(3)
})

test.each([
  [0, '0 B'],
  [1023, '1023 B'],
  [1024, '1.0 KB'],
  [1024 * 1024, '1.0 MB'],
  [5 * 1024 ** 3, '5120.0 MB'],
])('%i bytes read "%s"', (bytes, text) => expect(formatSize(bytes)).toBe(text))
