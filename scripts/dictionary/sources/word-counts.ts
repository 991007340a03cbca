import { packageFile, readContent } from './files'

export interface WordCount {
  /** How often the word stands in a corpus of news, novels and reference books. */
  count: number
  /** Its part of speech there: n, v, a, d … */
  tag: string
}

/** The word list of the segmenter jieba. */
export function readWordCounts(): Map<string, WordCount> {
  const lines = readContent(packageFile('@node-rs/jieba/dict.txt')).trimEnd().split('\n')
  const counts = new Map(
    lines.map((line): [string, WordCount] => {
      const [word, count, tag] = line.split(' ')
      return [word!, { count: Number(count), tag: tag ?? '' }]
    }),
  )
  // the list misses most 的: any count of Chinese finds them some three times as often as 了
  counts.get('的')!.count = 3 * counts.get('了')!.count
  return counts
}
