import { requireOptionalNativeModule } from 'expo'
import { oneByOne, type PhoneReader } from './reader/phone-reader'
import type { OcrLine } from './reader/read-line'

/** What a picture was read as. */
export interface DeviceReading {
  /** The size that the lines' points refer to. */
  w: number
  h: number
  lines: OcrLine[]
  ms?: number
}

export interface InkReading {
  ch: string
  /** How sure the reader is of it; more is surer. */
  p: number
}

/** What the device reads by itself. */
export interface ScanOcr {
  /** Whether it works on this device. */
  available?: boolean
  warmUp?(): Promise<void>
  /** The text in a JPEG file. Pictures are read one after another; an aborted one makes room for the next. */
  recognize?(uri: string, signal?: AbortSignal): Promise<DeviceReading>
  /** Each stroke as x0, y0, x1, y1, … in points. Asked for one drawing at a time. */
  readInk?(strokes: number[][], candidates: number): Promise<InkReading[]>
  warmUpInk?(): Promise<void>
}

const phoneReader = requireOptionalNativeModule<PhoneReader>('ScanOcr')

export const deviceReader: ScanOcr | null = phoneReader && oneByOne(phoneReader)
