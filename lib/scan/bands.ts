import { GLYPH_BANDS_VERSION } from '@/lib/picture-text/glyph-bands'
import type { LineBands, OcrResult } from '@/lib/picture-text/records'
import { getScan, updateScan } from './store'

/** Where the ink of the lines is. What an earlier version measured, or on lines that the AI has cut since, counts not. */
export const storedBands = ({ bands, bandsVersion, lines }: OcrResult): LineBands[] | undefined =>
  bandsVersion === GLYPH_BANDS_VERSION && bands?.length === lines.length ? bands : undefined

/** Keeps what was measured, unless the AI has replaced the lines meanwhile. */
export function keepBands(id: string, bands: LineBands[]): void {
  const ocr = getScan(id)?.ocr
  if (!ocr || storedBands(ocr) || bands.length !== ocr.lines.length) return
  updateScan(id, { ocr: { ...ocr, bands, bandsVersion: GLYPH_BANDS_VERSION } })
}
