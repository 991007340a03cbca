import { wordExists } from '@/lib/dictionary/lookup'
import { isHanText, type Token } from '@/lib/dictionary/tokens'

/** What a shown text is made of; a tap takes one of them. */
export interface TextUnit extends Token {
  /** Where it begins in the text. */
  start: number
  tappable: boolean
}

const LONGEST_WORD = 8

export const isChinese = (text: string): boolean => text[0]! >= '\u4E00' && text[0]! <= '\u9FFF'

/** The given tokens, else what `tokenize` makes of the text. */
export function textUnits(text: string, tokens?: Token[] | null): TextUnit[] {
  let start = 0
  const unit = (token: Token, tappable: boolean): TextUnit => {
    const placed = { ...token, start, tappable }
    start += token.text.length
    return placed
  }
  return tokens?.length
    ? tokens.map((token) => unit(token, !!token.lang || isHanText(token.text)))
    : tokenize(text).map(({ text, isChinese }) => unit({ text }, isChinese))
}

/** Cuts a text into words, always taking the longest main reading that begins where the last one ended. */
export function tokenize(text: string | null | undefined): { text: string; isChinese: boolean }[] {
  const pieces = []
  let rest = text ?? ''
  while (rest) {
    const chinese = isChinese(rest)
    const piece = chinese ? longestWord(rest) : /^[^\u4E00-\u9FFF]+/.exec(rest)![0]
    pieces.push({ text: piece, isChinese: chinese })
    rest = rest.slice(piece.length)
  }
  return pieces
}

function longestWord(text: string): string {
  for (let length = Math.min(LONGEST_WORD, text.length); length > 1; length--)
    if (wordExists(text.slice(0, length))) return text.slice(0, length)
  return text[0]!
}
