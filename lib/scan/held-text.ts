import type { Token } from '@/lib/dictionary/tokens'
import { tokensToPinyin } from '@/lib/dictionary/tokens'
import {
  joinSentence,
  joinUnit,
  sentenceAt,
  sentenceRanges,
  shownJoins,
  shownSentences,
  shownUnits,
} from '@/lib/picture-text/ai-units'
import type { AiJoin, AiSentence, AiUnit, DisplayLine, ScanAiResult } from '@/lib/picture-text/records'

/** The lines of a photo as they are shown, and what the AI says of those that belong together. */
export interface PhotoText {
  lines: DisplayLine[]
  units: AiUnit[]
  sentences: AiSentence[]
  joins: AiJoin[]
  isImproved: boolean
}

export const photoText = (lines: DisplayLine[], ai: ScanAiResult | null): PhotoText => ({
  lines,
  isImproved: ai !== null,
  units: shownUnits(ai, true, lines),
  sentences: shownSentences(ai, true, lines),
  joins: shownJoins(ai, true, lines),
})

/** A text and where it stands. Without `s` and `e` it is the whole line. */
export interface HeldText {
  line: DisplayLine
  ranges: { line: number; s?: number; e?: number }[]
}

/** What somebody means who holds a character: its sentence, or else all that reads as one text with its line. */
export function heldText(
  { lines, units, sentences, joins }: PhotoText,
  held: { line: number; char: number },
): HeldText | null {
  const sentence = sentenceAt(sentences, lines, held.line, held.char)
  if (sentence) return { line: joinSentence(sentence, lines, joins), ranges: sentenceRanges(sentence, lines) }
  const unit = units.find((unit) => unit.lines.includes(held.line))
  if (unit) return { line: joinUnit(unit, lines), ranges: unit.lines.map((line) => ({ line })) }
  const line = lines[held.line]
  return line ? { line, ranges: [{ line: held.line }] } : null
}

/** What no word covers: signs and Chinese characters one by one, everything else in one piece. */
const BETWEEN = /[\p{P}\p{S}]|\p{Script=Han}|[^\p{P}\p{S}\p{Script=Han}]+/gu

/** The words of a line with all that stands between them. */
export function lineTokens({ text, words }: DisplayLine): Token[] {
  const characters = [...text]
  const between = (from: number, to: number): Token[] =>
    (characters.slice(from, to).join('').match(BETWEEN) ?? []).map((text) => ({ text }))
  let at = 0
  const tokens = words.flatMap(({ s, e, py }) => {
    const gap = between(at, s)
    at = e
    return [...gap, { text: characters.slice(s, e).join(''), ...(py && { pinyin: py }) }]
  })
  return [...tokens, ...between(at, characters.length)]
}

/** The pinyin of a line, which begins like a sentence. */
export const linePinyin = (tokens: Token[]): string =>
  tokensToPinyin(tokens).replace(/\p{L}/u, (letter) => letter.toUpperCase())
