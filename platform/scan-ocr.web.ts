import type { InkReading, ScanOcr } from './scan-ocr'

export type { InkReading, ScanOcr }

/** Browsers have none. */
export const scanOcr: ScanOcr | null = null
