import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { OcrLine, Quad } from '@/lib/picture-text/records'
import { cacheDirectory, fileExists, makeDirectory, writeText } from '@/platform/files'
import type { Region } from '@/platform/pictures'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { until } from '@/tests/fixtures/until'
import { backToCamera, cameraSession, closeSession, freeze, openSession, whileInUse } from './session'

type Reading = { region: Region; maxSide: number; answer: (lines: OcrLine[]) => void; signal?: AbortSignal }
const readings: Reading[] = []

vi.mock('./recent', async (original) => ({
  ...(await original<typeof import('./recent')>()),
  keepPicture: async () => ({ id: 'kept' }),
  listRecent: () => [],
}))
vi.mock('./stills', async (original) => ({
  ...(await original<typeof import('./stills')>()),
  readRegion: (_uri: string, region: Region, maxSide: number, signal?: AbortSignal) =>
    new Promise((answer) => readings.push({ region, maxSide, answer, signal })),
}))

beforeAll(openTestDatabase)
beforeEach(() => {
  closeSession()
  backToCamera()
  readings.length = 0
  openSession('')
})

const quad = (left: number, top: number, width: number): Quad => [
  [left, top],
  [left + width, top],
  [left + width, top + 50],
  [left, top + 50],
]
const line = (text: string, top: number): OcrLine => ({
  text,
  score: 1,
  box: quad(300, top, 50 * text.length),
  chars: [...text].map((_, i) => quad(300 + 50 * i, top, 50)),
})
const texts = () => cameraSession().lines.map(({ text }) => text)

let pictures = 0
async function picture(width: number, height: number): Promise<string> {
  const folder = `${cacheDirectory().replace(/\/$/, '')}/camera-snapshot`
  makeDirectory(folder)
  const uri = `${folder}/${++pictures}.jpg`
  await writeText(uri, 'picture')
  void freeze({
    camera: { snapshot: async () => ({ uri, width, height }), takePicture: async () => uri },
    cover: () => {},
    tapOn: () => null,
  })
  return uri
}

test('the middle of a large picture is read first, and its words can be used while the rest is read', async () => {
  await picture(2000, 1500)
  await until(() => expect(readings).toHaveLength(1))
  expect(readings[0]).toMatchObject({ region: { x: 200, y: 375, width: 1600, height: 750 }, maxSide: 1280 })
  readings[0]!.answer([line('公园', 700)])
  await until(() => expect(readings).toHaveLength(2))
  expect([texts(), cameraSession().read]).toEqual([['公园'], 'more'])
  readings[1]!.answer([line('公园', 700), line('门口', 1300)])
  await until(() => expect(cameraSession().read).toBe('done'))
  expect(texts()).toEqual(['公园', '门口'])
})

test('closed while it reads, the camera reads again when it is opened', async () => {
  await picture(1400, 1050)
  await until(() => expect(readings).toHaveLength(1))
  closeSession()
  expect(readings[0]!.signal!.aborted).toBe(true)
  readings[0]!.answer([line('公园', 700)])
  openSession('')
  await until(() => expect(readings).toHaveLength(2))
  expect(texts()).toEqual([])
})

test('a picture that comes after the panel was closed leaves no file, one still in use leaves it later', async () => {
  const late = await picture(800, 600)
  closeSession()
  await until(() => expect(fileExists(late)).toBe(false))
  expect(cameraSession().picture).toBeNull()

  openSession('')
  const shown = await picture(800, 600)
  await until(() => expect(cameraSession().picture?.uri).toBe(shown))
  await whileInUse(shown, async () => {
    backToCamera()
    expect(fileExists(shown)).toBe(true)
  })
  expect(fileExists(shown)).toBe(false)
})
