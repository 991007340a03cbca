import type { NumberReading } from '@/lib/numbers/reading'
import type { Point, Quad } from '@/platform/reader/geometry'
import type { OcrLine } from '@/platform/reader/read-line'
import type { DeviceReading } from '@/platform/scan-ocr'

// The text of a picture. Points are pixels of the picture as it is stored, unturned; places in a text count characters
// (code points), ends exclusive; lines are named by their index in the reading.

export type { OcrLine, Point, Quad }

/** For each character how far down its quad the ink begins and ends, as shares of the quad's height. */
export type LineBands = [top: number, bottom: number][]

export interface OcrResult extends DeviceReading {
  source?: 'device' | 'server'
  /** One entry a line, measured by the version of the measuring that stands beside. */
  bands?: LineBands[]
  bandsVersion?: number
}

export interface LineWord {
  s: number
  e: number
  t: string
  py: string
  /** What it means here. */
  m?: string
  /** The dictionary entry, where it isn't the one of `t`. */
  id?: string
  num?: NumberReading
}

/** A line as screens draw it. */
export interface DisplayLine {
  index: number
  text: string
  words: LineWord[]
  en: string | null
  /** The AI took it for something that is no text to read. */
  hidden: boolean
  /** The AI corrected a misread character. */
  fixed: boolean
}

/** What the AI made of a line. */
export interface ScanAiLine {
  keep: boolean
  text: string
  en?: string
  /** How many characters it corrected. */
  fixes: number
  words: LineWord[]
  /** Parts that the line falls into, each with its English. */
  pieces?: { s: number; en: string }[]
}

/** Lines that read as one text. */
export interface AiUnit {
  lines: number[]
  en: string
}

/** It starts at `s` on its first line and ends before `e` on its last one. */
export interface AiSentence {
  lines: number[]
  s: number
  e: number
  en: string
}

/** A word that is broken over two lines. It starts at `s` on the first and ends before `e` on the second. */
export interface AiJoin {
  lines: [number, number]
  s: number
  e: number
  t: string
  py: string
  m: string
}

export interface ScanAiResult {
  title: string
  version: string
  /** One for each line that was sent; null where nothing has come (yet). */
  lines: (ScanAiLine | null)[]
  units?: AiUnit[]
  sentences?: AiSentence[]
  joins?: AiJoin[]
  /** It is still arriving. */
  partial?: true
  /** How many lines were too many to be sent. */
  overLimit?: number
}
