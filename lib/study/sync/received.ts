import { LATEST_TIME } from '@/lib/database/edit-time'

// Values as other devices and the server have written them. What can't be one is as good as missing.

/** Also one that was sent as text. */
export function numberIn(value: unknown): number | undefined {
  const isDigits = typeof value === 'string' && value.trim() !== ''
  const number = typeof value === 'number' || isDigits ? Number(value) : NaN
  return Number.isFinite(number) ? number : undefined
}

export function countIn(value: unknown): number | undefined {
  const count = numberIn(value)
  return count !== undefined && count >= 0 && count <= Number.MAX_SAFE_INTEGER ? count : undefined
}

export function timeIn(value: unknown): number | undefined {
  const time = numberIn(value)
  return time !== undefined && time > 0 && time <= LATEST_TIME ? time : undefined
}
