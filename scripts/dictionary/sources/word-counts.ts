import { packageFile, readText } from './files'

export interface WordCount {
  /** How often the word stands in a corpus of news, novels and reference books. */
  count: number
  /** Its part of speech there: n, v, a, d … */
  tag: string
}

/** The word list of the segmenter jieba. */
export function readWordCounts(): Map<string, WordCount> {
  const lines = readText(packageFile('@node-rs/jieba/dict.txt')).trimEnd().split('\n')
  return new Map(
    lines.map((line) => {
      const [word, count, tag] = line.split(' ')
      return [word!, { count: Number(count), tag: tag ?? '' }]
    }),
  )
}
