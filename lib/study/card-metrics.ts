import { scaledSize } from '@/lib/theme/text-scale'

// A card shows its word as large as the card allows. All sizes are multiplied by the card's zoom and by the text
// size that the user chose.

export interface RowMetrics {
  size: number
  /** As a multiple of the size. */
  lh: number
  /** Above the row. */
  mt: number
}

export const DESIGN = {
  hanzi: { size: 50, lh: 1.18, mt: 0 },
  traditional: { size: 21, lh: 1.3, mt: 4 },
  pinyin: { size: 21, lh: 1.32, mt: 6 },
  defs: { size: 18, lh: 1.42, mt: 6 },
  /** Further senses. */
  defsItem: { size: 18, lh: 1.42, mt: 3 },
  measure: { size: 14, lh: 1.38, mt: 10 },
  exZh: { size: 20, lh: 1.45, mt: 0 },
  exPy: { size: 16, lh: 1.4, mt: 4 },
  exEn: { size: 16, lh: 1.4, mt: 4 },
} satisfies Record<string, RowMetrics>

/** Around the line over the example. */
export const EXAMPLE_BLOCK = { marginTop: 16, paddingTop: 14 }

export const space = (points: number, zoom: number, fontScale: number): number =>
  scaledSize(points * zoom, fontScale)

/** For a `ScaledText`, which follows the chosen text size by itself. */
export const rowStyle = ({ size, lh, mt }: RowMetrics, zoom: number, fontScale: number) => ({
  fontSize: size * zoom,
  lineHeight: size * lh * zoom,
  marginTop: space(mt, zoom, fontScale),
})

/** The largest characters of a word. */
const HERO_CEILING = 90
const ZOOM_STEP = 0.05
const ZOOM_MIN = 0.5
const ZOOM_MAX = HERO_CEILING / DESIGN.hanzi.size

/** The zooms that a card may have, rising. Smaller text doesn't make the smallest cards smaller, nor larger text. */
export function zoomLadder(fontScale = 1): number[] {
  const first = Math.round(ZOOM_MIN / ZOOM_STEP)
  const last = Math.round((ZOOM_MAX * fontScale) / ZOOM_STEP)
  return Array.from({ length: last - first + 1 }, (_, i) => round2(((first + i) * ZOOM_STEP) / fontScale))
}

const round2 = (value: number) => Math.round(value * 100) / 100
