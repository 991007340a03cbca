import { getDb } from '@/lib/database/connection'
import { numberLookup } from '@/lib/numbers/measure-reading'
import { isCjk } from './chinese'
import type { OcrLine } from './records'
import { MAX_WORD, type LineDictionary } from './words'

/** The dictionary for the lines of one picture, which has thousands of pieces to ask for: all are read at once. */
export function lineDictionary(lines: Pick<OcrLine, 'text'>[]): LineDictionary {
  const rows = getDb().all<{ text: string; pinyin: string }>(
    `SELECT simplified AS text, pinyin FROM json_each(?) CROSS JOIN dictionary
     ON entry_id = value AND simplified = value`,
    [JSON.stringify([...pieces(lines)])],
  )
  const words = new Map(rows.map(({ text, pinyin }) => [text, pinyin]))
  return {
    ...numberLookup,
    exists: (text) => words.has(text),
    pinyin: (text) => words.get(text) ?? null,
  }
}

function pieces(lines: Pick<OcrLine, 'text'>[]): Set<string> {
  const found = new Set<string>()
  for (const { text } of lines) {
    const characters = [...text]
    characters.forEach((_, start) => {
      let piece = ''
      for (const char of characters.slice(start, start + MAX_WORD)) {
        if (!isCjk(char)) break
        found.add((piece += char))
      }
    })
  }
  return found
}
