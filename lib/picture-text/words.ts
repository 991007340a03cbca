import { readNumbers } from '@/lib/numbers/read-numbers'
import type { NumberLookup } from '@/lib/numbers/reading'
import { isCjk } from './chinese'
import type { DisplayLine, LineWord, OcrLine, ScanAiResult } from './records'

/** The longest dictionary word that is looked for, in characters. */
export const MAX_WORD = 8

export interface DishHit {
  /** The dish's entry in the dictionary. */
  entry: string
  py: string
  m: string
}

/** What the splitting of a line asks. */
export interface LineDictionary extends NumberLookup {
  exists(text: string): boolean
  pinyin(text: string): string | null
  dish?(text: string): DishHit | null
}

type Reading = { lines: Pick<OcrLine, 'text'>[] }

export const hasChinese = ({ lines }: Reading): boolean => lines.some(({ text }) => isCjk(text))

/** The words of a line, always the longest that begins where the last one ended. */
export function splitLine(text: string, dictionary: LineDictionary): LineWord[] {
  const characters = [...text]
  const words: LineWord[] = []
  for (let s = 0; s < characters.length;) {
    if (!isCjk(characters[s]!)) {
      s++
      continue
    }
    const length = longestWord(characters, s, dictionary)
    const t = characters.slice(s, s + length).join('')
    words.push({ s, e: s + length, t, py: dictionary.pinyin(t) ?? '' })
    s += length
  }
  return joinDishWords(words, characters, dictionary.dish)
}

function longestWord(characters: string[], start: number, { exists }: LineDictionary): number {
  let length = 1
  while (length < MAX_WORD && start + length < characters.length && isCjk(characters[start + length]!))
    length++
  while (length > 1 && !exists(characters.slice(start, start + length).join(''))) length--
  return length
}

/** Makes one word of the words of a dish's name. */
export function joinDishWords(
  words: LineWord[],
  characters: string[],
  dish: LineDictionary['dish'],
): LineWord[] {
  if (!dish) return words
  const joined: LineWord[] = []
  for (let i = 0; i < words.length;) {
    let last = i
    while (words[last + 1]?.s === words[last]!.e) last++
    let name: LineWord | undefined
    for (; last > i && !name; last--) {
      const [s, e] = [words[i]!.s, words[last]!.e]
      const t = characters.slice(s, e).join('')
      const hit = dish(t)
      if (!hit) continue
      name = { s, e, t, py: hit.py, ...(hit.m && { m: hit.m }), ...(hit.entry !== t && { id: hit.entry }) }
      i = last
    }
    joined.push(name ?? words[i]!)
    i++
  }
  return joined
}

/** Puts a word in place of what a number is written with, unless another word reaches beyond the number. */
export function withNumberWords(text: string, words: LineWord[], lookup?: NumberLookup): LineWord[] {
  let result = words
  for (const { run, reading } of readNumbers(text, lookup)) {
    const isInside = ({ s, e }: LineWord) => s >= run.s && e <= run.e
    if (result.some((word) => word.s < run.e && word.e > run.s && !isInside(word))) continue
    const number = { s: run.s, e: run.e, t: run.text, py: reading.pinyin, num: reading }
    result = [...result.filter((word) => !isInside(word)), number]
  }
  return result === words ? words : result.sort((a, b) => a.s - b.s)
}

/** The words of each line, as far as the phone alone can tell. */
export const offlineWords = ({ lines }: Reading, dictionary: LineDictionary): LineWord[][] =>
  lines.map(({ text }) => withNumberWords(text, splitLine(text, dictionary), dictionary))

/** The lines as screens draw them: what the AI made of them where that is wanted and there. */
export function displayLines(
  { lines }: Reading,
  offline: LineWord[][],
  ai: ScanAiResult | null,
  showAi: boolean,
  dictionary?: Pick<LineDictionary, 'dish' | 'measure'>,
): DisplayLine[] {
  return lines.map(({ text }, index) => {
    const line = showAi ? ai?.lines[index] : null
    if (!line) return { index, text, words: offline[index] ?? [], en: null, hidden: false, fixed: false }
    if (!line.keep) return { index, text, words: [], en: null, hidden: true, fixed: false }
    const words = joinDishWords(line.words, [...line.text], dictionary?.dish)
    return {
      index,
      text: line.text,
      words: withNumberWords(line.text, words, dictionary),
      en: line.en || null,
      hidden: false,
      fixed: line.fixes > 0,
    }
  })
}

/** How many of the Chinese lines the AI has answered. */
export function aiCoverage({ lines }: Reading, ai: ScanAiResult): { done: number; total: number } {
  const chinese = lines.flatMap(({ text }, i) => (isCjk(text) ? [i] : []))
  return { done: chinese.filter((i) => ai.lines[i]).length, total: chinese.length }
}
