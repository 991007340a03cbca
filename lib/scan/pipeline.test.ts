import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createStandIn } from '@/tests/server/stand-in'
import { translate } from '@/tests/server/translator'
import type { OcrResult, Quad } from '@/lib/picture-text/records'
import { until } from '@/tests/fixtures/until'

const TEXTS = ['小心地渭', '出口在右边']

const reading = (texts = TEXTS): OcrResult => ({
  w: 1000,
  h: 1000,
  lines: texts.map((text, row) => {
    const box = (start: number, end: number): Quad => [
      [start * 50, row * 100],
      [end * 50, row * 100],
      [end * 50, row * 100 + 50],
      [start * 50, row * 100 + 50],
    ]
    return { text, score: 1, box: box(0, text.length), chars: [...text].map((_, i) => box(i, i + 1)) }
  }),
})
const device = vi.hoisted(() => ({ available: true, recognize: vi.fn() }))
vi.mock('@/platform/scan-ocr', () => ({ deviceReader: device }))

let standIn: ReturnType<typeof createStandIn>
let requests: string[]
let http: Server

// Reads what it knows, which takes longer than the app waits
beforeAll(() => void translate('你好'))

beforeEach(() => {
  requests = []
  standIn = createStandIn({ log: (line) => requests.push(line) })
  http = createServer(standIn.listener).listen(0)
  vi.stubEnv('EXPO_PUBLIC_API_URL', `http://localhost:${(http.address() as AddressInfo).port}`)
  device.available = true
  device.recognize.mockResolvedValue(reading())
})
afterEach(() => {
  vi.unstubAllEnvs()
  http.closeAllConnections()
  http.close()
})

async function newApp() {
  vi.resetModules()
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  const app = {
    ...(await import('./pipeline')),
    ...(await import('./ai-run')),
    ...(await import('./menu-run')),
    ...(await import('./activity')),
    ...(await import('./states')),
    ...(await import('./store')),
    ...(await import('@/lib/translation/usage')),
    ...(await import('@/lib/server/auth')),
    ...(await import('@/lib/database/connection')),
  }
  const files = await import('@/platform/files')
  const names = (folder: string) => files.listDirectory(folder).map(({ name }) => name)
  const atRest = async (id: string) => {
    await until(() => {
      const scan = app.getScan(id)
      const isOver = scan === null || (scan.ocrState !== 'run' && scan.aiState !== 'run')
      expect(isOver && !app.isAiRunning(id) && !app.isMenuRunning(id)).toBe(true)
    })
    return app.getScan(id)
  }
  const scan = async (size: [number, number] = [800, 600], orientation?: number) =>
    app.startScan(await photo(files.cacheDirectory(), size, orientation))
  return {
    ...app,
    atRest,
    scan,
    takePhoto: () => photo(files.cacheDirectory(), [800, 600]),
    /** The photos of scans, and the copies that are made to be sent. */
    stored: () => names(join(files.documentsDirectory(), 'scans')),
    copies: () => names(join(files.cacheDirectory(), 'ImageManipulator')),
  }
}

async function photo(
  folder: string,
  [width, height]: [number, number],
  orientation?: number,
): Promise<string> {
  const file = join(folder, `photo-${Math.random()}.jpg`)
  await sharp({ create: { width, height, channels: 3, background: 'white' } })
    .withMetadata({ orientation })
    .jpeg()
    .toFile(file)
  return file
}

const asked = () => requests.filter((line) => line.includes('/api/scan/')).map((line) => line.split(' ')[1])

test.each([
  { size: [4000, 3000], orientation: 6, long: 2048, thumb: 360 },
  { size: [1400, 1000], orientation: 1, long: 1400, thumb: 360 },
] as const)(
  'a photo of $size is stored $long pixels long, upright',
  async ({ size, orientation, ...sides }) => {
    const app = await newApp()
    const { imagePath, thumbPath, width, height } = app.getScan(await app.scan([...size], orientation))!
    const [image, thumb] = [await sharp(imagePath).metadata(), await sharp(thumbPath).metadata()]
    expect([image.width, image.height]).toEqual([width, height])
    expect([Math.max(width, height), Math.max(thumb.width, thumb.height)]).toEqual([sides.long, sides.thumb])
    expect(height > width).toBe(orientation === 6)
    expect(image.orientation ?? 1).toBe(1)
  },
)

test('a photo is read and improved, which takes one photo of the day and leaves no copy behind', async () => {
  const app = await newApp()
  const id = await app.scan()
  const scan = (await app.atRest(id))!
  expect(scan.ocr).toMatchObject({ w: 800, h: 600, source: 'device' })
  expect(scan.ocr!.lines[0]!.box[2]).toEqual([160, 30])
  expect(scan).toMatchObject({ ocrState: 'done', aiState: 'done', aiError: null, menu: { kind: 'other' } })
  expect(scan.ai!.lines[0]).toMatchObject({ text: '小心地滑', fixes: 1 })
  expect(app.getScan(id)!.ai, 'the same object while nothing has changed').toBe(scan.ai)
  expect(app.getCachedUsage()).toMatchObject({ photoRemaining: 1, photoLimit: 2 })
  await until(() => expect(app.copies()).toEqual([]))
})

test('a silent stream is joined by a plain call, and what it says later changes nothing', async () => {
  standIn.faults.add({ path: '/api/scan/enrich/stream', delayMs: 9_000 })
  const app = await newApp()
  const id = await app.scan()
  expect(await app.atRest(id)).toMatchObject({ aiState: 'done' })
  expect(asked()).toContain('/api/scan/enrich')
  const [scan, usage] = [app.getScan(id), app.getCachedUsage()]
  await new Promise((resolve) => setTimeout(resolve, 2_500))
  expect([app.getScan(id), app.getCachedUsage()]).toEqual([scan, usage])
})

test('when the photo doesn’t get through it is sent again, later and later', async () => {
  standIn.faults.add({ path: '/api/scan/photo', body: 'cut', times: 2 })
  const app = await newApp()
  const id = await app.scan()
  const scan = (await app.atRest(id))!
  expect(scan).toMatchObject({ aiState: 'wait', aiError: 'slow' })
  const activity = app.scanActivity(scan, 'online') as { cause: string; nextTry: number }
  expect(activity.cause).toBe('slow')
  expect(app.secondsUntil(activity.nextTry, Date.now())).toBe(5)
  await until(() => expect(app.getScan(id)!.aiState).toBe('done'))
})

test('without photos left, and without automatic AI, nothing more is asked for', async () => {
  standIn.faults.add({ path: '/api/scan/enrich/stream', status: 429, error: 'limit' })
  const app = await newApp()
  expect(await app.atRest(await app.scan())).toMatchObject({ aiState: 'failed', aiError: 'limit' })
  expect(asked()).not.toContain('/api/scan/enrich')

  requests = []
  app.setSetting('scan_auto_ai', '0')
  expect(await app.atRest(await app.scan())).toMatchObject({ ocrState: 'done', aiState: 'off' })
  expect(asked()).toEqual([])
})

test('an answer in which no line makes sense has failed, and the text stays as it was read', async () => {
  const json = { title: '', lines: [null, { keep: 'yes' }] }
  standIn.faults.add({ path: '/api/scan/enrich', times: 2, json })
  const app = await newApp()
  const id = await app.scan()
  expect(await app.atRest(id)).toMatchObject({ aiState: 'failed', aiError: 'failed', ai: null })
  await app.runAi(id)
  expect(await app.atRest(id)).toMatchObject({ aiState: 'done', ai: { lines: [{ text: '小心地滑' }, {}] } })
})

test('a scan that is deleted while the AI works on it leaves nothing and doesn’t come back', async () => {
  standIn.faults.add({ path: '/api/scan/enrich/stream', pauseMs: 1000 })
  const app = await newApp()
  const id = await app.scan()
  await until(() => expect(asked()).toContain('/api/scan/enrich/stream'))
  app.deleteScan(id)
  expect(app.stored()).toEqual([])
  expect(await app.atRest(id)).toBeNull()
  await until(() => expect(app.copies()).toEqual([]))
  expect(app.stored()).toEqual([])
})

test('what was cut off when the app was closed goes on with the lines that were there', async () => {
  const app = await newApp()
  app.setSetting('scan_auto_ai', '0')
  const [run, menu] = [await app.scan(), await app.scan()]
  await Promise.all([run, menu].map(app.atRest))
  const line = { keep: true, text: '小心地滑', en: 'Old', fixes: 1, words: [] }
  app.updateScan(run, {
    aiState: 'run',
    ai: { title: 'Kept', version: '', lines: [line, null], partial: true },
  })
  app.updateScan(menu, { menu: { version: '', kind: 'menu', boards: [], dishes: [], state: 'run' } })
  standIn.faults.add({ path: '/api/scan/enrich', status: 500, times: 2 })
  app.keepScansGoing()
  await until(() => expect(app.getScan(menu)!.menu!.state).toBe('done'))
  expect(await app.atRest(run)).toMatchObject({
    aiState: 'failed',
    ai: { title: 'Kept', lines: [line, null] },
  })
})

test('without a reader on the device the server reads, once it can be reached', async () => {
  device.available = false
  standIn.faults.add({ path: '/api/scan/ocr', body: 'cut' })
  const app = await newApp()
  app.setSetting('scan_auto_ai', '0')
  const id = await app.scan()
  expect(await app.atRest(id)).toMatchObject({ ocrState: 'pending' })
  app.keepScansGoing()
  await until(() => expect(app.getScan(id)!.ocr?.source).toBe('server'))
})

test('what was begun signed out goes on for whoever signs in, and ends when they leave', async () => {
  const begun = () => until(() => expect(asked()).toContain('/api/scan/enrich/stream'))
  for (const path of ['/api/scan/enrich/stream', '/api/scan/menu/stream'])
    standIn.faults.add({ path, pauseMs: 700, times: 2 })
  const app = await newApp()
  const first = await app.scan()
  await begun()
  await app.register('ann@example.org', 'long enough')
  app.setPhotoUsage(7, 9)
  expect(await app.atRest(first)).toMatchObject({ aiState: 'done' })
  expect(app.getCachedUsage()).toMatchObject({ photoRemaining: 7, photoLimit: 9 })

  requests = []
  const second = await app.scan()
  await begun()
  app.updateScan(first, { aiState: 'wait' })
  requests = []
  await app.logout()
  await app.register('bob@example.org', 'long enough')
  app.keepScansGoing()
  expect(await app.atRest(second)).toMatchObject({ ocrState: 'done', aiState: 'failed' })
  expect(app.getScan(first)).toMatchObject({ aiState: 'done', aiError: 'failed' })
  expect(asked()).toEqual([])
  await app.runAi(second)
  expect(app.getScan(second)).toMatchObject({ aiState: 'done' })
})

test('a photo that is still being read when its user leaves isn’t improved by itself', async () => {
  let finishReading!: (ocr: OcrResult) => void
  device.recognize.mockReturnValue(new Promise((resolve) => (finishReading = resolve)))
  const app = await newApp()
  await app.register('ann@example.org', 'long enough')
  const id = await app.scan()
  await app.logout()
  finishReading(reading())
  await until(() => expect(app.getScan(id)!.ocrState).toBe('done'))
  expect([app.getScan(id)!.aiState, asked()]).toEqual(['off', []])
})

test('what was refused to one user isn’t asked for again in the next one’s name', async () => {
  standIn.faults.add({ path: '/api/scan/photo', status: 401, delayMs: 1500 })
  const app = await newApp()
  await app.register('ann@example.org', 'long enough')
  const id = await app.scan()
  const activity = () => app.scanActivity(app.getScan(id)!, 'online')
  await until(() => expect(activity()).toMatchObject({ step: 'send' }))
  await new Promise((resolve) => setTimeout(resolve, 500))
  await app.logout()
  await app.register('bob@example.org', 'long enough')
  expect(await app.atRest(id)).toMatchObject({ aiState: 'failed' })
  await until(() => expect(asked()).toHaveLength(1))
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(asked()).toEqual(['/api/scan/photo'])
})

test('when all scans are deleted, one whose photo is still being stored goes with them', async () => {
  const app = await newApp()
  const kept = await app.scan()
  await app.atRest(kept)
  const late = app.startScan(await app.takePhoto())
  app.deleteAllScans()
  await expect(late).rejects.toThrow('deleted meanwhile')
  expect([app.getScan(kept), app.stored()]).toEqual([null, []])
})
