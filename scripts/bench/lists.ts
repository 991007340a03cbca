import type { Page } from '@playwright/test'
import { inScreens } from './browser'

const OPENINGS = 5
const LIMIT = 5

type Waits = { opening: number; scrolling: number }

/** How long a tap may have to wait while a long list is opened and scrolled, beside a list of plain texts. */
export const benchLists = () =>
  inScreens(async (page) => {
    const deck = await page.evaluate<string>('bench.makeDeck(5000)')
    await compare(page, 'a deck of 5,000 words', `/deck?deckId=${deck}`, 5000)
    await compare(page, 'a topic of 1,000 items', '/topic-list', 1000)
  })

async function compare(page: Page, name: string, path: string, count: number): Promise<void> {
  const browse = async (path: string) => {
    const waits: Waits[] = []
    for (let i = 0; i < OPENINGS; i++) waits.push(await page.evaluate<Waits>(`bench.browse('${path}')`))
    const least = (when: keyof Waits) => Math.min(...waits.map((wait) => wait[when]))
    return { opening: least('opening'), scrolling: least('scrolling') }
  }
  const list = await browse(path)
  const plain = await browse(`/rows?count=${count}`)
  for (const when of ['opening', 'scrolling'] as const) {
    const ratio = list[when] / plain[when]
    console.log(
      `The longest task of ${when} ${name}: ${list[when].toFixed(0)} ms, ${ratio.toFixed(1)} × that of as many ` +
        `plain texts, at most ${LIMIT} ${ratio <= LIMIT ? '✓' : '✗'}`,
    )
    if (ratio > LIMIT) process.exitCode = 1
  }
}
