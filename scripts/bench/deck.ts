import { inScreens } from './browser'

const WORDS = 5000
const OPENINGS = 5
const LIMIT = 5

type Waits = { opening: number; scrolling: number }

/** How long a tap may have to wait while a large deck is opened and scrolled, beside a list of plain texts. */
export const benchDeck = () =>
  inScreens(async (page) => {
    const id = await page.evaluate<string>(`bench.makeDeck(${WORDS})`)
    const browse = async (path: string) => {
      const waits: Waits[] = []
      for (let i = 0; i < OPENINGS; i++) waits.push(await page.evaluate<Waits>(`bench.browse('${path}')`))
      const least = (when: keyof Waits) => Math.min(...waits.map((wait) => wait[when]))
      return { opening: least('opening'), scrolling: least('scrolling') }
    }
    const deck = await browse(`/deck?deckId=${id}`)
    const plain = await browse(`/rows?count=${WORDS}`)
    for (const when of ['opening', 'scrolling'] as const) {
      const ratio = deck[when] / plain[when]
      console.log(
        `The longest task of ${when} a deck of 5,000 words: ${deck[when].toFixed(0)} ms, ${ratio.toFixed(1)} × ` +
          `that of as many plain texts, at most ${LIMIT} ${ratio <= LIMIT ? '✓' : '✗'}`,
      )
      if (ratio > LIMIT) process.exitCode = 1
    }
  })
