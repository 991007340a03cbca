import { inScreens } from './browser'

const FRAME_MS = 1000 / 60
const CARDS = 200
/** A new card takes no answer before that. */
const CARD_MS = 170

/** How soon the next card is there, at the start and at the end of a long round. */
export const benchRound = () =>
  inScreens(async (page) => {
    await page.evaluate(`bench.startRound(${CARDS})`)
    await page.getByRole('progressbar', { name: `${CARDS} cards left` }).click({ force: true })
    await page.evaluate(noteDelays)
    await page.getByRole('button', { name: 'Got it' }).focus()
    for (let i = 1; i < CARDS; i++) {
      for (const pause of [CARD_MS, 50]) {
        await page.keyboard.press('Space')
        await page.waitForTimeout(pause)
      }
    }
    const delays = await page.evaluate(() => (window as unknown as { delays: number[] }).delays)
    await page.getByRole('progressbar', { name: '1 card left' }).waitFor()
    const answers = delays.filter((_, i) => i % 2 === 0)
    const reveals = delays.filter((_, i) => i % 2 === 1)

    const more = median(answers) - median(reveals)
    report(
      `From an answer to the next card: ${more.toFixed(1)} ms more than to show the answer of a card that is there ` +
        `(${median(answers).toFixed(1)} ms), at most ${FRAME_MS.toFixed(1)} ms`,
      more <= FRAME_MS,
    )
    const growth = median(answers.slice(-50)) / median(answers.slice(0, 50))
    report(`At the end of ${CARDS} cards: ${growth.toFixed(2)} × as long, at most 1.5`, growth <= 1.5)
  })

/** In the page: how long after each press of the space bar its effect was drawn. */
function noteDelays() {
  const delays: number[] = ((window as unknown as { delays: number[] }).delays = [])
  const drawn = new MessageChannel()
  let pressedAt = 0
  drawn.port1.onmessage = () => delays.push(performance.now() - pressedAt)
  window.addEventListener(
    'keyup',
    ({ key, timeStamp }) => {
      if (key !== ' ') return
      pressedAt = timeStamp
      requestAnimationFrame(() => drawn.port2.postMessage(null))
    },
    true,
  )
}

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1]!

function report(text: string, isFast: boolean) {
  console.log(`${text} ${isFast ? '✓' : '✗'}`)
  if (!isFast) process.exitCode = 1
}
