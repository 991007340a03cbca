import { readFileSync } from 'node:fs'
import { phrases, type KnownPhrase } from './phrases'

// Translates in place of the real server's AI: sentences that the app's dictionary has as examples, and others word by
// word, which it says.

const SHARDS = ['dict-00', 'dict-01']
const LONGEST_WORD = 6
const HAN = /[\u4E00-\u9FFF]/
const END_OF_SENTENCE = /(?<=[。！？!?\n]|\.\s)/

type Sentence = KnownPhrase['sentences'][number]
type Word = { zh: string; pinyin: string; en: string }

type Entry = {
  simplified: string
  pinyin: string
  definitions: string[]
  examples?: { tk: [text: string, pinyin?: string][]; en: string }[]
}

let library: ReturnType<typeof readLibrary> | undefined

function readLibrary() {
  const words = new Map<string, Word>()
  const byMeaning = new Map<string, Word>()
  const sentences = new Map<string, Sentence>()
  for (const shard of SHARDS) {
    const text = readFileSync(`assets/data/dict/${shard}.bin`, 'utf8')
    const entries = JSON.parse(text) as [hash: string, entry: Entry][]
    for (const [, { simplified: zh, pinyin, definitions, examples = [] }] of entries) {
      const word = { zh, pinyin, en: definitions[0]!.replace(/ \(.*?\)|;.*/g, '') }
      if (!words.has(zh)) words.set(zh, word)
      const meaning = toKey(word.en.replace(/^to /, ''))
      if (!byMeaning.has(meaning)) byMeaning.set(meaning, word)
      for (const { tk, en } of examples) {
        const text = tk.map(([piece]) => piece).join('')
        const sentence = { zh: text, pinyin: joinPinyin(tk.map(([piece, pinyin]) => pinyin ?? piece)), en }
        sentences.set(toKey(text), sentence)
        if (!sentences.has(toKey(en))) sentences.set(toKey(en), sentence)
      }
    }
  }
  return { words, byMeaning, sentences }
}

const toKey = (text: string) => text.toLowerCase().replace(/[\p{P}\s]/gu, '')

const MARKS: Record<string, string> = { '，': ',', '。': '.', '？': '?', '！': '!', '、': ',', '：': ':' }
const joinPinyin = (pieces: string[]) =>
  pieces
    .map((piece) => MARKS[piece] ?? piece)
    .join(' ')
    .replace(/ (?=[,.?!:])/g, '')

/** The answer in format 2. */
export function translate(text: string) {
  library ??= readLibrary()
  const isChinese = HAN.test(text)
  const phrase = phrases.find(({ input }) => toKey(input) === toKey(text))
  const pieces = text.split(END_OF_SENTENCE).filter((piece) => toKey(piece))
  const sentences = phrase?.sentences ?? pieces.map((piece) => findSentence(piece.trim(), isChinese))
  const isRough = !phrase && sentences.some((sentence) => !library!.sentences.has(toKey(sentence.zh)))
  const corrected = phrase?.corrections ? sentences.map(({ zh }) => zh).join('') : ''
  return {
    format: 2,
    direction: isChinese ? 'zh-en' : 'en-zh',
    title:
      phrase?.title ??
      sentences[0]?.en
        .split(' ')
        .slice(0, 4)
        .join(' ')
        .replace(/\p{P}$/u, '') ??
      '',
    corrections: phrase?.corrections ?? [],
    corrected,
    correctedMarks: (phrase?.corrections ?? []).flatMap(({ correct }) => marksOf(correct, corrected)),
    translation: isChinese
      ? { text: sentences.map(({ en }) => en).join(' '), pinyin: '' }
      : {
          text: sentences.map(({ zh }) => zh).join(''),
          pinyin: sentences.map(({ pinyin }) => pinyin).join(' '),
        },
    sentences: sentences.map(({ changed: [typed, better] = ['', ''], ...sentence }) => ({
      ...sentence,
      ...(sentence.typed && {
        typedMarks: marksOf(typed, sentence.typed),
        zhMarks: marksOf(better, sentence.zh),
      }),
    })),
    note: phrase?.note ?? (isRough ? 'Word by word: the server for development knows no such sentence.' : ''),
    answers: phrase?.answers ?? [],
    notes: phrase?.notes ?? [],
    words: wordsOf(sentences.map(({ zh }) => zh).join('')).filter(({ en }) => en),
    alternatives: phrase?.alternatives ?? [],
  }
}

function marksOf(part: string, text: string): [number, number][] {
  const start = part ? text.indexOf(part) : -1
  return start < 0 ? [] : [[start, start + part.length]]
}

function findSentence(text: string, isChinese: boolean): Sentence {
  const known = library!.sentences.get(toKey(text))
  if (known) return isChinese ? { ...known, zh: text } : { ...known, en: text }
  const words = isChinese ? wordsOf(text) : text.split(/\s+/).map(findByMeaning)
  const gloss = words.map(({ zh, en }) => en.replace(/^to /, '') || zh).join(' ')
  const zh = isChinese ? text : words.map(({ zh }) => zh).join('')
  return {
    zh,
    pinyin: words
      .map(({ pinyin }) => pinyin)
      .filter(Boolean)
      .join(' '),
    en: isChinese ? gloss : text,
  }
}

const findByMeaning = (word: string): Word =>
  library!.byMeaning.get(toKey(word)) ?? { zh: word, pinyin: '', en: '' }

/** Each word of a Chinese text once. */
const wordsOf = (text: string): Word[] => [
  ...new Map(placedWords(text).map(({ at: _, ...word }) => [word.zh, word])).values(),
]

function placedWords(text: string): (Word & { at: number })[] {
  const found: (Word & { at: number })[] = []
  for (let at = 0; at < text.length;) {
    let length = Math.min(LONGEST_WORD, text.length - at)
    while (length > 1 && !library!.words.has(text.slice(at, at + length))) length--
    const zh = text.slice(at, at + length)
    if (HAN.test(zh)) found.push({ ...(library!.words.get(zh) ?? { zh, pinyin: '', en: '' }), at })
    at += length
  }
  return found
}

/** A line of a photo: its English, and its words with their places. */
export function explainLine(text: string) {
  library ??= readLibrary()
  if (!HAN.test(text)) return { en: '', words: [] }
  const words = placedWords(text).map(({ zh, pinyin, en, at }) => ({
    s: at,
    e: at + zh.length,
    t: zh,
    py: pinyin,
    m: en,
  }))
  return { en: findSentence(text, true).en, words }
}

export type Translated = ReturnType<typeof translate>
