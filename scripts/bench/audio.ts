import { inBrowser } from './browser'
import type { StartTimes } from './audio-page'

const FRAME_MS = 1000 / 60

/** How much later a cached recording is heard than the browser's own player would let it be. */
export async function benchAudio(): Promise<void> {
  await inBrowser('audio-page', async (page) => {
    const { app, player } = await page.evaluate<StartTimes>('bench.measureStarts()')
    const late = app - player
    console.log(
      `From tap to sound: ${late.toFixed(1)} ms more than the player alone (${app.toFixed(1)} ms to ` +
        `${player.toFixed(1)} ms), at most ${FRAME_MS.toFixed(1)} ms ${late <= FRAME_MS ? '✓' : '✗'}`,
    )
    if (late > FRAME_MS) process.exitCode = 1
  })
}
