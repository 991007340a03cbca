import type { Region } from '@/platform/pictures'
import { centreOf, pointInPolygon } from './line-frame'
import type { OcrLine, Point } from './records'

// Lines that were read in a part of a picture, and how they join those of the whole.

export interface AxisBox {
  x0: number
  y0: number
  x1: number
  y1: number
}

export function quadBox(points: readonly Point[]): AxisBox {
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)]
  return { x0: Math.min(...xs), y0: Math.min(...ys), x1: Math.max(...xs), y1: Math.max(...ys) }
}

const lineBox = ({ chars }: OcrLine) => quadBox(chars.flat())

/** Moves a region's lines to their places in the picture. Lines whose characters have no places are of no use. */
export function toPhotoLines(lines: OcrLine[], region: Region, scale: number): OcrLine[] {
  const move = <Points extends Point[]>(points: Points) =>
    points.map(([x, y]): Point => [region.x + x * scale, region.y + y * scale]) as Points
  return lines
    .filter(({ text, chars }) => text !== '' && [...text].length === chars.length)
    .map(({ text, score, box, chars }) => ({ text, score, box: move(box), chars: chars.map(move) }))
}

/** Leaves out the lines that the edges of a crop may have cut. */
export function wholeLines(
  lines: OcrLine[],
  crop: Region,
  picture: { width: number; height: number },
): OcrLine[] {
  const margin = 2 + 0.01 * crop.height
  const [right, bottom] = [crop.x + crop.width, crop.y + crop.height]
  return lines.filter((line) => {
    const { x0, y0, x1, y1 } = lineBox(line)
    return !(
      (crop.y > 0 && y0 <= crop.y + margin) ||
      (bottom < picture.height && y1 >= bottom - margin) ||
      (crop.x > 0 && x0 <= crop.x + margin) ||
      (right < picture.width && x1 >= right - margin)
    )
  })
}

/**
 * The lines that were read in a crop, and those that only the reading of the whole picture has. Where an edge of the
 * crop ran through a line, it counts as it stands in the whole picture.
 */
export function mergeLines(
  inCrop: OcrLine[],
  inPicture: OcrLine[],
  crop: Region,
  picture: { width: number; height: number },
): OcrLine[] {
  const uncut = new Set(wholeLines(inPicture, crop, picture))
  const cut = inPicture.filter((line) => !uncut.has(line)).flatMap(({ chars }) => chars)
  const isCut = ({ chars }: OcrLine) =>
    chars.some((char) => cut.some((whole) => pointInPolygon(centreOf(char), whole)))
  const kept = inCrop.filter((line) => !isCut(line))
  const boxes = kept.map(lineBox)
  const isNew = (line: OcrLine) => {
    const [x, y] = centreOf(line.chars[Math.floor(line.chars.length / 2)]!)
    return !uncut.has(line) || !boxes.some(({ x0, y0, x1, y1 }) => x >= x0 && x <= x1 && y >= y0 && y <= y1)
  }
  return [...kept, ...inPicture.filter(isNew)]
}
