import { devWarn } from '@/lib/dev-log'
import { stripTones } from '@/lib/dictionary/pinyin-keys'
import { normalizeTranslation } from './read-result'
import { pinyinLines, previewText } from './result'

/** The stored answer, or null when there is none that can be read. */
export function parseAnswer(json: string | null): unknown {
  if (!json) return null
  try {
    return JSON.parse(json)
  } catch (error) {
    devWarn('translate_history: unreadable result JSON', error)
    return null
  }
}

/** What the list of recent translations shows of one, and what its search looks through: both sides and the pinyin. */
export function rowText(input: string, answer: string | null): { preview: string; searchText: string } {
  const result = normalizeTranslation(parseAnswer(answer), input)
  const preview = result ? previewText(result) : ''
  const pinyin = result ? pinyinLines(result).map((line) => stripTones(line.toLowerCase())) : []
  const spellings = [...new Set(pinyin)].flatMap((line) => [line, line.replace(/\s/g, '')])
  return {
    preview,
    searchText:
      [input, preview].filter(Boolean).join(' ').toLowerCase() + spellings.map((line) => ` ${line}`).join(''),
  }
}
