import type { Breakdown, Word } from '@/lib/dictionary/entry'

export interface WordCharacter {
  char: string
  /** How it is read in this word, and what it means there. */
  reading?: Breakdown['characters'][number]
  isHan: boolean
}

const HAN = /[\u3400-\u4DBF\u4E00-\u9FFF]/

/** The different characters of a word; none when there is nothing to take apart. */
export function wordCharacters({ simplified, breakdown }: Word): WordCharacter[] {
  const readings = new Map(breakdown?.characters.map((reading) => [reading.zh, reading]))
  const chars = [...new Set(simplified)].filter((char) => char.trim())
  if (readings.size === 0 && (chars.length < 2 || !HAN.test(simplified))) return []
  return chars.map((char) => ({ char, reading: readings.get(char), isHan: HAN.test(char) }))
}
