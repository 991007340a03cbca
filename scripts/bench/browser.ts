import { build } from 'esbuild'
import { execFileSync } from 'node:child_process'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { extname, join } from 'node:path'
import { chromium, type Page } from '@playwright/test'
import { findChromium } from '../setup.mjs'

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

/** Opens an app of the few screens in `screens/`, with what its start puts into `bench`. */
export async function inScreens(measure: (page: Page) => Promise<void>): Promise<void> {
  const folder = join(root, '.cache/bench/screens')
  exportedScreens ??= exportScreens(folder)
  await withPage(folder, async (page) => {
    await page.goto('http://localhost/')
    await page.waitForFunction(() => 'bench' in globalThis, undefined, { timeout: 120_000 })
    await measure(page)
  })
}

let exportedScreens: unknown

const exportScreens = (folder: string) =>
  execFileSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', folder], {
    cwd: root,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: {
      ...process.env,
      KAVLO_ROUTES: 'scripts/bench/screens',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
    },
  })

/** A page that finds the folder at localhost, where it may use the storage that the database needs. */
async function withPage(folder: string, measure: (page: Page) => Promise<void>): Promise<void> {
  const browser = await chromium.launch({
    executablePath: await findChromium(),
    args: ['--autoplay-policy=no-user-gesture-required'],
  })
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.route('http://localhost/**', (route) => {
      const path = decodeURIComponent(new URL(route.request().url()).pathname)
      return route.fulfill({ path: join(folder, extname(path) ? path : 'index.html') })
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
