import { isCjk } from './chinese'
import type { AiJoin, AiSentence, AiUnit, DisplayLine, LineWord, ScanAiResult } from './records'
import type { RangePart } from './selection'

// What the AI says of lines that belong together: units that read as one text, sentences that run over lines, and
// words that are broken between two.

type Raw = Record<string, unknown>

const records = (raw: unknown): Raw[] =>
  Array.isArray(raw) ? raw.filter((item) => typeof item === 'object' && item !== null) : []

const validLines = (raw: unknown, lineCount: number): number[] =>
  Array.isArray(raw) ? raw.filter((line) => Number.isInteger(line) && line >= 0 && line < lineCount) : []

const isDistinct = (lines: number[]) => new Set(lines).size === lines.length
const textOf = (raw: unknown) => (typeof raw === 'string' ? raw.trim() : '')
const arePlaces = (s: unknown, e: unknown) =>
  Number.isInteger(s) && Number.isInteger(e) && (s as number) >= 0 && (e as number) >= 1

export const unitsFrom = (raw: unknown, lineCount: number): AiUnit[] =>
  records(raw).flatMap((item) => {
    const lines = validLines(item.lines, lineCount)
    const en = textOf(item.en)
    return lines.length >= 2 && isDistinct(lines) && en ? [{ lines, en }] : []
  })

export const sentencesFrom = (raw: unknown, lineCount: number): AiSentence[] =>
  records(raw).flatMap((item) => {
    const lines = validLines(item.lines, lineCount)
    const [s, e, en] = [item.s as number, item.e as number, textOf(item.en)]
    const isWhole = lines.length > 0 && lines.length === (item.lines as unknown[]).length
    const isValid = isWhole && isDistinct(lines) && en && arePlaces(s, e) && (lines.length > 1 || e > s)
    return isValid ? [{ lines, s, e, en }] : []
  })

export const joinsFrom = (raw: unknown, lineCount: number): AiJoin[] =>
  records(raw).flatMap((item) => {
    const [first, second, ...others] = validLines(item.lines, lineCount)
    const { s, e, t, py, m } = item as unknown as AiJoin
    const isPair = second !== undefined && first !== second && others.length === 0
    const isWhole = isPair && (item.lines as unknown[]).length === 2
    const isWord = typeof t === 'string' && [...t].length >= 2 && typeof py === 'string'
    if (!isWhole || !isWord || !arePlaces(s, e)) return []
    return [{ lines: [first!, second], s, e, t, py, m: typeof m === 'string' ? m : '' }]
  })

const isVisible = (lines: DisplayLine[]) => (index: number) => lines[index]?.hidden === false

export const shownUnits = (ai: ScanAiResult | null, showAi: boolean, lines: DisplayLine[]): AiUnit[] =>
  ((showAi && ai?.units) || [])
    .map((unit) => ({ ...unit, lines: unit.lines.filter(isVisible(lines)) }))
    .filter((unit) => unit.lines.length >= 2)

export const shownSentences = (
  ai: ScanAiResult | null,
  showAi: boolean,
  lines: DisplayLine[],
): AiSentence[] =>
  ((showAi && ai?.sentences) || []).filter((sentence) => sentence.lines.every(isVisible(lines)))

export const shownJoins = (ai: ScanAiResult | null, showAi: boolean, lines: DisplayLine[]): AiJoin[] =>
  ((showAi && ai?.joins) || []).filter((join) => join.lines.every(isVisible(lines)))

const lengthOf = (line: DisplayLine | undefined) => (line ? [...line.text].length : 0)

export const sentenceRanges = (sentence: AiSentence, lines: DisplayLine[]): RangePart[] =>
  sentence.lines.map((line, i) => {
    const length = lengthOf(lines[line])
    const s = i === 0 ? Math.min(sentence.s, length) : 0
    const e = i === sentence.lines.length - 1 ? Math.min(sentence.e, length) : length
    return { line, s, e: Math.max(s, e) }
  })

export const sentenceAt = (
  sentences: AiSentence[],
  lines: DisplayLine[],
  line: number,
  char: number,
): AiSentence | null =>
  sentences.find((sentence) =>
    sentenceRanges(sentence, lines).some((part) => part.line === line && part.s <= char && char < part.e),
  ) ?? null

const isLatin = (char: string | undefined) => !!char && /[\p{L}\p{N}]/u.test(char) && !isCjk(char)

/** Chinese runs on without a space; words of letters get one. */
const gap = (before: string[], after: string[]) => (isLatin(before.at(-1)) && isLatin(after[0]) ? [' '] : [])

const shifted = (words: LineWord[], by: number) =>
  words.map((word) => ({ ...word, s: word.s + by, e: word.e + by }))

export function joinUnit(unit: AiUnit, lines: DisplayLine[]): DisplayLine {
  const taken = unit.lines.flatMap((index) => lines[index] ?? [])
  const text: string[] = []
  const words: LineWord[] = []
  for (const line of taken) {
    const characters = [...line.text]
    text.push(...gap(text, characters))
    words.push(...shifted(line.words, text.length))
    text.push(...characters)
  }
  return {
    index: taken[0]?.index ?? unit.lines[0]!,
    text: text.join(''),
    words,
    en: unit.en,
    hidden: false,
    fixed: taken.some(({ fixed }) => fixed),
  }
}

/** A sentence as one line. `joins` puts the words together that a line break cuts. */
export function joinSentence(sentence: AiSentence, lines: DisplayLine[], joins: AiJoin[] = []): DisplayLine {
  const text: string[] = []
  let words: LineWord[] = []
  let fixed = false
  let previous: (RangePart & { shift: number }) | undefined
  for (const part of sentenceRanges(sentence, lines)) {
    const line = lines[part.line]
    if (!line) continue
    const piece = [...line.text].slice(part.s, part.e)
    text.push(...gap(text, piece))
    const shift = text.length - part.s
    let own = line.words.filter(({ s, e }) => s >= part.s && e <= part.e)
    const before = previous
    const join =
      before &&
      joins.find(
        ({ lines: [first, second], s, e }) =>
          first === before.line && second === part.line && s >= before.s && e <= part.e,
      )
    if (join) {
      const s = join.s + before.shift
      while (words.length > 0 && words.at(-1)!.s >= s) words = words.slice(0, -1)
      own = own.filter((word) => word.s >= join.e)
      words.push({ s, e: join.e + shift, t: join.t, py: join.py, ...(join.m && { m: join.m }) })
    }
    words.push(...shifted(own, shift))
    text.push(...piece)
    fixed ||= line.fixed
    previous = { ...part, shift }
  }
  return { index: sentence.lines[0]!, text: text.join(''), words, en: sentence.en, hidden: false, fixed }
}

/** The broken word that a piece of it belongs to. */
export const joinOf = (joins: AiJoin[], line: number, word: { s: number; e: number }): AiJoin | null =>
  joins.find(
    ({ lines: [first, second], s, e }) => (first === line && s <= word.s) || (second === line && e >= word.e),
  ) ?? null

export function joinRanges({ lines: [first, second], s, e }: AiJoin, lines: DisplayLine[]): RangePart[] {
  const ends = lines[first]?.words.filter((word) => word.s >= s).map((word) => word.e) ?? []
  return [
    { line: first, s, e: ends.length > 0 ? Math.max(...ends) : lengthOf(lines[first]) },
    { line: second, s: 0, e },
  ]
}
