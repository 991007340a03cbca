import { FilterMode, MipmapMode, Skia, type SkCanvas } from '@shopify/react-native-skia'

// The drawing engine knows no fonts of the system, but the browser does: it draws a picture of the text.

function pencil(size: number): CanvasRenderingContext2D {
  const context = document.createElement('canvas').getContext('2d')!
  context.font = `600 ${size}px sans-serif`
  return context
}

export const systemTextWidth = (text: string, size: number): number => pencil(size).measureText(text).width

export function drawSystemText(canvas: SkCanvas, text: string, size: number, colour: string): void {
  const context = pencil(size)
  const { font } = context
  const { canvas: paper } = context
  paper.width = Math.ceil(context.measureText(text).width)
  paper.height = 2 * size
  // A new size takes the font away
  Object.assign(context, { font, fillStyle: colour })
  context.fillText(text, 0, 1.5 * size)
  const picture = Skia.Image.MakeImageFromNativeBuffer(paper)
  canvas.drawImageOptions(picture, 0, -1.5 * size, FilterMode.Linear, MipmapMode.Linear)
}
