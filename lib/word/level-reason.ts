import type { WordExample } from '@/lib/dictionary/entry'
import { lookupAllReadingsLight } from '@/lib/dictionary/lookup'
import { isCapitalised } from '@/lib/dictionary/pinyin'
import { devWarn } from '@/lib/dev-log'

/** Why a sentence has its level. */
export type LevelReason =
  { kind: 'easy' } | { kind: 'pattern'; pattern: string } | { kind: 'word'; word: string; pinyin?: string }

type Graded = Pick<WordExample, 'level' | 'levelWord' | 'levelPattern' | 'tokens'>
type ReadingsOf = (simplified: string) => string[]

export function levelReason(
  { level, levelWord, levelPattern, tokens = [] }: Graded,
  readingsOf: ReadingsOf = () => [],
): LevelReason | undefined {
  if (level === undefined) return undefined
  if (levelPattern) return { kind: 'pattern', pattern: levelPattern }
  if (level <= 1) return { kind: 'easy' }
  if (!levelWord) return undefined
  return { kind: 'word', word: levelWord, pinyin: wordPinyin(levelWord, tokens, readingsOf) }
}

/** As the sentence reads the word, but without the r of 玩儿 or the capital of a first word. */
function wordPinyin(
  word: string,
  tokens: NonNullable<Graded['tokens']>,
  readingsOf: ReadingsOf,
): string | undefined {
  const readingOf = (text: string) => tokens.find((token) => token.text === text)?.pinyin
  const pinyin = readingOf(word) ?? /^(.+)r$/.exec(readingOf(`${word}儿`) ?? '')?.[1] ?? readingsOf(word)[0]
  if (!pinyin || !isCapitalised(pinyin)) return pinyin
  const same = (reading: string) => reading.toLowerCase() === pinyin.toLowerCase()
  return readingsOf(word).find(same) ?? pinyin[0]!.toLowerCase() + pinyin.slice(1)
}

/** Every way to read a word. */
export function everyReadingOf(simplified: string): string[] {
  try {
    return lookupAllReadingsLight(simplified).map(({ pinyin }) => pinyin)
  } catch (error) {
    devWarn('example level readings failed', error)
    return []
  }
}
