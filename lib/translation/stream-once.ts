import { devLog, errorMessage } from '@/lib/dev-log'
import { createEventParser, readStream } from '@/lib/server/event-stream'
import { apiUrl, noteRequestFailed } from '@/lib/server/origins'
import { TimeoutError } from '@/lib/with-timeout'
import { onAppActive } from '@/platform/app-state'
import { parseRefusal, translateRefusal, translateBody, withFreshToken, type TranslateReply } from './client'
import type { TranslationResult } from './result'
import { createTranslateStreamHandler, type TranslateStreamOutcome } from './stream-handler'
import { setTranslateUsage, setUsageFromHeaders } from './usage'

const HEAD_TIMEOUT_MS = 10_000
const IDLE_MS = 30_000
/** A stream that has been silent for so long may be dead. */
export const QUIET_MS = 12_000

/** How one try to get an answer as a stream has ended. */
export type StreamAttempt =
  | { kind: 'answer'; reply: TranslateReply }
  /** `mayRejoin`: the server has begun, and may go on where it is asked again. */
  | { kind: 'break'; why: string; mayRejoin: boolean }
  | { kind: 'stopped' }

const STALE = 'stale after the app came back'
const LATE = 'got no response in time'

export async function streamOnce(
  text: string,
  clientId: string,
  asTyped: boolean,
  stopSignal: AbortSignal,
  onPartial: (result: TranslationResult) => void,
  onHeard: () => void,
): Promise<StreamAttempt> {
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
  const breakOff = (why: string, mayRejoin = handler.sawEvent()): StreamAttempt => ({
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
        redirect: 'error',
        signal,
      }).finally(() => clearTimeout(timer))
    })
    isReading = true
    hear()
    devLog(`Translate stream: ${response.status}`)
    setUsageFromHeaders(response.headers, false)
    const { body } = response
    const read = (onText: (text: string) => boolean | void) =>
      body && readStream(body, { idleMs: IDLE_MS, signal, onText })

    if (!response.ok) {
      let refused = ''
      await read((piece) => void (refused += piece))
      const why = parseRefusal('Translate stream', refused)
      return typeof Object(why).error === 'string'
        ? { kind: 'answer', reply: translateRefusal('Translate stream', response.status, why) }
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
