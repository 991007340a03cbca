import { build } from 'esbuild'
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import type { SearchTimes } from './search-page'

const root = join(__dirname, '../..')
const folder = join(root, '.cache/bench')

/** How long a search takes in a browser, with the whole dictionary. */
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
    const { searches } = await page.evaluate<SearchTimes>('bench.measureSearches()')
    for (const [label, share] of [
      ['median', 0.5],
      ['95 %', 0.95],
    ] as const) {
      const search = quantile(
        searches.map((times) => times.search),
        share,
      )
      const sql = quantile(
        searches.map((times) => times.sql),
        share,
      )
      console.log(
        `search, ${label} of ${searches.length}: ${search.toFixed(1)} ms, ${(search / sql).toFixed(2)} × its SQL`,
      )
    }
  } finally {
    await browser.close()
  }
}

async function bundlePage() {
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

function quantile(values: number[], share: number): number {
  return values.sort((a, b) => a - b)[Math.floor((values.length - 1) * share)]!
}
