import type { PhotoBox } from '@/lib/scan/menu'
import { readFileAsText } from '@/tests/fixtures/reader'
import { readForm } from '../form'
import { enrich, readMenu } from '../photo-reader'
import { EventStream, refuse, Reply, type Call } from '../router'
import type { RouteModule } from '../stand-in'
import { countUses } from '../uses'

const LINES_AT_ONCE = 5

export const scanRoutes: RouteModule = (server) => {
  const usageOf = countUses(server)
  const counted = server.keep<Record<string, true>>('counted-photos', {})
  /** Runs whose photo has arrived. What it shows is known by its lines. */
  const photos = new Set<string>()

  /** A run takes one photo of the day, however many calls it makes. */
  function run(call: Call) {
    const form = readForm(call)
    const text = (name: string) => form.get(name)?.toString() ?? ''
    const runId = text('runId')
    if (!form.has('image') && !photos.has(runId)) return refuse(409, 'photo_missing')
    const { used, left } = usageOf(call)
    if (!counted[runId]) {
      if (left().photoRemaining === 0) throw new Reply(429, { error: 'limit' }, headersOf(left()))
      used.photos++
      counted[runId] = true
    }
    const { photoRemaining: photosRemaining, photoLimit: photosLimit } = left()
    return {
      lines: JSON.parse(text('lines')) as string[],
      boxes: JSON.parse(text('boxes')) as PhotoBox[],
      headers: headersOf(left()),
      counts: { photosRemaining, photosLimit },
    }
  }

  return {
    'POST /api/scan/ocr': async (call) => {
      const image = readForm(call).get('image')
      if (!image) return refuse(400, 'no photo')
      const { width, height, lines } = await readFileAsText(image).catch(() => refuse(400, 'unreadable'))
      return { w: width, h: height, lines }
    },
    'POST /api/scan/photo': (call) => {
      const form = readForm(call)
      if (!form.get('image')?.length) return refuse(400, 'upload_incomplete')
      photos.add(form.get('runId')!.toString())
      return {}
    },
    'POST /api/scan/enrich': (call) => {
      const { lines, headers } = run(call)
      return new Reply(200, enrich(lines), headers)
    },
    'POST /api/scan/enrich/stream': (call) => {
      const { lines, headers, counts } = run(call)
      const result = enrich(lines)
      const slices = Array.from({ length: Math.ceil(lines.length / LINES_AT_ONCE) }, (_, i) => {
        const from = i * LINES_AT_ONCE
        const slice = result.lines.slice(from, from + LINES_AT_ONCE)
        return {
          event: 'lines',
          data: { from, to: from + slice.length - 1, title: result.title, lines: slice },
        }
      })
      const events = [...slices, { event: 'done', data: { ...result, ...counts } }]
      return new Reply(200, new EventStream(events), headers)
    },
    'POST /api/scan/menu': (call) => {
      const { lines, boxes, headers } = run(call)
      return new Reply(200, readMenu(lines, boxes), headers)
    },
    'POST /api/scan/menu/stream': (call) => {
      const { lines, boxes, headers, counts } = run(call)
      const { kind, version, boards, dishes } = readMenu(lines, boxes)
      const events = [
        { event: 'kind', data: { kind, version } },
        { event: 'boards', data: { boards } },
        ...dishes.map((data) => ({ event: 'dish', data })),
        { event: 'done', data: counts },
      ]
      return new Reply(200, new EventStream(events), headers)
    },
  }
}

const headersOf = (usage: { photoRemaining: number; photoLimit: number }) => ({
  'X-Photos-Remaining': String(usage.photoRemaining),
  'X-Photos-Limit': String(usage.photoLimit),
})
