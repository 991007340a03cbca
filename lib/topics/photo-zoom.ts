/** The largest zoom of a photo; at 1 all of it fits its page. */
export const MAX_ZOOM = 4
/** What a double tap zooms to. */
export const DOUBLE_TAP_ZOOM = 2.5
/** A pinch that ends below this was meant to zoom out. */
export const UNZOOM_BELOW = 1.1

// The gestures work these out on the animation side, so that a photo follows the fingers. Offsets say how far the
// photo's middle is from that of its page; points of the photo are measured from its middle, unzoomed.

/** A page, and the photo as it fits into it. */
export interface ZoomBox {
  width: number
  height: number
  photoWidth: number
  photoHeight: number
}

export interface PhotoPoint {
  x: number
  y: number
}

export function fitInBox(width: number, height: number, naturalWidth: number, naturalHeight: number) {
  if (!(width > 0 && height > 0 && naturalWidth > 0 && naturalHeight > 0)) return { width, height }
  const scale = Math.min(width / naturalWidth, height / naturalHeight)
  return { width: naturalWidth * scale, height: naturalHeight * scale }
}

export function clampZoom(zoom: number): number {
  'worklet'
  return Math.min(MAX_ZOOM, Math.max(1, zoom))
}

/** How far a photo may be moved along one axis before a gap opens beside it. */
export function panLimit(zoom: number, photoLength: number, boxLength: number): number {
  'worklet'
  return Math.max(0, (photoLength * zoom - boxLength) / 2)
}

export function clampOffset(box: ZoomBox, zoom: number, x: number, y: number): PhotoPoint {
  'worklet'
  const mx = panLimit(zoom, box.photoWidth, box.width)
  const my = panLimit(zoom, box.photoHeight, box.height)
  return { x: mx && Math.min(mx, Math.max(-mx, x)), y: my && Math.min(my, Math.max(-my, y)) }
}

/** The point of the photo that shows at a point of the page. */
export function photoPointAt(
  box: ZoomBox,
  px: number,
  py: number,
  zoom: number,
  x: number,
  y: number,
): PhotoPoint {
  'worklet'
  return { x: (px - box.width / 2 - x) / zoom, y: (py - box.height / 2 - y) / zoom }
}

/** Brings a point of the photo to a point of the page, as far as its edges allow. */
export function offsetFor(box: ZoomBox, px: number, py: number, point: PhotoPoint, zoom: number): PhotoPoint {
  'worklet'
  return clampOffset(box, zoom, px - box.width / 2 - point.x * zoom, py - box.height / 2 - point.y * zoom)
}
