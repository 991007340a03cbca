import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { TranslateReply } from './client'
import type { TranslationResult } from './result'

// The connection is played here, so that minutes of silence take no time.

type Play = (signal: AbortSignal) => Response | Promise<Response>

let stream: Play[]
let plain: Play[]
let reports: { outcome: string; steps: string[] }[]
let sent: string[]

const answer = { format: 2, translation: { text: 'Hello' } }
const json = (status: number, body: unknown): Play => {
  return () => new Response(JSON.stringify(body), { status })
}
const silence: Play = (signal) =>
  new Promise((_, reject) => signal.addEventListener('abort', () => reject(new Error('aborted'))))
const refused: Play = () => Promise.reject(new Error('refused'))
const after =
  (ms: number, play: Play): Play =>
  async (signal) => {
    await new Promise((resolve) => setTimeout(resolve, ms))
    return play(signal)
  }

const PART = 'event: part\r\ndata: {"field":"sentences","value":{"zh":"你好"}}\r\n\r\n'
const DONE = `event: done\ndata: ${JSON.stringify({ result: answer, remaining: 7, limit: 20 })}\n\n`

/** What is said and how many milliseconds nothing is; then the connection ends, breaks or stays silent. */
const says =
  (pieces: (string | number)[], ending: 'end' | 'break' | 'stay' = 'end'): Play =>
  () => {
    const body = new ReadableStream<Uint8Array>({
      async start(controller) {
        for (const piece of pieces) {
          if (typeof piece === 'number') await new Promise((resolve) => setTimeout(resolve, piece))
          else controller.enqueue(new TextEncoder().encode(piece))
        }
        if (ending === 'end') controller.close()
        if (ending === 'break') controller.error(new Error('reset'))
      },
      // the app may have turned away meanwhile
      cancel: () => void (pieces.length = 0),
    })
    return new Response(body, { headers: { 'Content-Type': 'text/event-stream; charset=utf-8' } })
  }

beforeEach(async () => {
  vi.resetModules()
  vi.stubEnv('EXPO_PUBLIC_API_URL', 'http://server')
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  vi.useFakeTimers()
  stream = []
  plain = []
  reports = []
  sent = []
  vi.stubGlobal('fetch', async (url: string, { body, signal }: { body: string; signal: AbortSignal }) => {
    const path = url.replace('http://server/api/translate', '')
    if (path === '/report') {
      reports.push(JSON.parse(body))
      return new Response('{}')
    }
    sent.push(path || 'plain')
    return (path === '/stream' ? stream : plain).shift()!(signal)
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.unstubAllEnvs()
})

async function ask(options: { abortAfter?: number } = {}) {
  const { streamTranslation } = await import('./stream')
  const stop = new AbortController()
  const partials: TranslationResult[] = []
  const onRescue = vi.fn()
  const startedAt = Date.now()
  let reply: TranslateReply | undefined
  let ms = 0
  const onPartial = (result: TranslationResult) => void partials.push(result)
  void streamTranslation('你好', 'id', { signal: stop.signal, onPartial, onRescue }).then((settled) => {
    reply = settled
    ms = Date.now() - startedAt
  })
  if (options.abortAfter) setTimeout(() => stop.abort(), options.abortAfter)
  await vi.advanceTimersByTimeAsync(180_000)
  const outcome = reply && ('error' in reply ? reply.error : reply.ok ? 'ok' : 'cancelled')
  return { outcome, seconds: Math.round(ms / 1000), partials, isRescued: onRescue.mock.calls.length > 0 }
}

test('an answer that streams in needs nothing else, however slowly it comes', async () => {
  stream = [after(3000, says([PART.slice(0, 30), 5000, PART.slice(30), 5000, DONE], 'stay'))]
  const { outcome, seconds, partials, isRescued } = await ask()
  expect([outcome, seconds, isRescued, sent, reports]).toEqual(['ok', 13, false, ['/stream'], []])
  expect(partials.map(({ sentences }) => sentences[0]!.zh)).toEqual(['你好'])
  const { getCachedUsage } = await import('./usage')
  expect(getCachedUsage()).toMatchObject({ translateRemaining: 7, translateLimit: 20 })
})

const good = json(200, answer)
const lost: [string, Play[], Play[], outcome: string, seconds: number, report?: string][] = [
  ['no stream, but a plain answer', [silence], [good], 'ok', 4, 'plain'],
  ['a late stream wins over a later plain answer', [after(5000, says([DONE]))], [silence], 'ok', 5, 'stream'],
  ['a stream that falls silent', [says([PART], 'stay'), silence], [good], 'ok', 12, 'plain'],
  [
    'a broken stream is joined again',
    [says([PART, 10], 'break'), says([DONE])],
    [silence],
    'ok',
    0,
    'stream-rejoined',
  ],
  [
    'a stream that broke twice',
    [says([PART, 10], 'break'), says([PART])],
    [json(500, {})],
    'server_error',
    0,
    'plain',
  ],
  ['nothing gets through', [refused], [refused], 'network', 0, 'failed'],
  ['a server that never answers', [silence], [silence], 'timeout', 74, 'failed'],
  ['a page of some proxy', [() => new Response('<p>', { status: 502 })], [good], 'ok', 0, 'plain'],
  ['a login page in place of the stream', [() => new Response('<p>')], [good], 'ok', 0, 'plain'],
  [
    'the plain request fails, the stream goes on',
    [says([PART, 20_000, DONE])],
    [refused],
    'ok',
    20,
    'stream',
  ],
  [
    'an answer that says nothing',
    [says([`event: done\ndata: {"result":{"format":2}}\n\n`])],
    [],
    'parse_error',
    0,
  ],
  ['a refusal is an answer', [json(429, { error: 'Daily limit reached' })], [], 'rate_limited', 0],
]
test.each(lost)('%s', async (_, streams, plains, outcome, seconds, report) => {
  stream = streams
  plain = plains
  expect(await ask()).toMatchObject({ outcome, seconds })
  expect(reports.map((each) => each.outcome)).toEqual(report ? [report] : [])
})

test('a cancelled request ends at once and reports nothing', async () => {
  stream = [says([PART], 'stay')]
  plain = [silence]
  expect(await ask({ abortAfter: 13_000 })).toMatchObject({ outcome: 'cancelled', seconds: 13 })
  expect([sent, reports]).toEqual([['/stream', 'plain'], []])
})
