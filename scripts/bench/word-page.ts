import type { Page } from '@playwright/test'
import { inScreens } from './browser'

const WORDS = ['学习', '行', '打', '了', '银行', '长', '好', '水', '氵', '高兴', '图书馆', '的', '发', '中国']
const ROUNDS = 6
/** Opening a page may take so many times what as many plain texts take. */
const LIMIT = 2
/** A tap that waits longer for what follows feels late. */
const LONGEST_WAIT_MS = 100

/** How long a word's page takes to appear, with the whole dictionary, and how long what follows holds up a tap. */
export const benchWordPage = () =>
  inScreens(async (page) => {
    await openWord(page, '猫')
    const opened: Opened[] = []
    for (const word of WORDS) opened.push(await openWord(page, word, true))
    // other work of the machine only ever makes a time longer
    for (let round = 1; round < ROUNDS; round++)
      for (const [i, best] of opened.entries()) {
        const { page: ms, texts } = await openWord(page, WORDS[i]!)
        Object.assign(best, { page: Math.min(best.page, ms), texts: Math.min(best.texts, texts) })
      }
    report(opened)
  })

interface Opened {
  page: number
  /** For as many plain texts. */
  texts: number
  /** How long what follows the first drawing holds up a tap. */
  wait: number
}

async function openWord(page: Page, word: string, watch = false): Promise<Opened> {
  const open = async (path: string) => {
    const screen = await page.evaluate<{ ms: number; texts: number; wait: number }>(
      `bench.openScreen('${path}', ${watch})`,
    )
    await page.evaluate('bench.goBack()')
    return screen
  }
  const { ms, wait, texts: count } = await open(`/word?id=${encodeURIComponent(word)}`)
  const texts = await open(`/texts?count=${count}`)
  return { page: ms, texts: texts.ms, wait }
}

function report(opened: Opened[]) {
  const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!
  const [ms, texts] = [median(opened.map(({ page }) => page)), median(opened.map(({ texts }) => texts))]
  const wait = median(opened.map(({ wait }) => wait))
  const mark = (holds: boolean) => (holds ? '✓' : '✗')
  console.log(
    `Word page: ${(ms / texts).toFixed(2)} × as many plain texts (${ms.toFixed(0)} ms to ${texts.toFixed(0)} ms), ` +
      `at most ${LIMIT} ${mark(ms <= LIMIT * texts)}; then a tap waits ${wait.toFixed(0)} ms, ` +
      `at most ${LONGEST_WAIT_MS} ms ${mark(wait <= LONGEST_WAIT_MS)}`,
  )
  if (ms > LIMIT * texts || wait > LONGEST_WAIT_MS) process.exitCode = 1
}
