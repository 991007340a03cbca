import { getSetting, setSetting } from '@/lib/database/connection'
import { SETTINGS, type SettingKey } from '@/lib/database/setting-list'
import { ROUND_MAX } from './practice-sources'

type Size = Extract<SettingKey, `fc_${'review' | 'learn'}_${'round_size' | 'goal'}`>

/** The number of words in a round. Earlier versions of the app kept it under another key. */
export function readRoundSize(key: Size, legacyKey: Size, fallback: number): number {
  const size = storedSize(key)
  if (size) return size
  const legacySize = storedSize(legacyKey)
  if (legacySize) saveRoundSize(key, legacySize)
  return legacySize ?? fallback
}

export const saveRoundSize = (key: Size, size: number): void =>
  setSetting(key, String(Math.min(ROUND_MAX, Math.max(1, Math.trunc(size)))))

function storedSize(key: Size): number | null {
  const size = SETTINGS[key].parse(getSetting(key))
  return size >= 1 && size <= ROUND_MAX ? size : null
}
