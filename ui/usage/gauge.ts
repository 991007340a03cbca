import type { UsageCount } from '@/lib/translation/allowance'
import type { UsageKind } from '@/lib/translation/usage'

// How far a glyph is filled for what is left. The glyphs are narrow in places: the levels make its visible area match
// the share, and leave a little of it to see as long as anything is left.

const LEVELS: Record<UsageKind, number[]> = {
  translations: [0, 0.2233, 0.341, 0.4045, 0.4525, 0.5004, 0.5482, 0.5962, 0.6601, 0.7776, 1],
  photos: [0, 0.0847, 0.1634, 0.2571, 0.3567, 0.4484, 0.5398, 0.6362, 0.7348, 0.8204, 1],
}

/** Of the icon font: the units of an em, and from where to where a glyph's ink reaches above the baseline. */
const EM = 512
const BASELINE = 451
const INK: Record<UsageKind, [bottom: number, top: number]> = { translations: [-50, 434], photos: [16, 368] }

export function gaugeLevel(kind: UsageKind, { left, limit }: UsageCount): number {
  if (limit <= 0) return 0
  const levels = LEVELS[kind]
  const x = 10 * Math.min(Math.max(left / limit, 0), 1)
  const i = Math.min(9, Math.floor(x))
  return levels[i]! + (levels[i + 1]! - levels[i]!) * (x - i)
}

/** Where the filled part begins, in points below the upper edge of a glyph of that size. */
export function gaugeCutTop(kind: UsageKind, level: number, size: number): number {
  if (level >= 1) return 0
  const [bottom, top] = INK[kind]
  return ((BASELINE - top + (top - bottom) * (1 - Math.max(0, level))) / EM) * size
}
