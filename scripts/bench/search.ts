import { build } from 'esbuild'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import type { SearchTime } from './search-page'

const root = join(__dirname, '../..')
const folder = join(root, '.cache/bench')

const HOME_LIMIT = 100

/** How long the home and a search take in a browser, with the whole dictionary. */
export async function benchSearch(): Promise<void> {
  await bundlePage()
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })
  try {
    const page = await browser.newPage()
    // A page of localhost may use the storage that the database needs; no server has to run for it
    await page.route('**/*', (route) =>
      route.fulfill({ path: join(folder, new URL(route.request().url()).pathname) }),
    )
    await page.goto('http://localhost/index.html')
    const home = await page.evaluate<number>('bench.measureHome()')
    console.log(`Home: ${home.toFixed(0)} ms, at most ${HOME_LIMIT} ms ${home <= HOME_LIMIT ? '✓' : '✗'}`)
    if (home > HOME_LIMIT) process.exitCode = 1
    const searches = await page.evaluate<SearchTime[]>('bench.measureSearches()')
    report('Search, median', searches, 0.5, 16)
    report('Search, 95 %', searches, 0.95, 30)
  } finally {
    await browser.close()
  }
}

async function bundlePage() {
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  await build({
    entryPoints: [join(__dirname, 'search-page.ts')],
    outfile: join(folder, 'page.js'),
    bundle: true,
    format: 'iife',
    globalName: 'bench',
    resolveExtensions: ['.web.ts', '.ts', '.mjs', '.js', '.json'],
    alias: { '@': root },
    loader: { '.bin': 'file', '.wasm': 'file' },
    logLevel: 'error',
  })
  writeFileSync(join(folder, 'index.html'), '<!doctype html><script src="page.js"></script>')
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
