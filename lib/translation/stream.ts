import { devLog, devWarn, errorMessage } from '@/lib/dev-log'
import { createEventParser, readText } from '@/lib/server/event-stream'
import { apiUrl, hasServer, noteRequestFailed } from '@/lib/server/origins'
import { TimeoutError } from '@/lib/server/request'
import { onAppActive } from '@/platform/app-state'
import {
  CANCELLED,
  parseRefusal,
  refusal,
  translateBody,
  translateTextV2,
  withFreshToken,
  type TranslateReply,
} from './client'
import { reportTranslateDelivery, type DeliveryReport } from './delivery-reports'
import type { TranslationResult } from './result'
import { createTranslateStreamHandler, type TranslateStreamOutcome } from './stream-handler'
import { setTranslateUsage, setUsageFromHeaders } from './usage'

const HEAD_TIMEOUT_MS = 10_000
const IDLE_MS = 30_000
/** How long the stream may take to begin, and then stay silent, before the plain request is sent as well. */
const RESCUE_MS = 4_000
const QUIET_MS = 12_000
const MOST_REJOINS = 1

type Options = {
  signal: AbortSignal
  onPartial: (result: TranslationResult) => void
  /** The plain request is sent as well. */
  onRescue: () => void
  asTyped?: boolean
}

type Settled = { reply: TranslateReply; outcome?: DeliveryReport['outcome'] }

/**
 * Asks for a translation that arrives bit by bit. On a bad connection it asks the plain way as well, and takes the
 * first good answer: the server knows both for the same translation.
 */
export async function streamTranslation(
  text: string,
  clientId: string,
  { signal, onPartial, onRescue, asTyped = false }: Options,
): Promise<TranslateReply> {
  if (signal.aborted) return CANCELLED
  if (!hasServer()) return { ok: false, error: 'network' }

  const startedAt = Date.now()
  const steps: string[] = []
  const note = (what: string) => {
    steps.push(`${inSeconds(Date.now() - startedAt)} ${what}`)
    devWarn(`translate ${clientId}: ${what}`)
  }

  // ends whatever still runs once there is an answer
  const ending = new AbortController()
  const end = () => ending.abort()
  signal.addEventListener('abort', end)

  let timer: ReturnType<typeof setTimeout> | undefined
  let plain: Promise<Settled> | undefined
  let onPlain: (answer: Promise<Settled>) => void
  const rescued = new Promise<Settled>((resolve) => (onPlain = resolve))

  function askPlainly(why = ''): Promise<Settled> {
    clearTimeout(timer)
    if (!plain) {
      onRescue()
      note(`${why}asking the plain way too`)
      plain = translateTextV2(text, clientId, ending.signal, asTyped).then((reply) => {
        if ('cancelled' in reply) return { reply }
        note(reply.ok ? 'the plain request answered' : `the plain request failed: ${reply.error}`)
        const isLost = !reply.ok && (reply.error === 'network' || reply.error === 'timeout')
        return { reply, outcome: isLost ? 'failed' : 'plain' }
      })
      onPlain(plain)
    }
    return plain
  }
  function rescueAfter(ms: number, why: string) {
    clearTimeout(timer)
    if (!plain && !ending.signal.aborted)
      timer = setTimeout(() => askPlainly(`${why} ${inSeconds(ms)}, `), ms)
  }
  const heard = () => rescueAfter(QUIET_MS, 'stream quiet for')

  async function askForStream(): Promise<Settled> {
    for (let rejoins = 0; ; rejoins++) {
      const attempt = await streamOnce(text, clientId, asTyped, ending.signal, onPartial, heard)
      if (attempt.kind === 'stopped') return { reply: CANCELLED }
      if (attempt.kind === 'answer') {
        const { reply } = attempt
        if ('error' in reply && steps.length > 0) note(`the stream answered: ${reply.error}`)
        return { reply, outcome: rejoins > 0 ? 'stream-rejoined' : 'stream' }
      }
      note(`stream ${attempt.why}`)
      const plainAnswer = askPlainly()
      if (!attempt.mayRejoin || rejoins === MOST_REJOINS) return plainAnswer
      note('joining the stream again')
    }
  }

  rescueAfter(RESCUE_MS, 'no reply after')
  const streamed = askForStream()
  const { reply, outcome } = await Promise.race([
    streamed,
    // a plain answer that is none leaves it to the stream
    rescued.then((answer) => (answer.reply.ok ? answer : streamed)),
  ])
  clearTimeout(timer)
  signal.removeEventListener('abort', end)
  end()
  if (signal.aborted) return CANCELLED
  if (outcome && steps.length > 0)
    reportTranslateDelivery({ clientId, outcome, ms: Date.now() - startedAt, steps })
  else if (reply.ok) reportTranslateDelivery()
  return reply
}

const inSeconds = (ms: number) => `${(ms / 1000).toFixed(1)} s`

type Attempt =
  | { kind: 'answer'; reply: TranslateReply }
  /** `mayRejoin`: the server has begun, and may go on where it is asked again. */
  | { kind: 'break'; why: string; mayRejoin: boolean }
  | { kind: 'stopped' }

const STALE = 'stale after the app came back'
const LATE = 'got no response in time'

async function streamOnce(
  text: string,
  clientId: string,
  asTyped: boolean,
  stopSignal: AbortSignal,
  onPartial: (result: TranslationResult) => void,
  onHeard: () => void,
): Promise<Attempt> {
  if (stopSignal.aborted) return { kind: 'stopped' }
  const handler = createTranslateStreamHandler(text, onPartial)
  const controller = new AbortController()
  const { signal } = controller
  const stop = () => controller.abort()
  stopSignal.addEventListener('abort', stop)

  let givenUp: string | undefined
  const giveUp = (why: string) => {
    givenUp = why
    stop()
  }
  let heardAt = Date.now()
  const hear = () => {
    heardAt = Date.now()
    onHeard()
  }
  // a phone drops connections of apps that aren't on screen, and doesn't tell
  const forgetReturns = onAppActive(() => {
    if (Date.now() - heardAt > QUIET_MS) giveUp(STALE)
  })

  let origin = ''
  let isReading = false
  const breakOff = (why: string, mayRejoin = handler.sawEvent()): Attempt => ({
    kind: 'break',
    why,
    mayRejoin,
  })
  try {
    const response = await withFreshToken((headers) => {
      origin = apiUrl()
      const timer = setTimeout(() => giveUp(LATE), HEAD_TIMEOUT_MS)
      return fetch(`${origin}/api/translate/stream`, {
        method: 'POST',
        headers: { ...headers, Accept: 'text/event-stream' },
        body: translateBody(text, clientId, asTyped),
        signal,
      }).finally(() => clearTimeout(timer))
    })
    isReading = true
    hear()
    devLog(`Translate stream: ${response.status}`)
    setUsageFromHeaders(response.headers, false)
    const { body } = response
    const read = (onText: (text: string) => boolean | void) =>
      body && readText(body, { idleMs: IDLE_MS, signal, onText })

    if (!response.ok) {
      let refused = ''
      await read((piece) => void (refused += piece))
      const why = parseRefusal('Translate stream', refused)
      return typeof Object(why).error === 'string'
        ? { kind: 'answer', reply: refusal('Translate stream', response.status, why) }
        : breakOff(`got HTTP ${response.status}`)
    }
    const type = response.headers.get('Content-Type')
    if (!body || !type?.includes('text/event-stream'))
      return breakOff(`got an unexpected response (${type ?? 'no content type'})`)

    const parse = createEventParser(handler.onEvent)
    await read((piece) => {
      hear()
      parse(piece)
      return handler.outcome() !== null
    })
    const outcome = handler.outcome()
    return outcome ? { kind: 'answer', reply: toReply(outcome) } : breakOff('ended without done')
  } catch (error) {
    if (stopSignal.aborted) return { kind: 'stopped' }
    if (!isReading && givenUp !== STALE) noteRequestFailed(origin)
    if (givenUp) return breakOff(givenUp, isReading)
    if (error instanceof TimeoutError) return breakOff('went idle')
    return breakOff(`${isReading ? 'read' : 'request'} failed: ${errorMessage(error)}`)
  } finally {
    forgetReturns()
    stopSignal.removeEventListener('abort', stop)
    stop()
  }
}

function toReply(outcome: TranslateStreamOutcome): TranslateReply {
  if (outcome.kind === 'error') return { ok: false, error: outcome.error }
  const { raw, result, remaining, limit } = outcome
  if (remaining !== undefined && limit !== undefined) setTranslateUsage(remaining, limit)
  devLog('Translate stream done')
  return { ok: true, data: raw, result }
}
