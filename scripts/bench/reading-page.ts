// Runs in the browser: reads a picture as the camera and the scans do, and watches how the page keeps moving.
import { deviceReader } from '@/platform/scan-ocr'

export interface ReadingTimes {
  /** The longest time between two frames, in ms: with nothing else to do, and while a picture is read. */
  idle: number
  reading: number
  ms: number
  text: string[]
}

async function longestFrame(until: Promise<unknown>): Promise<number> {
  let longest = 0
  let last = performance.now()
  let isOver = false
  void until.then(() => (isOver = true))
  while (!isOver) {
    const now = await new Promise<number>(requestAnimationFrame)
    longest = Math.max(longest, now - last)
    last = now
  }
  return longest
}

export async function timeReading(picture: string): Promise<ReadingTimes> {
  await deviceReader!.warmUp!()
  const start = performance.now()
  const read = deviceReader!.recognize!(picture)
  const reading = await longestFrame(read)
  const ms = performance.now() - start
  const idle = await longestFrame(new Promise((resolve) => setTimeout(resolve, ms)))
  return { idle, reading, ms, text: (await read).lines.map(({ text }) => text) }
}

/** How long a second picture takes when nobody waits for the first one any more. */
export async function measureRetake(picture: string): Promise<number> {
  const abandoned = new AbortController()
  const first = deviceReader!.recognize!(picture, abandoned.signal).catch(() => {})
  await new Promise((resolve) => setTimeout(resolve, 700))
  abandoned.abort()
  await first
  const start = performance.now()
  await deviceReader!.recognize!(picture)
  return performance.now() - start
}
