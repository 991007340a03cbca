import { toPhoto, wordBand, wordSpan, type LineFrame } from './line-frame'
import type { DisplayLine, Point } from './records'
import type { Frames } from './taps'

/** Sizes in points of the screen; `ratio` is the letters' share of a character's height there. */
export interface LabelSizes {
  ratio: number
  min: number
  max: number
  /** Smaller characters get no labels. */
  minGlyph: number
}

export const PINYIN_LABELS: LabelSizes = { ratio: 0.42, min: 10, max: 17, minGlyph: 9.5 }
export const GLOSS_LABELS: LabelSizes = { ratio: 0.36, min: 9.5, max: 15, minGlyph: 11 }

/** A small text over a word. All in pixels of the photo; `anchor` is the middle of the lower edge. */
export interface WordLabel {
  text: string
  anchor: Point
  angle: number
  size: number
  width: number
  height: number
}

/** How wide a text is at a size. */
export type Measure = (text: string, size: number) => number

const GAP = 2
/** How far a label may lie beside its word, as a share of its width. */
const SHIFT = 0.35

/** Places the labels. `isPartial`: some lines are too small for them at this scale (screen points a pixel). */
export function layoutLabels(
  lines: DisplayLine[],
  frames: Frames,
  textFor: (line: DisplayLine, word: number) => string | null | undefined,
  scale: number,
  measure: Measure,
  sizes: LabelSizes,
): { labels: WordLabel[]; isPartial: boolean } {
  const labels: WordLabel[] = []
  let isPartial = false
  for (const line of lines) {
    const frame = frames[line.index]
    const texts = line.words.map((_, word) => textFor(line, word))
    if (line.hidden || !frame || !texts.some(Boolean)) continue
    if (frame.height * scale < sizes.minGlyph) isPartial = true
    else labels.push(...labelsOfLine(line, frame, texts, scale, measure, sizes))
  }
  return { labels, isPartial }
}

function labelsOfLine(
  line: DisplayLine,
  frame: LineFrame,
  texts: (string | null | undefined)[],
  scale: number,
  measure: Measure,
  { ratio, min, max }: LabelSizes,
): WordLabel[] {
  const usual = Math.min(max, Math.max(min, frame.height * scale * ratio)) / scale
  const smallest = min / scale
  const gap = GAP / scale
  /** Where the last label above the line ends, and the last one below it. */
  const ends: [number, number] = [-Infinity, -Infinity]
  return line.words.flatMap(({ s, e }, i) => {
    const text = texts[i]
    const [span, band] = [wordSpan(frame, s, e), wordBand(frame, s, e)]
    if (!text || !span || !band) return []
    const middle = (span[0] + span[1]) / 2
    const unit = measure(text, 1) + 0.6
    const centreIn = (row: 0 | 1, width: number) => {
      const centre = Math.max(middle, ends[row] + gap + width / 2)
      return centre - middle <= SHIFT * width + 1e-9 ? centre : null
    }
    for (const isShrunk of [false, true])
      for (const row of [0, 1] as const) {
        const room = (middle - ends[row] - gap) / (0.5 - SHIFT) / unit
        const size = isShrunk ? Math.min(usual, room) : usual
        const [width, height] = [unit * size, 1.3 * size]
        const centre = size >= smallest ? centreIn(row, width) : null
        if (centre === null) continue
        ends[row] = centre + width / 2
        const across = row === 0 ? band[0] - 0.06 * frame.height : band[1] + 0.16 * frame.height + height
        return [{ text, anchor: toPhoto(frame, centre, across), angle: frame.angle, size, width, height }]
      }
    return []
  })
}
