import type { Token } from '@/lib/dictionary/tokens'

/** Under which key the data files keep what belongs to a level; 7 is the list that levels 7 to 9 share. */
export const levelKey = (level: number) => String(level)

/** Levels 1 and 2 share one list of characters to write. */
export const writeListKey = (level: number) => (level <= 2 ? '1-2' : level >= 7 ? '7-9' : String(level))

/** The lowest level at which each word and each character of the syllabus is taught. */
export interface LevelMaps {
  word: Map<string, number>
  char: Map<string, number>
  /** Characters of the longest word. */
  maxLen: number
}

export function buildLevelMaps(
  pairs: Iterable<[word: string, level: number]>,
  chars: Record<string, string>,
): LevelMaps {
  const maps: LevelMaps = { word: new Map(), char: new Map(), maxLen: 1 }
  for (const [word, level] of pairs) {
    if (!word || !level) continue
    keepLowest(maps.word, word, level)
    maps.maxLen = Math.max(maps.maxLen, [...word].length)
  }
  // 玩 counts as known to whoever learned 玩儿
  for (const [word, level] of [...maps.word]) {
    const stem = word.slice(0, -1)
    if (stem && word.endsWith('儿') && !maps.word.has(stem)) maps.word.set(stem, level)
  }
  for (const [key, text] of Object.entries(chars)) {
    const level = Number(key)
    if (level) for (const char of text) keepLowest(maps.char, char, level)
  }
  return maps
}

function keepLowest(levels: Map<string, number>, text: string, level: number) {
  if (level < (levels.get(text) ?? Infinity)) levels.set(text, level)
}

/** The level at which a learner knows a piece of text: 0 without Chinese, Infinity for what no list covers. */
export function tokenLevel(text: string, { word, char, maxLen }: LevelMaps): number {
  const chars = text.match(/[\u3400-\u4dbf\u4e00-\u9fff]/g)
  if (!chars) return 0
  const whole = word.get(chars.join(''))
  if (whole) return whole

  let level = 0
  for (let start = 0; start < chars.length;) {
    let length = Math.min(maxLen, chars.length - start)
    while (length > 0 && !word.has(chars.slice(start, start + length).join(''))) length--
    if (length === 0) return isOneCharacter(chars) ? (char.get(chars[0]!) ?? Infinity) : Infinity
    level = Math.max(level, word.get(chars.slice(start, start + length).join(''))!)
    start += length
  }
  return level
}

const isOneCharacter = (chars: string[]) => chars.length === 1 || (chars.length === 2 && chars[1] === '儿')

/** The level at which a learner knows every word of a sentence. */
export function sentenceLevel(tokens: Token[], maps: LevelMaps): number {
  let level = 0
  for (const { text } of tokens) {
    level = Math.max(level, tokenLevel(text, maps))
    if (level === Infinity) break
  }
  return level
}
