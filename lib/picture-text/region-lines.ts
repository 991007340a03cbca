import type { Region } from '@/platform/pictures'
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

/** The lines of a first reading, and those that only the second one found. */
export function mergeLines(first: OcrLine[], second: OcrLine[]): OcrLine[] {
  const boxes = first.map(lineBox)
  const isNew = ({ chars }: OcrLine) => {
    const { x0, y0, x1, y1 } = quadBox(chars[Math.floor(chars.length / 2)]!)
    const [x, y] = [(x0 + x1) / 2, (y0 + y1) / 2]
    return !boxes.some((box) => x >= box.x0 && x <= box.x1 && y >= box.y0 && y <= box.y1)
  }
  return [...first, ...second.filter(isNew)]
}
