import type { BuiltEntry } from './compact-entry'
import { readLines } from './sources/files'

/** The measure word of each noun in our own list, "-" for none. One of several readings is named by its id: "场-cháng". */
export function readMeasureWords(): Map<string, string> {
  return new Map(
    readLines('dictionary/measure-words.txt').flatMap((line) => {
      const [measureWord, ...nouns] = line.split(' ')
      return nouns.map((noun): [string, string] => [noun, measureWord!])
    }),
  )
}

export function measureWordOf(
  { simplified, pinyin, type }: BuiltEntry,
  measureWord: string | undefined,
  words: Map<string, BuiltEntry[]>,
): BuiltEntry['measureWord'] {
  const zh = measureWord?.split('-')[0]
  const readings = (zh && words.get(zh)) || []
  const reading =
    readings.find((each) => each.id === measureWord) ?? readings.find(isMeasureWord) ?? readings[0]
  if (!zh || !reading || !type?.includes('noun')) return undefined
  return {
    zh,
    pinyin: reading.pinyin,
    etk: [
      ['一', 'yī'],
      [zh, reading.pinyin],
      [simplified, pinyin],
    ],
  }
}

const isMeasureWord = ({ type, definitions }: BuiltEntry) =>
  type === 'measure word' || definitions.some((sense) => /\b(?:classifier|measure word)\b/.test(sense))
