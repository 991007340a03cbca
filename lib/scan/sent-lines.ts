import type { OcrResult } from '@/lib/picture-text/records'
import type { PhotoBox } from './menu'

// What the server gets of a reading.

export const MAX_LINES = 200
const MAX_LINE_LENGTH = 300

export const enrichLines = ({ lines }: OcrResult): string[] =>
  lines.slice(0, MAX_LINES).map(({ text }) => (text.length > MAX_LINE_LENGTH ? '' : text))

/** In thousandths of the photo. */
export const enrichBoxes = ({ w, h, lines }: OcrResult): PhotoBox[] =>
  lines.slice(0, MAX_LINES).map(({ box }) => {
    const share = (value: number, size: number) =>
      Math.min(1000, Math.max(0, Math.round((value / (size || 1)) * 1000)))
    const xs = box.map(([x]) => share(x, w))
    const ys = box.map(([, y]) => share(y, h))
    return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)]
  })
