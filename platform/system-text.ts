import { Skia, type SkCanvas, type SkParagraph } from '@shopify/react-native-skia'

// Text on a canvas in the fonts of the system, which know all scripts.

const WIDE = 1_000_000

function paragraphOf(text: string, size: number, colour = 'black'): SkParagraph {
  const style = { fontSize: size, fontStyle: { weight: 600 }, color: Skia.Color(colour), locale: 'zh-Hans' }
  const paragraph = Skia.ParagraphBuilder.Make().pushStyle(style).addText(text).build()
  paragraph.layout(WIDE)
  return paragraph
}

export const systemTextWidth = (text: string, size: number): number =>
  paragraphOf(text, size).getLongestLine()

/** The text begins at the origin of the canvas and stands on it. */
export function drawSystemText(canvas: SkCanvas, text: string, size: number, colour: string): void {
  const paragraph = paragraphOf(text, size, colour)
  paragraph.paint(canvas, 0, -(paragraph.getLineMetrics()[0]?.baseline ?? size))
}
