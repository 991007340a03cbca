import type { CardSpec, CardVisibility } from './card-content'
import { DESIGN, EXAMPLE_BLOCK, space } from './card-metrics'
import type { FlashcardValues } from './flashcard-settings'
import { scaledSize } from '@/lib/theme/text-scale'

/** One line on the front of the small card that shows how cards look. */
export interface FrontRow {
  look: keyof typeof DESIGN
  text: string
}

const MAX_HEIGHT = 108
const ZOOMS = [0.8, 0.75] as const

export function frontRows(spec: CardSpec, shows: CardVisibility): FrontRow[] {
  const { example } = spec
  const rows: [shown: boolean, look: FrontRow['look'], text: string | null | undefined][] = [
    [shows.hanzi, 'hanzi', spec.hanzi],
    [shows.hanzi, 'traditional', spec.traditional],
    [shows.pinyin, 'pinyin', spec.pinyin],
    ...spec.senses.map((sense, i): (typeof rows)[0] => [shows.defs, i === 0 ? 'defs' : 'defsItem', sense]),
    [shows.exampleZh, 'exZh', example?.zh],
    [shows.examplePinyin, 'exPy', example?.pinyin],
    [shows.exampleEn, 'exEn', example?.en],
  ]
  return rows.flatMap(([shown, look, text]) => (shown && text ? [{ look, text }] : []))
}

const isExample = (row: FrontRow | undefined) => !!row?.look.startsWith('ex')

/** A line is drawn above this row. */
export const startsExample = (rows: FrontRow[], i: number): boolean =>
  i > 0 && isExample(rows[i]) && !isExample(rows[i - 1])

function gapAbove(rows: FrontRow[], i: number, zoom: number, fontScale: number): number {
  if (i === 0) return 0
  if (!startsExample(rows, i)) return space(DESIGN[rows[i]!.look].mt, zoom, fontScale)
  const { marginTop, paddingTop } = EXAMPLE_BLOCK
  return space(marginTop, zoom, fontScale) + 1 + space(paddingTop, zoom, fontScale)
}

export const frontHeight = (rows: FrontRow[], zoom: number, fontScale: number): number =>
  rows.reduce((height, { look }, i) => {
    const { size, lh } = DESIGN[look]
    return height + gapAbove(rows, i, zoom, fontScale) + scaledSize(size * lh * zoom, fontScale)
  }, 0)

export const previewZoom = (rows: FrontRow[], fontScale: number): number =>
  ZOOMS.find((zoom) => frontHeight(rows, zoom, fontScale) <= MAX_HEIGHT) ?? ZOOMS[1]

/** Whether something is heard as soon as the card appears. */
export const playsOnFront = (s: FlashcardValues): boolean =>
  s.direction !== 'en-cn' &&
  (s.autoPlayWord === 'front' || (s.exampleMode !== 'off' && s.autoPlayExample === 'front'))
