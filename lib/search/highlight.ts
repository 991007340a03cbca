import { stripTones } from '@/lib/dictionary/pinyin-keys'

/** A text in three parts, the second being what was searched for; null when it isn't in there. */
export function splitAtMatch(
  text: string,
  query: string,
): [before: string, match: string, after: string] | null {
  if (query.length < 2) return null
  const start = stripTones(text.toLowerCase()).indexOf(query.toLowerCase())
  if (start < 0) return null
  const end = start + query.length
  return [text.slice(0, start), text.slice(start, end), text.slice(end)]
}
