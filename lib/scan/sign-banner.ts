import type { PhotoBox } from './menu'
import type { MenuSection } from './menu-sections'

interface Size {
  width: number
  height: number
}

interface Place extends Size {
  left: number
  top: number
}

/** A strip cut from a photo: how high it is, where in it the whole photo lies, and what of it is lit. */
export interface SignBanner {
  height: number
  photo: Place
  light: Place | null
}

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value))

/** Shows the part of a menu that a section is about, or its sign, in a strip of the given width. */
export function signBanner(
  { area, board }: Pick<MenuSection, 'area' | 'board'>,
  photo: Size,
  width: number,
): SignBanner | null {
  const box = area ?? board?.signBox
  if (!box || !(width > 0 && photo.width > 0 && photo.height > 0)) return null
  const [x0, y0, x1, y1] = inPixels(box, photo)
  const [boxWidth, boxHeight] = [x1 - x0, y1 - y0]
  const height = area ? between(120, (width * boxHeight) / boxWidth, 220) : Math.min(150, width / 3)
  // A sign has some room around it, and the photo leaves no gap
  const [across, down] = area ? [1, 1] : [0.8, 0.6]
  const scale = Math.max(
    Math.min((across * width) / boxWidth, (down * height) / boxHeight),
    width / photo.width,
    height / photo.height,
  )
  const size = { width: photo.width * scale, height: photo.height * scale }
  const left = between(0, ((x0 + x1) / 2) * scale - width / 2, size.width - width)
  const top = between(0, ((y0 + y1) / 2) * scale - height / 2, size.height - height)
  const lit = { left: Math.max(0, x0 * scale - left), top: Math.max(0, y0 * scale - top) }
  return {
    height,
    photo: { ...size, left: -left, top: -top },
    light: area && {
      ...lit,
      width: Math.min(width, x1 * scale - left) - lit.left,
      height: Math.min(height, y1 * scale - top) - lit.top,
    },
  }
}

const inPixels = ([x0, y0, x1, y1]: PhotoBox, { width, height }: Size): PhotoBox => [
  (x0 * width) / 1000,
  (y0 * height) / 1000,
  (x1 * width) / 1000,
  (y1 * height) / 1000,
]
