import type { SearchResult } from '@/lib/dictionary/entry'
import { isCapitalised } from '@/lib/dictionary/pinyin'
import type { FindWord } from './tap-target'

const LONGEST_WORD = 12

/** Characters that mostly stand alone. */
const FUNCTION_CHARS = new Set(
  '的地得了着过吗呢吧啊呀嘛不没很太更最都也还就才又再和跟与被把将在是有为于之乎其此该每各另我你您他她它们咱谁',
)

export const isHanCharacter = (character: string): boolean => character >= '\u3400' && character <= '\u9FFF'

/** Remembers what was looked up; the cache outlives one split, so that its owner can go on using it. */
export const cachedLookup =
  (findWord: FindWord, cache: Map<string, SearchResult | null>): FindWord =>
  (text) => {
    if (!cache.has(text)) cache.set(text, findWord(text))
    return cache.get(text)!
  }

/**
 * The split into dictionary words with the best score: long words count most. `lowercaseCoverage` is the share of
 * the Chinese characters that lie in ordinary words of several characters; it is low for names.
 */
export function segmentDP(text: string, findWord: FindWord, cache = new Map<string, SearchResult | null>()) {
  const find = cachedLookup(findWord, cache)
  const characters = Array.from(text)
  const end = characters.length
  const piece = (from: number, length: number) => characters.slice(from, from + length).join('')

  // The best way to go on from each character, found from the end backwards
  const best = [{ score: 0, length: 0 }]
  for (let i = end - 1; i >= 0; i--) {
    const after = (length: number) => best[length - 1]!.score
    let choice = { score: (FUNCTION_CHARS.has(characters[i]!) ? 1.4 : 1) + after(1), length: 1 }
    const longest = isHanCharacter(characters[i]!) ? Math.min(LONGEST_WORD, end - i) : 1
    for (let length = 2; length <= longest; length++) {
      const score = length ** 2 + after(length)
      if (score > choice.score && find(piece(i, length))) choice = { score, length }
    }
    best.unshift(choice)
  }

  const words: string[] = []
  let ordinary = 0
  for (let i = 0; i < end;) {
    const { length } = best[i]!
    const word = piece(i, length)
    words.push(word)
    if (length > 1 && isOrdinary(find(word))) ordinary += length
    i += length
  }
  const han = characters.filter(isHanCharacter).length
  return { words, lowercaseCoverage: han && ordinary / han }
}

const isOrdinary = (entry: SearchResult | null) => !!entry?.pinyin && !isCapitalised(entry.pinyin)
