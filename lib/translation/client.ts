import { devError, devLog, devWarn } from '@/lib/dev-log'
import { apiUrl, hasServer, noteRequestFailed } from '@/lib/server/origins'
import { send } from '@/lib/server/request'
import { getAuthHeaders, tryRefreshTokens } from '@/lib/server/session'
import { currentSession } from '@/lib/server/tokens'
import { TimeoutError } from '@/lib/with-timeout'
import { errorFromResponse, type TranslateErrorCode } from './errors'
import { readNewAnswer } from './read-result'
import type { TranslationResult } from './result'
import { setUsageFromHeaders } from './usage'

const TIMEOUT_MS = 70_000
const CANCEL_TIMEOUT_MS = 10_000

export type TranslateReply =
  | {
      ok: true
      /** The answer as it came, which the history keeps. */
      data: unknown
      result: TranslationResult
    }
  | { ok: false; error: TranslateErrorCode; cancelled?: undefined }
  /** Nothing is to be told or kept. */
  | { ok: false; cancelled: true }

export const CANCELLED: TranslateReply = { ok: false, cancelled: true }
const failure = (error: TranslateErrorCode): TranslateReply => ({ ok: false, error })

/** What both ways of asking send. The server knows a repeated request by the id of its entry. */
export const translateBody = (text: string, clientId: string, asTyped: boolean): string =>
  JSON.stringify({ text, clientId, format: 2, ...(asTyped && { asTyped }) })

/** Sends a request, and once more with a new token when the old one has run out and nobody else has signed in. */
export async function withFreshToken<Response extends { status: number }>(
  request: (headers: Record<string, string>) => Promise<Response>,
): Promise<Response> {
  const attempt = async () => request({ ...(await getAuthHeaders()), 'Content-Type': 'application/json' })
  const session = currentSession()
  const response = await attempt()
  const isRenewed = response.status === 401 && (await tryRefreshTokens()) === 'refreshed'
  return isRenewed && session === currentSession() ? attempt() : response
}

/** Asks for a translation in one piece. */
export async function translateTextV2(
  text: string,
  clientId: string,
  signal: AbortSignal,
  asTyped = false,
): Promise<TranslateReply> {
  if (signal.aborted) return CANCELLED
  if (!hasServer()) return failure('network')
  const body = translateBody(text, clientId, asTyped)
  let origin = ''
  try {
    const answer = await withFreshToken((headers) => {
      origin = apiUrl()
      return send(`${origin}/api/translate`, { method: 'POST', headers, body, signal }, TIMEOUT_MS)
    })
    devLog(`Translate: ${answer.status}`)
    setUsageFromHeaders(answer.headers)
    if (!answer.ok)
      return translateRefusal('Translate', answer.status, parseRefusal('Translate', await answer.text()))
    const data = await answer.json()
    const result = readNewAnswer(data, text)
    if (result) return { ok: true, data, result }
    devError('Translate parse error: no usable result')
    return failure('parse_error')
  } catch (error) {
    if (signal.aborted) return CANCELLED
    noteRequestFailed(origin)
    devError('Translate network error', error)
    return failure(error instanceof TimeoutError ? 'timeout' : 'network')
  }
}

/** The JSON of an answer that isn't a success; null when something else on the way answered. */
export function parseRefusal(what: string, text: string): unknown {
  try {
    return JSON.parse(text)
  } catch (error) {
    devWarn(`${what}: the body is not JSON`, error)
    return null
  }
}

export function translateRefusal(what: string, status: number, body: unknown): TranslateReply {
  const code = errorFromResponse(status, body)
  if (code === 'busy') devLog(`${what} ${status}: the server is finishing an earlier translation`)
  else devError(`${what} ${status}: ${JSON.stringify(body)}`)
  return failure(code)
}

/** Stops a translation that the server may still work on. */
export async function cancelTranslationOnServer(clientId: string): Promise<void> {
  if (!hasServer()) return
  try {
    const headers = { ...(await getAuthHeaders()), 'Content-Type': 'application/json' }
    const request = { method: 'POST', headers, body: JSON.stringify({ clientId }) }
    const answer = await send(`${apiUrl()}/api/translate/cancel`, request, CANCEL_TIMEOUT_MS)
    setUsageFromHeaders(answer.headers)
    if (!answer.ok) devWarn(`Translate cancel ${answer.status}`)
  } catch (error) {
    devWarn('Translate cancel failed', error)
  }
}
