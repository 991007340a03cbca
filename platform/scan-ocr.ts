import { requireOptionalNativeModule } from 'expo'
import { placeCharacters, type PhoneLine } from './reader/place-characters'
import type { OcrLine } from './reader/read-line'

/** What a picture was read as. */
export interface OcrResult {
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
  recognize?(uri: string, signal?: AbortSignal): Promise<OcrResult>
  /** Each stroke as x0, y0, x1, y1, … in points. Asked for one drawing at a time. */
  readInk?(strokes: number[][], candidates: number): Promise<InkReading[]>
  warmUpInk?(): Promise<void>
}

/** See `modules/scan-ocr`. */
interface PhoneReader {
  warmUp(): Promise<void>
  recognize(uri: string): Promise<{ w: number; h: number; lines: PhoneLine[] }>
}

const phoneReader = requireOptionalNativeModule<PhoneReader>('ScanOcr')

async function recognize(uri: string): Promise<OcrResult> {
  const start = Date.now()
  const { w, h, lines } = await phoneReader!.recognize(uri)
  return { w, h, lines: lines.map(placeCharacters), ms: Date.now() - start }
}

export const scanOcr: ScanOcr | null = phoneReader && {
  available: true,
  warmUp: () => phoneReader.warmUp(),
  recognize,
}
