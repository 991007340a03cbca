import { devWarn } from '@/lib/dev-log'
import { deviceReader, type InkReading } from '@/platform/scan-ocr'
import type { Drawing } from './drawing'

const CANDIDATES = 20

interface Request {
  strokes: number[][]
  answer(readings: Promise<InkReading[]> | null): void
}

/** What is read next. Only the latest drawing is of interest. */
let waiting: Request | undefined
let busy = false

/** Whether this phone can read handwriting by itself. */
export const inkReaderAvailable = (): boolean => !!deviceReader?.available && !!deviceReader.readInk

export function warmUpInkReader(): void {
  if (!inkReaderAvailable()) return
  promised(() => deviceReader?.warmUpInk?.()).catch((error) =>
    devWarn('handwriting: ink reader warm-up failed', error),
  )
}

/**
 * What the phone takes a drawing for: nothing on phones without a reader, and a promise of null when a newer drawing
 * came before this one's turn.
 */
export function readInk(drawing: Drawing): Promise<InkReading[] | null> | null {
  if (!inkReaderAvailable()) return null
  return new Promise((answer) => {
    waiting?.answer(null)
    waiting = { strokes: drawing.map((stroke) => stroke.flat()), answer }
    void readNext()
  })
}

async function readNext(): Promise<void> {
  if (busy || !waiting) return
  const { strokes, answer } = waiting
  waiting = undefined
  busy = true
  const reading = promised(() => deviceReader!.readInk!(strokes, CANDIDATES))
  answer(reading)
  await reading.catch(() => {})
  busy = false
  void readNext()
}

/** What throws at once fails like what fails later. */
const promised = async <Result>(work: () => Promise<Result> | undefined) => (await work()) as Result
