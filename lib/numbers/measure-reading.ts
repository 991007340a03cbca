import { lookupAllReadingsLight } from '@/lib/dictionary/lookup'
import type { NumberLookup } from './reading'

const MEASURE_WORD = /\b(measure word|classifier)\b/i

const known = new Map<string, string | null>()

/** The pinyin of a character where it is a measure word, as the dictionary has it. */
export function measureReading(char: string): string | null {
  const remembered = known.get(char)
  if (remembered !== undefined) return remembered
  const reading = lookupAllReadingsLight(char).find(({ type = '', definitions }) =>
    [type, ...definitions].some((text) => MEASURE_WORD.test(text)),
  )
  const pinyin = reading?.pinyin ?? null
  known.set(char, pinyin)
  return pinyin
}

export const numberLookup: NumberLookup = { measure: measureReading }
