import type { Token } from '@/lib/dictionary/tokens'
import {
  copyAllText,
  emptyTranslation,
  hasCjk,
  hasVisibleContent,
  type Direction,
  type Span,
  type TranslationAlternative,
  type TranslationAnswer,
  type TranslationCorrection,
  type TranslationNote,
  type TranslationResult,
  type TranslationRow,
  type TranslationSentence,
} from './result'

// Answers come from an AI by way of a server and may be incomplete. Whatever can't be used reads as missing.

type Json = Record<string, unknown>
type Read<Item> = (item: Json) => Item | null

/** Reads an answer of the server, or one that was stored, for the text that was translated. */
export function normalizeTranslation(raw: unknown, input: string): TranslationResult | null {
  if (!isObject(raw)) return null
  if (raw.format === 2) return readAnswer(raw, input)
  return typeof raw.natural === 'string' && raw.natural ? readOldAnswer(raw, input) : null
}

/** The same for an answer that has just come. One that says nothing is none. */
export function readNewAnswer(raw: unknown, input: string): TranslationResult | null {
  const result = normalizeTranslation(raw, input)
  return result && (copyAllText(result) || hasVisibleContent(result)) ? result : null
}

/** One piece of an answer that streams in: a field, or an item of a list and its place there. */
export type TranslationPart = { field: string; value?: unknown; index?: unknown }

/** The result with the piece added. It is the same record when the piece adds nothing. */
export function applyTranslationPart(result: TranslationResult, part: TranslationPart): TranslationResult {
  const { field, value } = part
  switch (field) {
    case 'direction':
      return isDirection(value) ? { ...result, direction: value } : result
    case 'title':
    case 'note':
    case 'corrected':
      return { ...result, [field]: textOf(value) }
    case 'corrections':
      return { ...result, corrections: listOf(value, correctionOf) }
    case 'translation':
      return isObject(value) ? { ...result, translation: wholeOf(value) } : result
    case 'correctedMarks':
      return { ...result, ...correctedMarksOf(value, result.corrected) }
    case 'sentences':
    case 'answers':
    case 'notes':
    case 'words':
    case 'alternatives': {
      const item = isObject(value) ? ITEMS[field](value) : null
      return item ? { ...result, [field]: withItem<unknown>(result[field], item, part.index) } : result
    }
    default:
      return result
  }
}

function withItem<Item>(list: Item[], item: Item, index: unknown): Item[] {
  const isThere = Number.isInteger(index) && Number(index) >= 0 && Number(index) < list.length
  return isThere ? list.map((old, at) => (at === index ? item : old)) : [...list, item]
}

function readAnswer(raw: Json, input: string): TranslationResult {
  const empty = emptyTranslation(input)
  const corrected = textOf(raw.corrected)
  return {
    ...empty,
    direction: isDirection(raw.direction) ? raw.direction : empty.direction,
    title: textOf(raw.title),
    corrections: listOf(raw.corrections, correctionOf),
    translation: wholeOf(raw.translation),
    sentences: listOf(raw.sentences, sentenceOf),
    note: textOf(raw.note),
    corrected,
    ...correctedMarksOf(raw.correctedMarks, corrected),
    answers: listOf(raw.answers, answerOf),
    notes: listOf(raw.notes, noteOf),
    words: listOf(raw.words, wordOf),
    alternatives: listOf(raw.alternatives, alternativeOf),
  }
}

const OLD_NOTE_TYPES = new Map([
  ['common_mistakes', 'grammar'],
  ['register', 'tone'],
  ['history', 'culture'],
  ['memory', 'culture'],
])

/** The first format of answers, which old rows of the history still have: one flat record for the whole text. */
function readOldAnswer(raw: Json, input: string): TranslationResult {
  const empty = emptyTranslation(input)
  const natural = textOf(raw.natural)
  const pinyin = textOf(raw.naturalPinyin)
  const words = listOf(raw.words, (item) => ({
    zh: textOf(item.word),
    pinyin: textOf(item.pinyin),
    en: textOf(item.meaning),
  }))
  const sentence: TranslationSentence =
    empty.direction === 'zh-en'
      ? { zh: input, pinyin: textOf(raw.inputPinyin), en: natural, ...tokensOfWords(words, input) }
      : { zh: natural, pinyin, en: textOf(raw.naturalEnglish) }
  return {
    ...empty,
    translation: { text: natural, pinyin },
    sentences: [sentence],
    note: textOf(raw.naturalNote),
    notes: listOf(raw.tips, (tip) => {
      const text = textOf(tip.content)
      const type = textOf(tip.type) || 'usage'
      return text ? { type: OLD_NOTE_TYPES.get(type) ?? type, text, ...tokensOf(tip.tokens) } : null
    }),
    words: words.filter(
      ({ zh, pinyin }, at) =>
        hasCjk(zh) && words.findIndex((word) => word.zh === zh && word.pinyin === pinyin) === at,
    ),
    alternatives: listOf(raw.alternatives, (item) => {
      const alternative = { zh: item.text, pinyin: item.pinyin, en: item.english, why: item.explanation }
      const read = alternativeOf(alternative)
      return read && { ...read, ...tokensOf(item.tokens) }
    }),
    corrections: listOf(raw.corrections, ({ wrong, correct, explanation }) =>
      correctionOf({ wrong, correct, why: explanation }),
    ),
    legacySuggestion: textOf(raw.suggestion) || null,
    legacy: true,
  }
}

/** The words as the tokens of the input, if nothing of it lies between them. */
function tokensOfWords(words: TranslationRow[], input: string): { tokens?: Token[] } {
  if (words.length === 0 || words.map(({ zh }) => zh).join('') !== input) return {}
  return { tokens: words.map(({ zh, pinyin }) => tokenOf(zh, pinyin)) }
}

function tokensOf(value: unknown): { tokens?: Token[] } {
  if (!Array.isArray(value) || value.length === 0) return {}
  const isToken = (item: unknown): item is Json & { text: string } =>
    isObject(item) && typeof item.text === 'string'
  return value.every(isToken) ? { tokens: value.map(({ text, pinyin }) => tokenOf(text, pinyin)) } : {}
}

const tokenOf = (text: string, pinyin: unknown): Token =>
  typeof pinyin === 'string' && pinyin ? { text, pinyin } : { text }

const isObject = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const isDirection = (value: unknown): value is Direction => value === 'zh-en' || value === 'en-zh'

const textOf = (value: unknown): string =>
  typeof value === 'string' ? value : typeof value === 'object' || value === undefined ? '' : String(value)

const listOf = <Item>(value: unknown, read: Read<Item>): Item[] =>
  Array.isArray(value)
    ? value.flatMap((item) => {
        const kept = isObject(item) ? read(item) : null
        return kept ? [kept] : []
      })
    : []

const wholeOf = (value: unknown): TranslationResult['translation'] => {
  const { text, pinyin } = isObject(value) ? value : {}
  return { text: textOf(text), pinyin: textOf(pinyin) }
}

function marksOf(value: unknown, text: string): Span[] {
  const isSpan = (item: unknown): item is Span => {
    if (!Array.isArray(item) || item.length !== 2 || !item.every(Number.isInteger)) return false
    const [start, end] = item as Span
    return start >= 0 && start < end && end <= text.length
  }
  return Array.isArray(value) ? value.filter(isSpan) : []
}

function correctedMarksOf(value: unknown, corrected: string): { correctedMarks?: Span[] } {
  const correctedMarks = marksOf(value, corrected)
  return correctedMarks.length > 0 ? { correctedMarks } : {}
}

const sidesOf = ({ zh, pinyin, en }: Json): TranslationRow => ({
  zh: textOf(zh),
  pinyin: textOf(pinyin),
  en: textOf(en),
})

const rowOf: Read<TranslationRow> = (item) => {
  const row = sidesOf(item)
  return row.zh || row.en ? row : null
}

const sentenceOf: Read<TranslationSentence> = (item) => {
  const row = rowOf(item)
  const typed = textOf(item.typed)
  if (!row || !typed) return row
  const literal = textOf(item.literal)
  return {
    ...row,
    typed,
    typedMarks: marksOf(item.typedMarks, typed),
    zhMarks: marksOf(item.zhMarks, row.zh),
    why: Array.isArray(item.why) ? item.why.map(textOf).filter(Boolean) : [],
    ...(literal && { literal }),
  }
}

const answerOf: Read<TranslationAnswer> = (item) => {
  const row = rowOf(item)
  const note = textOf(item.note)
  return row && note ? { ...row, note } : row
}

const correctionOf: Read<TranslationCorrection> = (item) => {
  const correction = { wrong: textOf(item.wrong), correct: textOf(item.correct), why: textOf(item.why) }
  return correction.wrong || correction.correct ? correction : null
}

const noteOf: Read<TranslationNote> = (item) => {
  const text = textOf(item.text)
  return text ? { type: textOf(item.type) || 'usage', text } : null
}

const wordOf: Read<TranslationRow> = (item) => {
  const word = sidesOf(item)
  return word.zh ? word : null
}

const alternativeOf: Read<TranslationAlternative> = (item) => {
  const word = wordOf(item)
  return word && { ...word, why: textOf(item.why) }
}

const ITEMS = {
  sentences: sentenceOf,
  answers: answerOf,
  notes: noteOf,
  words: wordOf,
  alternatives: alternativeOf,
}
