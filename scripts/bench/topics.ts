import { inBrowser } from './browser'
import type { BareWork } from './topics-page'

const RUNS = 2
const LIMIT = 1.5

/** How much the topics add to the first home and the first search of a run. */
export const benchTopics = () =>
  inBrowser('topics-page', async (page) => {
    const inNewPage = async <Result>(call: string) => {
      await page.reload()
      return page.evaluate<Result>(`bench.${call}`)
    }
    for (const what of ['home', 'search']) {
      const [app, bare]: [number[], number[]] = [[], []]
      for (let run = 0; run < RUNS; run++) {
        const { ms, work } = await inNewPage<{ ms: number; work: BareWork }>(`measureApp('${what}')`)
        app.push(ms)
        bare.push(await inNewPage<number>(`measureBare(${JSON.stringify(work)})`))
      }
      // other work of the machine only ever makes a time longer
      const [ms, baseline] = [Math.min(...app), Math.min(...bare)]
      const holds = ms <= LIMIT * baseline
      console.log(
        `First ${what} with its topics: ${(ms / baseline).toFixed(2)} × its SQL and the parsing of the topics ` +
          `(${ms.toFixed(0)} ms to ${baseline.toFixed(0)} ms), at most ${LIMIT} ${holds ? '✓' : '✗'}`,
      )
      if (!holds) process.exitCode = 1
    }
  })
