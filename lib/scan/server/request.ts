import { devLog, devWarn, errorMessage } from '@/lib/dev-log'
import { createEventParser, readStream } from '@/lib/server/event-stream'
import { apiUrl, hasServer, noteRequestFailed } from '@/lib/server/origins'
import { send, type Answer } from '@/lib/server/request'
import { currentSession } from '@/lib/server/tokens'
import { withFreshToken } from '@/lib/translation/client'
import { setUsageFromHeaders } from '@/lib/translation/usage'
import { TimeoutError } from '@/lib/with-timeout'
import { encodeForm, type FormPart } from './form'
import { failed, refusal, type ScanReply } from './reply'

const HEAD_TIMEOUT_MS = 30_000

/** An answer with its JSON, which is null when the server sent none. */
export type JsonAnswer = Pick<Answer, 'ok' | 'status' | 'headers'> & {
  json: unknown
  /** The user who asked is still the one who uses the app. */
  isForUser: boolean
}

/** Sends a form and waits for the whole answer. Without one it gives why. */
export async function post(
  path: string,
  parts: FormPart[],
  timeoutMs: number,
  signal?: AbortSignal,
): Promise<JsonAnswer | ReturnType<typeof failed>> {
  if (!hasServer()) return failed('network')
  const session = currentSession()
  const { body, type } = encodeForm(parts)
  let origin = ''
  try {
    const answer = await withFreshToken((headers) => {
      origin = apiUrl()
      const request = { method: 'POST', headers: { ...headers, 'Content-Type': type }, body, signal }
      return send(`${origin}${path}`, request, timeoutMs)
    })
    devLog(`${path}: ${answer.status}`)
    const { ok, status, headers } = answer
    const json = parse(path, await answer.text())
    return { ok, status, headers, json, isForUser: session === currentSession() }
  } catch (error) {
    if (signal?.aborted) {
      devWarn(`${path}: stopped`)
      return failed('failed')
    }
    noteRequestFailed(origin)
    devWarn(`${path}: no answer`, (error as Error).cause ?? error)
    return failed(error instanceof TimeoutError ? 'timeout' : 'network')
  }
}

function parse(what: string, text: string): unknown {
  if (!text) return null
  try {
    return JSON.parse(text)
  } catch (error) {
    devWarn(`${what}: unreadable answer`, error)
    return null
  }
}

export type StreamOptions = {
  /** How long the server may be silent. */
  idleMs: number
  signal: AbortSignal
  onHeard: () => void
  onEvent: (event: string, data: unknown) => void
}

/** Sends a form and hands over the events of the answer as they come. Ok when the answer has come to its end. */
export async function streamEvents(
  path: string,
  parts: FormPart[],
  { idleMs, signal, onHeard, onEvent }: StreamOptions,
): Promise<ScanReply<undefined>> {
  if (!hasServer()) return failed('network')
  const session = currentSession()
  const start = Date.now()
  const { body, type } = encodeForm(parts)
  const controller = new AbortController()
  const stop = () => controller.abort()
  signal.addEventListener('abort', stop)
  let isLate = false
  let origin = ''
  try {
    const response = await withFreshToken((headers) => {
      origin = apiUrl()
      const timer = setTimeout(() => {
        isLate = true
        stop()
      }, HEAD_TIMEOUT_MS)
      return fetch(`${origin}${path}`, {
        method: 'POST',
        headers: { ...headers, 'Content-Type': type, Accept: 'text/event-stream' },
        body,
        redirect: 'error',
        signal: controller.signal,
      }).finally(() => clearTimeout(timer))
    })
    devLog(`${path}: ${response.status} after ${Date.now() - start} ms`)
    if (session === currentSession()) setUsageFromHeaders(response.headers, false)
    if (!response.body) return failed('failed')

    let refused = ''
    const parseEvents = createEventParser(({ event, data }) => {
      const json = parse(`${path} ${event}`, data)
      if (json !== null) onEvent(event, json)
    })
    await readStream(response.body, {
      idleMs,
      signal: controller.signal,
      onText(text) {
        onHeard()
        if (response.ok) parseEvents(text)
        else refused += text
      },
    })
    devLog(`${path}: ended after ${Date.now() - start} ms`)
    if (response.ok) return { ok: true, data: undefined }
    return failed(refusal(response.status, Object(parse(path, refused)).error))
  } catch (error) {
    if (signal.aborted) {
      devLog(`${path}: stopped (${errorMessage(error)})`)
      return failed('failed')
    }
    noteRequestFailed(origin)
    devWarn(`${path}: no answer`, error)
    return failed(isLate || error instanceof TimeoutError ? 'timeout' : 'network')
  } finally {
    signal.removeEventListener('abort', stop)
    stop()
  }
}
