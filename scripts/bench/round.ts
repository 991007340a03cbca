import { execFileSync } from 'node:child_process'
import { withPage } from './browser'

const FRAME_MS = 1000 / 60
const ANSWERS = 200
/** A new card takes no answer before that. */
const CARD_MS = 170

/** A long round in the app's own build: how soon the next card is there, at its start and at its end. */
export async function benchRound(): Promise<void> {
  const folder = '.cache/bench/app'
  execFileSync('node', ['scripts/web.mjs', folder], { stdio: 'ignore' })
  await withPage(folder, async (page) => {
    await page.goto('http://localhost/practice?source=hsk&level=3')
    const card = page.getByText('10 left').last()
    await card.waitFor({ timeout: 120_000 })
    await page.evaluate(noteDelays)
    await card.click({ force: true })
    await page.getByRole('button', { name: 'Again' }).focus()

    const press = async (key: string, pause: number) => {
      await page.keyboard.press(key)
      await page.waitForTimeout(pause)
    }
    for (let i = 0; i < ANSWERS; i++) {
      await press('Space', CARD_MS)
      await press('Space', 50)
      await press('Shift+Tab', 0)
    }
    const delays = await page.evaluate(() => (window as unknown as { delays: number[] }).delays)
    if (delays.length !== 2 * ANSWERS || !(await card.isVisible())) throw new Error('The round went astray')
    const answers = delays.filter((_, i) => i % 2 === 0)
    const reveals = delays.filter((_, i) => i % 2 === 1)

    const more = median(answers) - median(reveals)
    report(
      `From an answer to the next card: ${more.toFixed(1)} ms more than to show the answer of a card that is there ` +
        `(${median(answers).toFixed(1)} ms), at most ${FRAME_MS.toFixed(1)} ms`,
      more <= FRAME_MS,
    )
    const growth = median(answers.slice(-50)) / median(answers.slice(0, 50))
    report(`After ${ANSWERS} answers: ${growth.toFixed(2)} × the first ones, at most 1.5`, growth <= 1.5)
  })
}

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

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!

function report(text: string, isFast: boolean) {
  console.log(`${text} ${isFast ? '✓' : '✗'}`)
  if (!isFast) process.exitCode = 1
}
