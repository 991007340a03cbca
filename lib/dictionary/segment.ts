import { getDb } from '@/lib/database/connection'
import { rowToWord, type Word, type DictionaryRow } from './entry'

/** A piece of Chinese text; `entry` is null for what the dictionary lacks and for what is not Chinese. */
export interface ChineseSegment {
  text: string
  entry: Word | null
}

const LONGEST_WORD = 12
const HAN = /[\u4E00-\u9FFF]/
const NEXT_HAN_OR_END = /[\u4E00-\u9FFF]|$/

/** Cuts a text into dictionary words, always taking the longest that begins where the last one ended. */
export function tokenizeChinese(text: string | null | undefined): ChineseSegment[] {
  const segments: ChineseSegment[] = []
  const headwords = headwordsIn(text ?? '')
  const entries = new Map<string, Word | null>()
  let rest = text ?? ''
  while (rest) {
    const word = candidatesAt(rest).find((candidate) => headwords.has(candidate))
    if (word && !entries.has(word)) entries.set(word, findHeadword(word))
    const piece = word ?? (HAN.test(rest[0]!) ? rest[0]! : untilHan(rest))
    rest = rest.slice(piece.length)
    if (piece.trim()) segments.push({ text: piece.trim(), entry: entries.get(piece) ?? null })
  }
  return segments
}

const untilHan = (text: string) => text.slice(0, text.search(NEXT_HAN_OR_END))

/** What could be a word at the beginning of a text, the longest first. */
function candidatesAt(text: string): string[] {
  if (!HAN.test(text.charAt(0))) return []
  const length = Math.min(LONGEST_WORD, text.length)
  return Array.from({ length }, (_, i) => text.slice(0, length - i))
}

/** The dictionary has sentences too, 我想买这个 for one, which hide the words that they are made of. */
const IS_SENTENCE = "type = 'phrase' AND pinyin LIKE '% % %'"

/** The words that stand anywhere in a text, read at once. */
function headwordsIn(text: string): Set<string> {
  const candidates = new Set(
    Array.from({ length: text.length }, (_, i) => candidatesAt(text.slice(i))).flat(),
  )
  const rows = getDb().all<{ word: string }>(
    ['simplified', 'traditional']
      .map(
        (script) =>
          `SELECT ${script} AS word FROM dictionary
           WHERE ${script} IN (SELECT value FROM json_each(?1)) AND NOT (${IS_SENTENCE})`,
      )
      .join(' UNION '),
    [JSON.stringify([...candidates])],
  )
  return new Set(rows.map(({ word }) => word))
}

function findHeadword(text: string): Word | null {
  const row = getDb().first<DictionaryRow>(
    'SELECT * FROM dictionary WHERE simplified = ? OR traditional = ? ORDER BY (entry_id = simplified) DESC LIMIT 1',
    [text, text],
  )
  return row && rowToWord(row)
}
