import { devWarn } from '@/lib/dev-log'
import { scanOcr } from '@/platform/scan-ocr'

/** Whether this device reads text in pictures by itself. */
export const deviceOcrSupported = (): boolean => !!scanOcr?.available && !!scanOcr.recognize

/** Loads what reading needs, so that it is there when the picture is. */
export function warmUpDeviceOcr(): void {
  if (!deviceOcrSupported()) return
  void (async () => scanOcr!.warmUp?.())().catch((error) => devWarn('scan OCR warm-up failed', error))
}
