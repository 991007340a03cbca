import { getDb } from '@/lib/database/connection'
import { marks } from '@/lib/dictionary/light-rows'
import { normalizePinyinQuery } from '@/lib/dictionary/pinyin-keys'
import { commonWordsWith } from './characters'
import { compareByCommonness } from './commonness'
import type { SearchMatch } from './match'

/** A piece of a query such as 中hua: one character, or a run of pinyin. */
export interface MixedPart {
  type: 'hanzi' | 'pinyin'
  text: string
}

/** How each character is read, without tones. */
type Readings = Map<string, string[]>

const CANDIDATES = 500

/** Words whose characters are partly written and partly spelled by the query. */
export function searchMixed(q: string, limit: number): SearchMatch[] {
  const parts = splitMixed(q)
  const character = parts.find((part) => part.type === 'hanzi')!.text
  const candidates = commonWordsWith(character, CANDIDATES).sort((a, b) => compareByCommonness(a, b))
  const readings = readCharacters(candidates.map((entry) => entry.simplified).join(''))
  const matches: SearchMatch[] = []
  for (const entry of candidates) {
    if (matches.length === limit) break
    if (matchesMixed(entry.simplified, parts, readings)) matches.push({ entry, matchType: 'mixed' })
  }
  return matches
}

export function splitMixed(q: string): MixedPart[] {
  const pieces = q.match(/[\u4E00-\u9FFF]|[a-zA-Zü1-5]+/g) ?? []
  return pieces
    .map((piece): MixedPart =>
      /[\u4E00-\u9FFF]/.test(piece)
        ? { type: 'hanzi', text: piece }
        : { type: 'pinyin', text: normalizePinyinQuery(piece) },
    )
    .filter((part) => part.text)
}

function readCharacters(text: string): Readings {
  const characters = [...new Set(text)]
  const rows = getDb().all<{ simplified: string; pinyin_nospace: string }>(
    `SELECT DISTINCT simplified, pinyin_nospace FROM dictionary
     WHERE simplified IN ${marks(characters)} AND pinyin_nospace <> ''`,
    characters,
  )
  // The letters of 卡拉OK are typed as they are
  const readings: Readings = new Map(
    characters.map((character) => [character, /[a-z]/i.test(character) ? [character.toLowerCase()] : []]),
  )
  for (const { simplified, pinyin_nospace } of rows) readings.get(simplified)!.push(pinyin_nospace)
  return readings
}

/** Whether the parts, one after another, stand for neighbouring characters of the word. */
export function matchesMixed(word: string, parts: MixedPart[], readings: Readings): boolean {
  if (parts.length === 0 || parts.length > word.length) return false
  for (let start = 0; start < word.length; start++)
    if (tryMatchParts(word, start, parts, readings)) return true
  return false
}

function tryMatchParts(word: string, position: number, parts: MixedPart[], readings: Readings): boolean {
  const [part, ...rest] = parts
  if (!part) return true
  if (position >= word.length) return false
  return part.type === 'hanzi'
    ? word[position] === part.text && tryMatchParts(word, position + 1, rest, readings)
    : tryMatchPinyinRun(word, position, part.text, rest, readings)
}

/** A run of pinyin spells whole characters; only the last one may be just begun. */
function tryMatchPinyinRun(
  word: string,
  position: number,
  run: string,
  rest: MixedPart[],
  readings: Readings,
): boolean {
  return (readings.get(word[position] ?? '') ?? []).some((reading) =>
    reading.startsWith(run)
      ? tryMatchParts(word, position + 1, rest, readings)
      : run.startsWith(reading) &&
        tryMatchPinyinRun(word, position + 1, run.slice(reading.length), rest, readings),
  )
}
