import type { CompactEntry } from './compact-entry'
import { readLines } from './sources/files'

/** The measure word of each noun in our own list, "-" for none. */
export function readMeasureWords(): Map<string, string> {
  return new Map(
    readLines('dictionary/measure-words.txt').flatMap((line) => {
      const [measureWord, ...nouns] = line.split(' ')
      return nouns.map((noun): [string, string] => [noun, measureWord!])
    }),
  )
}

export function measureWordOf(
  { simplified, pinyin, type }: CompactEntry,
  measureWord: string | undefined,
  words: Map<string, CompactEntry[]>,
): CompactEntry['measureWord'] {
  const readings = (measureWord && words.get(measureWord)) || []
  const reading = readings.find(isMeasureWord) ?? readings[0]
  if (!measureWord || !reading || !type?.includes('noun')) return undefined
  return {
    zh: measureWord,
    pinyin: reading.pinyin,
    etk: [
      ['一', 'yī'],
      [measureWord, reading.pinyin],
      [simplified, pinyin],
    ],
  }
}

const isMeasureWord = ({ type, definitions }: CompactEntry) =>
  type === 'measure word' || definitions.some((sense) => /\b(?:classifier|measure word)\b/.test(sense))
