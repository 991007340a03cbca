import { devWarn } from '@/lib/dev-log'
import { deviceReader } from '@/platform/scan-ocr'

/** Whether this device reads text in pictures by itself. */
export const deviceOcrSupported = (): boolean => !!deviceReader?.available && !!deviceReader.recognize

/** Loads what reading needs, so that it is there when the picture is. */
export function warmUpDeviceOcr(): void {
  if (!deviceOcrSupported()) return
  void (async () => deviceReader!.warmUp?.())().catch((error) => devWarn('scan OCR warm-up failed', error))
}
