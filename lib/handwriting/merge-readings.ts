import type { InkReading } from '@/platform/scan-ocr'
import type { HandwritingCandidate } from './recognize'

export const OCR_WEIGHT = 0.2
/** How far behind our last candidate a character starts that only the phone has found. */
const UNSEEN = 0.05

/** The characters that we or the phone have found, the likeliest by both first. */
export function mergeReadings(own: HandwritingCandidate[], ink: InkReading[]): string[] {
  const scores = new Map([...own].reverse().map(({ ch, score }) => [ch, score]))
  const confidences = new Map([...ink].reverse().map(({ ch, p }) => [ch, p]))
  const unseen = (own.at(-1)?.score ?? 1) + UNSEEN
  const merged = (ch: string) => (scores.get(ch) ?? unseen) - OCR_WEIGHT * (confidences.get(ch) ?? 0)
  const chars = new Set([...own, ...ink].map(({ ch }) => ch))
  return ink.length > 0 ? [...chars].sort((a, b) => merged(a) - merged(b)) : [...chars]
}
