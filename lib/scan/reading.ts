import { deviceOcrSupported } from '@/lib/camera/device-ocr'
import { devLog, devWarn } from '@/lib/dev-log'
import type { OcrResult, Point } from '@/lib/picture-text/records'
import { deviceReader } from '@/platform/scan-ocr'
import { scanOcr as askServer, type ScanReply } from './server/client'
import type { Scan } from './store'

type Size = Pick<Scan, 'width' | 'height'>

/** Reads a stored photo on the device, or on the server where the device can't and nothing has aborted `signal`. */
export async function readPhoto(
  scan: Pick<Scan, 'id' | 'imagePath'> & Size,
  signal: AbortSignal,
): Promise<ScanReply<OcrResult>> {
  const read = await readOnDevice(scan)
  if (read) return { ok: true, data: { ...fitToPhoto(scan.id, read, scan), source: 'device' } }
  const reply = await askServer(scan.imagePath, signal)
  if (!reply.ok) return reply
  devLog(`scan ${scan.id}: ${reply.data.lines.length} lines`)
  return { ok: true, data: { ...fitToPhoto(scan.id, reply.data, scan), source: 'server' } }
}

async function readOnDevice({ id, imagePath }: Pick<Scan, 'id' | 'imagePath'>): Promise<OcrResult | null> {
  if (!deviceOcrSupported()) return null
  try {
    const { w, h, ms, lines } = await deviceReader!.recognize!(imagePath)
    devLog(`scan ${id}: read on device in ${ms} ms, ${lines.length} lines`)
    const usable = lines.filter(({ text, chars }) => text !== '' && chars.length === [...text].length)
    return { w, h, lines: usable }
  } catch (error) {
    devWarn(`scan ${id}: on-device OCR failed, using the server`, error)
    return null
  }
}

/** The points of a reading are those of the stored photo, whatever size was read. */
export function fitToPhoto(id: string, ocr: OcrResult, { width, height }: Size): OcrResult {
  const { w, h, lines } = ocr
  if (!w || !h || (w === width && h === height)) return ocr
  devWarn(`scan ${id}: OCR size ${w}x${h} differs from photo ${width}x${height}; scaling boxes`)
  const scale = <Points extends Point[]>(points: Points) =>
    points.map(([x, y]): Point => [(x * width) / w, (y * height) / h]) as Points
  return {
    w: width,
    h: height,
    lines: lines.map((line) => ({ ...line, box: scale(line.box), chars: line.chars.map(scale) })),
  }
}
