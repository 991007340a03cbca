import { inkDistance, type Drawing, type InkPoint } from '@/lib/handwriting/drawing'
import { readCedict } from '../dictionary/sources/cedict'
import type { StrokePaths } from '../dictionary/sources/strokes'
import { readWordCounts } from '../dictionary/sources/word-counts'
import type { ReferenceCharacter } from './build-model'

const LONGEST_JOIN = 0.6

/** Every character that we know how to write, the commonest first. */
export function readReferenceCharacters(drawings: Map<string, StrokePaths>): ReferenceCharacter[] {
  const simplified = new Map<string, string>()
  for (const row of readCedict()) {
    const forms = [...row.simplified]
    for (const [i, ch] of [...row.traditional].entries()) {
      if (forms[i] !== ch && !simplified.has(ch)) simplified.set(ch, forms[i]!)
    }
  }
  const counts = new Map<string, number>()
  for (const [word, { count }] of readWordCounts()) {
    for (const ch of word) counts.set(ch, (counts.get(ch) ?? 0) + count)
  }
  const countOf = (ch: string) => counts.get(ch) ?? 0
  return [...drawings]
    .sort(([a], [b]) => countOf(b) - countOf(a))
    .map(([ch, { medians }], i) => {
      const strokes = medians.map(toSquare)
      return {
        ch,
        strokes,
        sans: joined(strokes),
        rank: countOf(ch) ? i + 1 : undefined,
        simplified: simplified.get(ch),
      }
    })
}

/** As a hurried hand draws it, which hardly leaves the pad between strokes. */
function joined(strokes: Drawing): Drawing {
  const lines: InkPoint[][] = []
  for (const stroke of strokes) {
    const line = lines.at(-1)
    if (line && inkDistance(line.at(-1)!, stroke[0]!) < LONGEST_JOIN) line.push(...stroke)
    else lines.push([...stroke])
  }
  return lines
}

/** The source draws in a square of 1024 units whose y axis points up. */
export const toSquare = (median: [number, number][]) =>
  median.map(([x, y]): InkPoint => [x / 1024, (900 - y) / 1024])
