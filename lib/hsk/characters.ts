import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { marks } from '@/lib/dictionary/light-rows'

/** What a list of characters is sorted by. */
export interface CharacterKey {
  frequency: number | null
  pinyinPlain: string
}

export function getCharacterKeys(chars: string[]): Map<string, CharacterKey> {
  if (chars.length === 0) return new Map()
  try {
    const rows = getDb().all<{ simplified: string; frequency: number | null; pinyin_plain: string }>(
      `SELECT simplified, frequency, pinyin_plain FROM dictionary
       WHERE entry_id = simplified AND simplified IN ${marks(chars)}`,
      chars,
    )
    return new Map(
      rows.map(({ simplified, frequency, pinyin_plain }) => [
        simplified,
        { frequency, pinyinPlain: pinyin_plain },
      ]),
    )
  } catch (error) {
    devWarn('character keys failed', error)
    return new Map()
  }
}
