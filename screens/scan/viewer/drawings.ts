import {
  createPicture,
  Skia,
  type SkCanvas,
  type SkFont,
  type SkImage,
  type SkPath,
} from '@shopify/react-native-skia'
import type { Measure, WordLabel } from '@/lib/picture-text/labels'
import { underline } from '@/lib/picture-text/line-frame'
import { patchColours, type TextPatch } from '@/lib/picture-text/patches'
import type { DisplayLine, Point } from '@/lib/picture-text/records'
import type { Frames } from '@/lib/picture-text/taps'
import { drawSystemText, systemTextWidth } from '@/platform/system-text'
import { coloursAt } from './photo-pixels'

// What lies over a photo, in its own pixels, recorded once and drawn at every zoom.

/** Letters are drawn at this size and scaled. */
export const FONT_SIZE = 100

export function measureWith(font: SkFont): Measure {
  const widths = new Map<string, number>()
  return (text, size) => {
    const width = widths.get(text) ?? widthOf(font, text) / FONT_SIZE
    widths.set(text, width)
    return width * size
  }
}

const widthOf = (font: SkFont, text: string): number =>
  stretches(font, text).reduce((sum, { width }) => sum + width, 0)

/** The font has no Chinese, which an English sentence may quote: the system writes that. */
function stretches(font: SkFont, text: string) {
  const glyphs = font.getGlyphIDs(text)
  const found: { text: string; isForeign: boolean }[] = []
  for (const [i, char] of [...text].entries()) {
    const isForeign = glyphs[i] === 0
    const last = found.at(-1)
    if (last?.isForeign === isForeign) last.text += char
    else found.push({ text: char, isForeign })
  }
  return found.map((stretch) => ({
    ...stretch,
    width: stretch.isForeign ? systemTextWidth(stretch.text, FONT_SIZE) : font.getTextWidth(stretch.text),
  }))
}

const paintOf = (colour: string) => {
  const paint = Skia.Paint()
  paint.setAntiAlias(true)
  paint.setColor(Skia.Color(colour))
  return paint
}

function writeAt(
  canvas: SkCanvas,
  font: SkFont,
  text: string,
  size: number,
  x: number,
  y: number,
  colour: string,
) {
  canvas.save()
  canvas.translate(x, y)
  canvas.scale(size / FONT_SIZE, size / FONT_SIZE)
  for (const { text: piece, isForeign, width } of stretches(font, text)) {
    if (isForeign) drawSystemText(canvas, piece, FONT_SIZE, colour)
    else canvas.drawText(piece, 0, 0, paintOf(colour), font)
    canvas.translate(width, 0)
  }
  canvas.restore()
}

export function outline(polygons: readonly (readonly Point[])[]): SkPath {
  const path = Skia.PathBuilder.Make()
  for (const polygon of polygons) {
    polygon.forEach(([x, y], i) => (i === 0 ? path.moveTo(x, y) : path.lineTo(x, y)))
    path.close()
  }
  return path.build()
}

export function underlines(lines: DisplayLine[], frames: Frames): SkPath {
  const path = Skia.PathBuilder.Make()
  for (const { index, words } of lines) {
    const frame = frames[index]
    for (const { s, e } of frame ? words : []) {
      const [from, to] = underline(frame!, s, e) ?? []
      if (from && to) path.moveTo(...from).lineTo(...to)
    }
  }
  return path.build()
}

export const drawLabels = (labels: WordLabel[], font: SkFont, measure: Measure, colour: string) =>
  createPicture((canvas) => {
    const ground = paintOf('rgba(3,7,18,0.82)')
    for (const { text, anchor, angle, size, width, height } of labels) {
      canvas.save()
      canvas.translate(...anchor)
      canvas.rotate(angle, 0, 0)
      const box = Skia.XYWHRect(-width / 2, -height, width, height)
      canvas.drawRRect(Skia.RRectXY(box, 0.28 * size, 0.28 * size), ground)
      writeAt(canvas, font, text, size, -measure(text, size) / 2, -0.27 * height, colour)
      canvas.restore()
    }
  })

export const drawPatches = (patches: TextPatch[], font: SkFont, measure: Measure, photo: SkImage) =>
  createPicture((canvas) => {
    for (const { text, points, centre, angle, size, samples, start } of patches) {
      const { fill, ink } = patchColours(coloursAt(photo, samples))
      canvas.drawPath(outline([points]), paintOf(fill))
      canvas.save()
      canvas.translate(...centre)
      canvas.rotate(angle, 0, 0)
      writeAt(canvas, font, text, size, start === null ? -measure(text, size) / 2 : -start, 0.36 * size, ink)
      canvas.restore()
    }
  })
