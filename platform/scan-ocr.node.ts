import type { InkReading, OcrResult, ScanOcr } from './scan-ocr'

export type { InkReading, OcrResult, ScanOcr }

export const scanOcr: ScanOcr | null = null
