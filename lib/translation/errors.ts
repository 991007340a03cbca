/** Why a translation failed, as it is stored and as the screens explain it. */
export type TranslateErrorCode =
  | 'network'
  | 'timeout'
  /** The day's translations are used up. */
  | 'rate_limited'
  /** The server still works on an earlier request for the same translation. */
  | 'busy'
  | 'ai_overloaded'
  | 'ai_paused'
  | 'ai_rate_limited'
  | 'ai_error'
  | 'parse_error'
  | 'server_error'
  | 'cancelled'

/** What an answer other than a success means; `body` is its JSON, where it had any. */
export function errorFromResponse(status: number, body: unknown): TranslateErrorCode {
  const { error, paused } = Object(body) as { error?: unknown; paused?: unknown }
  if (status === 429) {
    if (error === 'Translation already in progress') return 'busy'
    const isTooFast = error === 'Too many requests. Please slow down.' || error === 'ai_rate_limited'
    return isTooFast ? 'ai_rate_limited' : 'rate_limited'
  }
  if (error === 'ai_overloaded') return paused === true ? 'ai_paused' : 'ai_overloaded'
  return error === 'ai_error' ? 'ai_error' : 'server_error'
}

const STREAM_ERRORS = [
  'ai_error',
  'ai_overloaded',
  'ai_rate_limited',
  'parse_error',
  'server_error',
  'timeout',
] as const

export const errorFromStream = (code: unknown): TranslateErrorCode =>
  STREAM_ERRORS.find((known) => known === code) ?? 'server_error'
