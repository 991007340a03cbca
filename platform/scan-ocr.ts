import { requireOptionalNativeModule } from 'expo'

export interface InkReading {
  ch: string
  /** How sure the reader is of it; more is surer. */
  p: number
}

/** The phone's own recogniser, a native module that a build of the app may or may not bring. */
export interface ScanOcr {
  /** Whether it works on this phone. */
  available?: boolean
  /** Each stroke as x0, y0, x1, y1, … in points. Asked for one drawing at a time. */
  readInk?(strokes: number[][], candidates: number): Promise<InkReading[]>
  warmUpInk?(): Promise<void>
}

export const scanOcr = requireOptionalNativeModule<ScanOcr>('ScanOcr')
