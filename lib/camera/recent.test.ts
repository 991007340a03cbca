import { beforeAll, expect, test, vi } from 'vitest'
import { copyFileSync, existsSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { cacheDirectory, deleteFile, listDirectory } from '@/platform/files'
import type { OcrLine } from '@/lib/picture-text/records'
import { getDb } from '@/lib/database/connection'
import { isRetake, keepPicture, listRecent, pruneRecent, recentStorageInfo, reopenRecent } from './recent'
import { pixelSize, type Still } from './pictures'
import { prepareStill, readRegion, takenPicture } from './stills'

const reader = vi.hoisted(() => ({ recognize: vi.fn() }))
vi.mock('@/platform/scan-ocr', () => ({ deviceReader: reader }))

beforeAll(openTestDatabase)

async function photo(name: string, width: number, height: number, orientation?: number): Promise<string> {
  const file = join(cacheDirectory(), name)
  const picture = sharp({ create: { width, height, channels: 3, background: 'red' } })
  await picture.withMetadata({ orientation }).jpeg().toFile(file)
  return file
}

const line = (text: string): OcrLine => {
  const quad: OcrLine['box'] = [
    [0, 0],
    [10, 0],
    [10, 10],
    [0, 10],
  ]
  return { text, score: 1, box: quad, chars: [...text].map(() => quad) }
}
const size = ({ width, height }: Still) => [width, height]

test('taken pictures shrink to the limit, upright; small ones stay as they are', async () => {
  const turned = await photo('turned.jpg', 4000, 3000, 6)
  const taken = await takenPicture(turned, 1400)
  expect(size(taken)).toEqual([1050, 1400])
  expect(await pixelSize(taken.uri)).toEqual({ width: 1050, height: 1400 })
  expect(existsSync(turned)).toBe(false)
  const small = await photo('small.jpg', 1400, 1000)
  expect(await takenPicture(small, 1400)).toEqual({ uri: small, width: 1400, height: 1000 })
  expect(size(await prepareStill(await photo('large.jpg', 3000, 2000)))).toEqual([2400, 1600])
})

test('a region is read from a crop that doesn’t outlive the reading, even a failed one', async () => {
  const file = await photo('region.jpg', 2000, 1500)
  const region = { x: 200, y: 375, width: 1600, height: 750 }
  const crops = () => listDirectory(join(cacheDirectory(), 'ImageManipulator')).length
  const before = crops()
  reader.recognize.mockResolvedValueOnce({
    w: 800,
    h: 375,
    lines: [line('出口'), { ...line('口'), chars: [] }],
  })
  const lines = await readRegion(file, region, 800)
  expect(lines.map(({ text, box }) => [text, box[2]])).toEqual([['出口', [220, 395]]])
  reader.recognize.mockRejectedValueOnce(new Error('no memory'))
  await expect(readRegion(file, region, 800)).rejects.toThrow('no memory')
  expect(crops()).toBe(before)
})

test('the same text within five minutes is a retake', () => {
  const last = { lines: ['一二三四五', '六七八九十'], keptAt: 0 }
  expect(isRetake(['一二三四五六七'], last, 300_000)).toBe(true)
  expect(isRetake(['一二三四五六七'], last, 300_001)).toBe(false)
  expect(isRetake(['一二三四五六'], last, 1000)).toBe(false)
  expect(isRetake(['abc'], { lines: ['abc'], keptAt: 0 }, 1000)).toBe(false)
})

test('pictures are kept, replaced by a retake, opened again and dropped when they are old', async () => {
  const keep = async (text: string) => {
    const uri = await photo('still.jpg', 900, 1200)
    const kept = keepPicture({ uri, width: 900, height: 1200 }, [line(text)])
    // The next press of the shutter
    deleteFile(uri)
    return kept
  }
  const first = await keep('小心地滑')
  expect(size({ uri: '', ...(await pixelSize(first.thumbUri)) })).toEqual([400, 533])
  const retake = await keep('小心地滑')
  const other = await keep('安全出口')
  expect(
    listRecent()
      .map(({ id }) => id)
      .sort(),
  ).toEqual([retake.id, other.id].sort())
  expect(reopenRecent(retake.id)![0]!.text).toBe('小心地滑')

  copyFileSync(other.uri, join(other.uri, '../stray.jpg'))
  getDb().run('UPDATE camera_pictures SET opened_at = 0 WHERE id = ?', [other.id])
  pruneRecent()
  expect(listRecent().map(({ id }) => id)).toEqual([retake.id])
  expect(listDirectory(join(other.uri, '..'))).toHaveLength(2)

  deleteFile(retake.uri)
  expect(reopenRecent(retake.id)).toBeNull()
  expect(recentStorageInfo()).toEqual({ count: 0, bytes: 0 })
})
