import {
  BlendMode,
  createPicture,
  Skia,
  VertexMode,
  type SkCanvas,
  type SkFont,
  type SkImage,
  type SkPath,
} from '@shopify/react-native-skia'
import type { Measure } from '@/lib/picture-text/labels'
import { patchColours, type TextPatch } from '@/lib/picture-text/patches'
import type { Point } from '@/lib/picture-text/records'
import { drawSystemText, systemTextWidth } from '@/platform/system-text'
import { FONT_SIZE } from './label-font'
import { coloursAt } from './photo-pixels'

// What lies over a photo, in its own pixels, recorded once and drawn at every zoom.

export function measureWith(font: SkFont): Measure {
  const widths = new Map<string, number>()
  return (text, size) => {
    const width = widths.get(text) ?? widthOf(font, text) / FONT_SIZE
    widths.set(text, width)
    return width * size
  }
}

const widthOf = (font: SkFont, text: string): number =>
  stretches(font, text).reduce((sum, stretch) => sum + stretchWidth(font, stretch), 0)

interface Stretch {
  text: string
  isForeign: boolean
}

const stretchWidth = (font: SkFont, { text, isForeign }: Stretch): number =>
  isForeign ? systemTextWidth(text, FONT_SIZE) : letterWidths(font, text)

/** Phones round the sum in `getTextWidth` down at every letter. */
const letterWidths = (font: SkFont, text: string): number =>
  font.getGlyphWidths(font.getGlyphIDs(text)).reduce((sum, width) => sum + width, 0)

/** The font has no Chinese, which an English sentence may quote: the system writes that. */
function stretches(font: SkFont, text: string): Stretch[] {
  const glyphs = font.getGlyphIDs(text)
  if (!glyphs.includes(0)) return [{ text, isForeign: false }]
  const found: Stretch[] = []
  for (const [i, char] of [...text].entries()) {
    const isForeign = glyphs[i] === 0
    const last = found.at(-1)
    if (last?.isForeign === isForeign) last.text += char
    else found.push({ text: char, isForeign })
  }
  return found
}

export const paintOf = (colour: string) => {
  const paint = Skia.Paint()
  paint.setAntiAlias(true)
  paint.setColor(Skia.Color(colour))
  return paint
}

export function writeAt(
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
  stretches(font, text).forEach((stretch, i, all) => {
    if (stretch.isForeign) drawSystemText(canvas, stretch.text, FONT_SIZE, colour)
    else canvas.drawText(stretch.text, 0, 0, paintOf(colour), font)
    if (i < all.length - 1) canvas.translate(stretchWidth(font, stretch), 0)
  })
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

/**
 * From the outline of a patch, which lists its upper corners and then the lower ones backwards. A path in its place costs
 * more than the photo, on every frame.
 */
const areaOf = (points: Point[]) =>
  Skia.MakeVertices(
    VertexMode.TriangleStrip,
    points
      .slice(0, points.length / 2)
      .flatMap((upper, i) => [upper, points.at(-1 - i)!])
      .map(([x, y]) => ({ x, y })),
  )

export const drawPatches = (patches: TextPatch[], font: SkFont, measure: Measure, photo: SkImage) =>
  createPicture((canvas) => {
    for (const { text, points, centre, angle, size, samples, start } of patches) {
      const { fill, ink } = patchColours(coloursAt(photo, samples))
      canvas.drawVertices(areaOf(points), BlendMode.SrcOver, paintOf(fill))
      canvas.save()
      canvas.translate(...centre)
      canvas.rotate(angle, 0, 0)
      writeAt(canvas, font, text, size, start === null ? -measure(text, size) / 2 : -start, 0.36 * size, ink)
      canvas.restore()
    }
  })
