import type { InkReading, DeviceReading, ScanOcr } from './scan-ocr'

export type { InkReading, DeviceReading, ScanOcr }

export const deviceReader: ScanOcr | null = null
