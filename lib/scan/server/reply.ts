/** Why the server did nothing for a photo. */
export type ScanErrorCode =
  | 'busy'
  | 'unreadable'
  /** No photos left today. */
  | 'limit'
  /** The server no longer has the photo of this run. */
  | 'photo_missing'
  | 'ai_overloaded'
  | 'timeout'
  | 'network'
  | 'failed'

export type ScanReply<Data> = { ok: true; data: Data } | { ok: false; error: ScanErrorCode }

export const failed = (error: ScanErrorCode) => ({ ok: false, error }) as const

/** What the AI's refusals mean. */
export function refusal(status: number, error: unknown): ScanErrorCode {
  if (status === 429) return error === 'limit' ? 'limit' : 'busy'
  if (status === 409 && error === 'photo_missing') return 'photo_missing'
  return error === 'ai_overloaded' ? 'ai_overloaded' : 'failed'
}
