import type { ChineseSegment } from '@/lib/dictionary/segment'
import { findNumbers, readNumbers } from './read-numbers'
import type { NumberLookup, NumberReading } from './reading'

/** A search for numbers: it holds some, and no Latin letters beside them. */
export function numberQuery(text: string): boolean {
  const numbers = findNumbers(text)
  const others = [...text]
  for (const { s, e } of numbers) others.fill('', s, e)
  return numbers.length > 0 && !/\p{Script=Latin}/u.test(others.join(''))
}

/** A piece of a searched text; `number` is there when it is a number. */
export type QuerySegment = ChineseSegment & { number?: NumberReading }

/** Puts the numbers of a text in the place of the segments that they cover. */
export function withNumberTokens(
  text: string,
  segments: ChineseSegment[],
  lookup?: NumberLookup,
): QuerySegment[] {
  const numbers = readNumbers(text, lookup)
  const placed = new Set<(typeof numbers)[number]>()
  let searched = 0
  return segments.flatMap((segment): QuerySegment[] => {
    const found = text.indexOf(segment.text, searched)
    if (found < 0) return [segment]
    searched = found + segment.text.length
    const start = countCharacters(text.slice(0, found))
    const end = start + countCharacters(segment.text)

    const overlapping = numbers.filter(({ run }) => run.s < end && run.e > start)
    const added = overlapping.filter((number) => !placed.has(number))
    for (const number of added) placed.add(number)
    const tokens = added.map(({ run, reading }) => ({ text: run.text, entry: null, number: reading }))
    const isCovered = overlapping.some(({ run }) => run.s <= start && run.e >= end)
    const isKept = overlapping.length === 0 || (segment.entry && !isCovered)
    return isKept ? [...tokens, segment] : tokens
  })
}

const countCharacters = (text: string) => [...text].length
