import { inBrowser } from './browser'
import type { SearchTime } from './search-page'

const HOME_LIMIT = 100
const LONG_LIMIT = 100

/** How long the home and a search take in a browser, with the whole dictionary. */
export async function benchSearch(): Promise<void> {
  await inBrowser('search-page', async (page) => {
    const home = await page.evaluate<number>('bench.measureHome()')
    console.log(`Home: ${home.toFixed(0)} ms, at most ${HOME_LIMIT} ms ${home <= HOME_LIMIT ? '✓' : '✗'}`)
    if (home > HOME_LIMIT) process.exitCode = 1
    const searches = await page.evaluate<SearchTime[]>('bench.measureSearches()')
    report('Search, median', searches, 0.5, 16)
    report('Search, 95 %', searches, 0.95, 30)
    const longest = Math.max(...(await page.evaluate<number[]>('bench.measureLongSearches()')))
    console.log(
      `Longest text: ${longest.toFixed(0)} ms, at most ${LONG_LIMIT} ms ${longest <= LONG_LIMIT ? '✓' : '✗'}`,
    )
    if (longest > LONG_LIMIT) process.exitCode = 1
  })
}

/** Each limit is a time that typing doesn't feel: one frame of the screen, and two. */
function report(name: string, searches: SearchTime[], share: number, limit: number) {
  const quantile = (times: number[]) => times.sort((a, b) => a - b)[Math.ceil(times.length * share) - 1]!
  const ms = quantile(searches.map(({ search }) => search))
  const baseline = quantile(searches.map(({ sql }) => sql))
  console.log(
    `${name} of ${searches.length} queries: ${ms.toFixed(1)} ms, at most ${limit} ms ${ms <= limit ? '✓' : '✗'}; ` +
      `${(ms / baseline).toFixed(2)} × its SQL alone (${baseline.toFixed(1)} ms)`,
  )
  if (ms > limit) process.exitCode = 1
}
