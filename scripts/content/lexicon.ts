import type { BuiltEntry } from '../dictionary/compact-entry'
import { indexByWord } from '../dictionary/lookup'

/** What the dictionary says about the words of a text. */
export interface Lexicon {
  /** The readings of a word, the main one first; none for a word that the dictionary lacks. */
  entries(word: string): BuiltEntry[]
  /** The entry that "长" or "长-zhǎng" names. The main reading may be named, too. */
  entry(id: string): BuiltEntry | undefined
  /** How unlikely a word is; Infinity for what isn't one word to a learner. */
  cost(word: string): number
}

/** Decisions by hand about words that the syllabus doesn't list. */
export interface WordChoices {
  whole: Set<string>
  apart: Set<string>
}

const EVERYDAY_LEVEL = 4
const UNRANKED = 100_000
/** Words chosen by hand count as very common, so that they win over their parts. */
const CHOSEN = 100
/** Weekdays, months and numbers up to 99 are words of their own, whatever they are made of. */
const NAMED_BY_NUMBERS =
  /^(?:(?:星期|周)[一二三四五六日天]|(?:[一二三四五六七八九]|十[一二]?)月|[二三四五六七八九]?十[一二三四五六七八九]?)$/
const PLACES = new Set('上下里外前后中边内')
const SUFFIXES = new Set('长性员者师')

export function createLexicon(dictionary: BuiltEntry[], choices: WordChoices): Lexicon {
  const index = indexByWord(dictionary)
  const entries = (word: string) => index.get(word) ?? []
  const entry = (id: string) => {
    const [word = '', reading] = id.split('-')
    return entries(word).find(({ pinyin }) => !reading || pinyin === reading)
  }
  const isListed = (word: string) => entries(word).some(({ hsk }) => hsk)
  const isType = (word: string, type: string) => entries(word)[0]?.type?.startsWith(type) ?? false

  /**
   * The dictionary also holds phrases like 喝茶, 不会 and 小狗. A learner is better served by their parts
   * when these are everyday words; compounds of nouns (火车站) and names mean more than their parts.
   */
  function isPhrase(word: string): boolean {
    if (choices.apart.has(word)) return true
    if (NAMED_BY_NUMBERS.test(word)) return false
    if (choices.whole.has(word) || isListed(word)) return false
    const parts = everydayParts([...word])
    if (!parts) return false
    if (isType(word, 'proper noun')) return parts.some((part) => isType(part, 'number'))
    const last = parts.at(-1)!
    return !SUFFIXES.has(last) && (!parts.every((part) => isType(part, 'noun')) || PLACES.has(last))
  }

  function everydayParts(chars: string[], start = 0): string[] | null {
    if (start === chars.length) return []
    for (let end = start === 0 ? chars.length - 1 : chars.length; end > start; end--) {
      const part = chars.slice(start, end).join('')
      if (!entries(part).some(({ hsk }) => hsk && hsk <= EVERYDAY_LEVEL)) continue
      const rest = everydayParts(chars, end)
      if (rest) return [part, ...rest]
    }
    return null
  }

  const costs = new Map<string, number>()
  function cost(word: string): number {
    if (!costs.has(word)) {
      const frequency = choices.whole.has(word) ? CHOSEN : entries(word)[0]?.frequency
      costs.set(word, isOneWord(word) ? rarity(frequency) : Infinity)
    }
    return costs.get(word)!
  }
  const isOneWord = (word: string) => entries(word).length > 0 && (word.length === 1 || !isPhrase(word))
  return { entries, entry, cost }
}

/** The n-th most frequent word makes up about 1/n of a text, as Zipf found. The rest favours long words. */
const rarity = (frequency = UNRANKED) => 4.5 + Math.log(frequency)
