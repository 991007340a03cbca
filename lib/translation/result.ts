import type { Token } from '@/lib/dictionary/tokens'

/** What is typed and what it becomes. */
export type Direction = 'zh-en' | 'en-zh'

/** From and up to where a text is marked, counted as JavaScript counts its length. */
export type Span = [start: number, end: number]

/** A sentence on both its sides. The pinyin is that of the Chinese one. */
export interface TranslationRow {
  zh: string
  pinyin: string
  en: string
}

export interface TranslationSentence extends TranslationRow {
  /** What the learner wrote, where the server says it better; the next four are there with it alone. */
  typed?: string
  typedMarks?: Span[]
  zhMarks?: Span[]
  /** The reasons for the changes. */
  why?: string[]
  literal?: string
  tokens?: Token[]
}

/** Something to reply with. */
export interface TranslationAnswer extends TranslationRow {
  note?: string
}

export interface TranslationCorrection {
  wrong: string
  correct: string
  why: string
}

export interface TranslationNote {
  type: string
  text: string
  tokens?: Token[]
}

export interface TranslationAlternative extends TranslationRow {
  why: string
  tokens?: Token[]
}

/** The server's answer as the app reads it. While it streams in, texts and lists are still empty. */
export interface TranslationResult {
  format: 2
  direction: Direction
  title: string
  corrections: TranslationCorrection[]
  /** The whole of it; an English one has no pinyin. */
  translation: { text: string; pinyin: string }
  sentences: TranslationSentence[]
  note: string
  /** The input without its mistakes. */
  corrected: string
  correctedMarks?: Span[]
  answers: TranslationAnswer[]
  notes: TranslationNote[]
  words: TranslationRow[]
  alternatives: TranslationAlternative[]
  /** Read from an answer of the older format, which may suggest another input. */
  legacy?: true
  legacySuggestion?: string | null
}

export const hasCjk = (text: string): boolean => /[\u4E00-\u9FFF]/.test(text)

export const emptyTranslation = (input: string): TranslationResult => ({
  format: 2,
  direction: hasCjk(input) ? 'zh-en' : 'en-zh',
  title: '',
  corrections: [],
  translation: { text: '', pinyin: '' },
  sentences: [],
  note: '',
  corrected: '',
  answers: [],
  notes: [],
  words: [],
  alternatives: [],
})

export const hasMistakes = ({ corrections, sentences, legacy }: TranslationResult): boolean =>
  corrections.length > 0 || (!legacy && sentences.some(({ typed }) => typed))

const LISTS = ['corrections', 'sentences', 'answers', 'notes', 'words', 'alternatives'] as const

/** Whether there is more than a title, a translation and its note. */
export const hasVisibleContent = (result: TranslationResult): boolean =>
  LISTS.some((list) => result[list].length > 0)

/** Whether a partial result has all that the one on screen has, so that nothing vanishes when a stream starts anew. */
export const partialCovers = (candidate: TranslationResult, current: TranslationResult | null): boolean =>
  !current ||
  (LISTS.every((list) => candidate[list].length >= current[list].length) &&
    (candidate.note !== '' || current.note === ''))

/** The side of a row that the user didn't type. */
export const rowAnswer = (row: TranslationRow, direction: Direction): string =>
  direction === 'zh-en' ? row.en : row.zh

/** The translation as plain text. */
export function copyAllText({ translation, sentences, direction }: TranslationResult): string {
  if (translation.text) return translation.text
  const answers = sentences.map((row) => rowAnswer(row, direction)).filter(Boolean)
  return answers.join(direction === 'zh-en' ? ' ' : '')
}

export const previewText = copyAllText

/** All pinyin that a search for the translation may look for. */
export const pinyinLines = ({ translation, sentences, answers }: TranslationResult): string[] =>
  [translation, ...sentences, ...answers].map(({ pinyin }) => pinyin).filter(Boolean)

export const DICTIONARY_FIRST_MAX_CHARS = 6

/** The input if it looks like a headword, which the dictionary explains better than a translation. */
export function dictionaryFirstCandidate(input: string): string | null {
  const text = input.trim()
  const isShortHan = /^[\u3400-\u4DBF\u4E00-\u9FFF\uF900-\uFAFF]+$/.test(text)
  return isShortHan && text.length <= DICTIONARY_FIRST_MAX_CHARS ? text : null
}
