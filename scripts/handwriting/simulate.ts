import type { InkPoint } from '@/lib/handwriting/drawing'
import { shuffled, type Random } from '@/lib/random'

/** How a character is drawn by hand, in place of how it should be. */
export interface Hand {
  /** How far strokes are off their places, in parts of the character's size. */
  unsteady: number
  /** The share of strokes that are drawn without lifting the finger after the one before. */
  joined?: number
  /** Strokes that are forgotten. */
  missing?: number
  anyOrder?: boolean
}

const between = (random: Random, low: number, high: number) => low + random() * (high - low)
/** Mostly near zero, rarely beyond 2. */
const deviation = (random: Random) => 1.7 * (random() + random() + random() - 1.5)

/** A drawing of the character by such a hand, on a pad of 300 points. */
export function simulate(
  strokes: readonly (readonly InkPoint[])[],
  hand: Hand,
  random: Random,
): InkPoint[][] {
  const { unsteady, joined = 0, missing = 0, anyOrder = false } = hand
  const ordered = anyOrder ? shuffled(strokes, random) : [...strokes]
  for (let i = 0; i < missing && ordered.length > 2; i++)
    ordered.splice(Math.floor(random() * ordered.length), 1)

  const lean = unsteady * 2 * deviation(random)
  const size = between(random, 90, 260)
  const width = size * between(random, 1 - 6 * unsteady, 1 + 6 * unsteady)
  const [left, top] = [between(random, 0, 300 - size), between(random, 0, 300 - size)]
  const drawn: InkPoint[][] = []
  for (const stroke of ordered) {
    const [middleX, middleY] = stroke[Math.floor(stroke.length / 2)]!
    const turn = unsteady * 2.5 * deviation(random)
    const stretch = 1 + unsteady * 4 * deviation(random)
    const [offX, offY] = [unsteady * deviation(random), unsteady * deviation(random)]
    const line = stroke.map(([x, y]): InkPoint => {
      const [dx, dy] = [(x - middleX) * stretch, (y - middleY) * stretch]
      const placeX = middleX + offX + dx - turn * dy + (unsteady / 4) * deviation(random)
      const placeY = middleY + offY + dy + turn * dx + (unsteady / 4) * deviation(random)
      return [left + width * (placeX - lean * placeY), top + size * placeY]
    })
    if (drawn.length > 0 && random() < joined) drawn.at(-1)!.push(...line)
    else drawn.push(line)
  }
  return drawn
}
