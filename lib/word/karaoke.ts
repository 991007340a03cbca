import type { AudioTiming } from '@/lib/audio/timings'

/** What is known of a text while it is spoken: the times of a recording, or the range that a phone's voice tells. */
export interface KaraokeInput {
  timings: AudioTiming[]
  /** The player's last report, in seconds. */
  currentTime?: number
  rate?: number
  /** From and to, as offsets in the text. */
  spoken?: readonly [start: number, end: number] | null
}

/** A character lights up a little early: the eye needs a moment to find it. */
const LEAD = 0.05

/**
 * The unit that each timing lights, -1 for none. Timings come in the order of the text, but may miss characters
 * or hold some that the text lacks.
 */
export function timedUnits(units: string[], timings: AudioTiming[]): number[] {
  const characters = units.flatMap((text, unit) => Array.from(text, (character) => ({ character, unit })))
  let next = 0
  return timings.map(({ text }) => {
    let lit = -1
    for (const spoken of text) {
      const found = characters.findIndex(({ character }, i) => i >= next && character === spoken)
      if (found < 0) continue
      if (lit < 0) lit = characters[found]!.unit
      next = found + 1
    }
    return lit
  })
}

export const timingAt = (timings: AudioTiming[], time: number): number =>
  timings.findIndex(({ start, end }) => start - LEAD <= time && time < end)

/** A player reports its position a few times a second; the clock runs on in between. */
export interface KaraokeClock {
  position: number
  /** The wall-clock time of the position, in milliseconds. */
  at: number
}

export const clockTime = ({ position, at }: KaraokeClock, rate: number, now: number): number =>
  position + ((now - at) / 1000) * rate

/** The units within the range that is being spoken; punctuation never lights up. */
export function spokenUnits(units: string[], text: string, start: number, end: number): number[] {
  const lit: number[] = []
  if (end <= start) return lit
  let from = 0
  for (const [i, unit] of units.entries()) {
    const found = unit ? text.indexOf(unit, from) : -1
    if (found < 0) continue
    if (found >= end) break
    from = found + unit.length
    if (from > start && /[\p{L}\p{N}]/u.test(unit)) lit.push(i)
  }
  return lit
}
