import { build } from 'esbuild'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { extname, join } from 'node:path'
import { chromium, type Page } from '@playwright/test'

const root = join(__dirname, '../..')

/** Opens a page with the exports of `name`.ts as `bench`, and the app's modules as a browser gets them. */
export async function inBrowser(name: string, measure: (page: Page) => Promise<void>): Promise<void> {
  const folder = join(root, '.cache/bench', name)
  await bundle(name, folder)
  await withPage(folder, async (page) => {
    await page.goto('http://localhost/index.html')
    await measure(page)
  })
}

/** Serves the folder to a page. Addresses without a file get its index. */
export async function withPage(folder: string, measure: (page: Page) => Promise<void>): Promise<void> {
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--autoplay-policy=no-user-gesture-required'],
  })
  try {
    const page = await browser.newPage()
    // A page of localhost may use the storage that the database needs; no server has to run for it
    await page.route('http://localhost/**', (route) => {
      const { pathname } = new URL(route.request().url())
      return route.fulfill({ path: join(folder, extname(pathname) ? pathname : 'index.html') })
    })
    await measure(page)
  } finally {
    await browser.close()
  }
}

async function bundle(name: string, folder: string): Promise<void> {
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  await build({
    entryPoints: [join(__dirname, `${name}.ts`)],
    outfile: join(folder, 'page.js'),
    bundle: true,
    format: 'iife',
    globalName: 'bench',
    resolveExtensions: ['.web.ts', '.ts', '.mjs', '.js', '.json'],
    alias: { '@': root },
    define: { 'process.env': '{}' },
    loader: { '.bin': 'file', '.wasm': 'file', '.mp3': 'file' },
    logLevel: 'error',
  })
  writeFileSync(join(folder, 'index.html'), '<!doctype html><script src="page.js"></script>')
}
