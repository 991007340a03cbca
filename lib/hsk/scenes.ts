import type { Token } from '@/lib/dictionary/tokens'

/** Chinese text in the scenes and grammar files: a word with its pinyin; people's names carry a third element. */
export type SceneToken = [text: string, pinyin?: string, marker?: string]

export const toTokens = (compact: readonly SceneToken[]): Token[] =>
  compact.map(([text, pinyin]) => (pinyin ? { text, pinyin } : { text }))

const MESSAGE = /\b(texts?|messages?|chat|posts?|email|comment|reply)\b/i
// A sign-up form is no sign
const SIGN = /\b(sign(?!-)|signs|notice|poster|banner|board|screen|announcement)\b/i

/** What the text to read in a scene looks like, from what its label calls it. */
export function readKind(label: string): 'message' | 'sign' | 'card' {
  if (MESSAGE.test(label)) return 'message'
  return SIGN.test(label) ? 'sign' : 'card'
}
