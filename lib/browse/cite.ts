import type { SearchResult } from '@/lib/dictionary/entry'
import type { Token } from '@/lib/dictionary/tokens'

/** A dictionary word as it is named in an English text. */
export const cite = ({ simplified, pinyin }: SearchResult): Token => ({ text: simplified, pinyin })

const CHINESE_OR_NOT = /[\u3400-\u9FFF\uF900-\uFAFF]+|[^\u3400-\u9FFF\uF900-\uFAFF]+/g

const plainTokens = (text: string): Token[] =>
  (text.match(CHINESE_OR_NOT) ?? []).map((run) => ({ text: run }))

/** Cuts a text into tokens so that the words cited in it have their reading. */
export function citeTokens(text: string, cites: readonly Token[] = []): Token[] {
  const words = cites.filter((word) => word.text).sort((a, b) => b.text.length - a.text.length)
  if (words.length === 0) return plainTokens(text)
  const anyWord = words.map((word) => word.text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')).join('|')
  return text.split(new RegExp(`(${anyWord})`)).flatMap((piece, i) => {
    const word = i % 2 === 1 && words.find((other) => other.text === piece)
    return word || plainTokens(piece)
  })
}
