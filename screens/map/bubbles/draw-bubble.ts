import {
  BlurStyle,
  ClipOp,
  FilterMode,
  ImageFormat,
  MipmapMode,
  Skia,
  type SkPaint,
} from '@shopify/react-native-skia'
import { BUBBLE } from '@/lib/map/bubbles'

export interface BubbleColours {
  ring: string
  edge: string
}

const PIXELS_A_POINT = 3

/** A photo in a ring with a tail, which points down at its place, or up at one that it hangs below. */
export function drawBubble(thumbnail: Uint8Array, { ring, edge }: BubbleColours, down: boolean): Uint8Array {
  const { width, height, outer, photo, tail, tailWidth, margin, bottom } = BUBBLE
  const image = Skia.Image.MakeImageFromEncoded(Skia.Data.fromBytes(thumbnail))
  if (!image) throw new Error('thumbnail unreadable')
  const surface = Skia.Surface.Make(width * PIXELS_A_POINT, height * PIXELS_A_POINT)
  if (!surface) throw new Error('no drawing surface')
  const canvas = surface.getCanvas()
  canvas.scale(PIXELS_A_POINT, PIXELS_A_POINT)

  const r = outer / 2
  const x = width / 2
  const y = down ? bottom + tail + r : margin + r
  const towards = down ? -1 : 1

  const shadow = paint('rgba(0, 0, 0, 0.3)')
  shadow.setMaskFilter(Skia.MaskFilter.MakeBlur(BlurStyle.Normal, 1.6, true))
  canvas.drawCircle(x, y + 1, r, shadow)

  const base = y + towards * (r - 3)
  const triangle = `M${x - tailWidth / 2} ${base}L${x + tailWidth / 2} ${base}L${x} ${y + towards * (r + tail)}Z`
  canvas.drawPath(Skia.Path.MakeFromSVGString(triangle)!, paint(ring))
  canvas.drawCircle(x, y, r, paint(edge))
  canvas.drawCircle(x, y, r - 0.5, paint(ring))

  const box = Skia.XYWHRect(x - photo / 2, y - photo / 2, photo, photo)
  const side = Math.min(image.width(), image.height())
  const middle = Skia.XYWHRect((image.width() - side) / 2, (image.height() - side) / 2, side, side)
  canvas.clipRRect(Skia.RRectXY(box, photo / 2, photo / 2), ClipOp.Intersect, true)
  canvas.drawImageRectOptions(image, middle, box, FilterMode.Linear, MipmapMode.Linear, paint('white'))

  surface.flush()
  const bytes = surface.makeImageSnapshot().encodeToBytes(ImageFormat.PNG, 100)
  if (!bytes?.length) throw new Error('picture not encoded')
  return bytes
}

function paint(colour: string): SkPaint {
  const made = Skia.Paint()
  made.setAntiAlias(true)
  made.setColor(Skia.Color(colour))
  return made
}
