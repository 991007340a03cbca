import { readFileSync } from 'node:fs'
import { inBrowser } from './browser'

type Bench = { bench: typeof import('./reading-page') }

/** Whether the page stays free while a picture is read. */
export async function benchReading(): Promise<void> {
  const picture = `data:image/jpeg;base64,${readFileSync('tests/fixtures/pictures/menu.jpg', 'base64')}`
  await inBrowser('reading-page', async (page) => {
    const { idle, reading, ms, text } = await page.evaluate(
      (address) => (globalThis as unknown as Bench).bench.timeReading(address),
      picture,
    )
    const ratio = reading / idle
    console.log(
      `Longest frame while a picture of ${text.length} lines is read (${ms.toFixed(0)} ms): ${ratio.toFixed(2)} × ` +
        `without reading (${reading.toFixed(0)} ms to ${idle.toFixed(0)} ms), at most 2 ${ratio <= 2 ? '✓' : '✗'}`,
    )
    if (ratio > 2) process.exitCode = 1

    const retake = await page.evaluate(
      (address) => (globalThis as unknown as Bench).bench.measureRetake(address),
      picture,
    )
    const wait = retake / ms
    console.log(
      `Reading it after another one that nobody waits for any more: ${wait.toFixed(2)} × its own time, ` +
        `at most 1.3 ${wait <= 1.3 ? '✓' : '✗'}`,
    )
    if (wait > 1.3) process.exitCode = 1
  })
}
