import { inScreens } from './browser'

const ROUNDS = 100
/** Drawing them may take so many times what plain texts take. */
const LIMIT = 1.5
/** Work that takes longer holds up the next frames for all to see. */
const LONG_TASK_MS = 50

/** How long fifty sentences take to be drawn whose words can be tapped, and how smoothly they scroll. */
export const benchSentences = () =>
  inScreens(async (page) => {
    await page.evaluate("bench.openScreen('/sentences')")
    const draw = async (look: string) => {
      const ms = await page.evaluate<number>(`draw('${look}')`)
      await page.evaluate('draw(null)')
      return ms
    }
    const [tappable, plain]: [number[], number[]] = [[], []]
    for (let round = 0; round < ROUNDS; round++) {
      tappable.push(await draw('tappable'))
      plain.push(await draw('plain'))
    }

    await page.evaluate("draw('tappable')")
    await page.mouse.move(195, 400)
    const longestWait = page.evaluate<number>('bench.longestWait()')
    for (let turn = 0; turn < 40; turn++) await page.mouse.wheel(0, turn < 20 ? 150 : -150)
    report(Math.min(...tappable), Math.min(...plain), await longestWait)
  })

function report(tappable: number, plain: number, wait: number) {
  const mark = (holds: boolean) => (holds ? '✓' : '✗')
  console.log(
    `Tappable sentences: ${(tappable / plain).toFixed(2)} × plain texts (${tappable.toFixed(0)} ms to ` +
      `${plain.toFixed(0)} ms), at most ${LIMIT} ${mark(tappable <= LIMIT * plain)}; scrolling them, the longest ` +
      `task takes ${wait.toFixed(0)} ms, at most ${LONG_TASK_MS} ${mark(wait <= LONG_TASK_MS)}`,
  )
  if (tappable > LIMIT * plain || wait > LONG_TASK_MS) process.exitCode = 1
}
