import { getSetting, setSetting } from '@/lib/database/connection'
import { ROUND_MAX } from './practice-sources'

/** The number of words in a round. Earlier versions of the app kept it under another key. */
export function readRoundSize(key: string, legacyKey: string, fallback: number): number {
  const size = parseRoundSize(getSetting(key))
  if (size) return size
  const legacySize = parseRoundSize(getSetting(legacyKey))
  if (legacySize) saveRoundSize(key, legacySize)
  return legacySize ?? fallback
}

export const saveRoundSize = (key: string, size: number): void =>
  setSetting(key, String(Math.min(ROUND_MAX, Math.max(1, Math.trunc(size)))))

function parseRoundSize(text: string | null): number | null {
  const size = parseInt(text ?? '', 10)
  return size >= 1 && size <= ROUND_MAX ? size : null
}
