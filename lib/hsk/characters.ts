import { getDb } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { marks } from '@/lib/dictionary/light-rows'
import { compareText } from './browse-list'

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

/** Sorts after every letter. */
const AFTER_Z = '~'

/** Characters without a rank count as the rarest, those without an entry come after Z. */
export function sortChars(chars: readonly string[], sort: string, keys: Map<string, CharacterKey>): string[] {
  const rank = (char: string) => keys.get(char)?.frequency ?? Number.MAX_SAFE_INTEGER
  const pinyin = (char: string) => keys.get(char)?.pinyinPlain ?? AFTER_Z
  const byPinyin = (a: string, b: string) => compareText(pinyin(a), pinyin(b))
  const orders: Record<string, (a: string, b: string) => number> = {
    frequency: (a, b) => rank(a) - rank(b) || byPinyin(a, b),
    'frequency-desc': (a, b) => rank(b) - rank(a) || byPinyin(a, b),
    'pinyin-desc': (a, b) => byPinyin(b, a),
  }
  return [...chars].sort(orders[sort] ?? byPinyin)
}

export const GRID_GAP = 8
const GRID_MARGINS = 2 * 16
const SMALLEST_SLOT = 64
const FEWEST_COLUMNS = 6

/** How many tiles stand side by side in a grid of this width, and how wide they are. */
export function characterGrid(width: number): { columns: number; side: number } {
  const inner = width - GRID_MARGINS
  const columns = Math.max(FEWEST_COLUMNS, Math.floor((inner + GRID_GAP) / SMALLEST_SLOT))
  return { columns, side: Math.floor((inner - (columns - 1) * GRID_GAP) / columns) }
}

export const inRowsOf = (columns: number, chars: readonly string[]): string[][] =>
  Array.from({ length: Math.ceil(chars.length / columns) }, (_, i) =>
    chars.slice(i * columns, (i + 1) * columns),
  )
