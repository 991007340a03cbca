// Draws the symbols of content/avatars.svg as the pictures of assets/avatars/, sharp at 76 points on any phone
import { Buffer } from 'node:buffer'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { findChromium } from './setup.mjs'

const SIZE = 228
const art = readFileSync('content/avatars.svg', 'utf8').replace(/<!--.*?-->/s, '')

const browser = await chromium.launch({ executablePath: await findChromium() })
const page = await browser.newPage()
mkdirSync('assets/avatars', { recursive: true })
for (const [, key] of art.matchAll(/<symbol id="(\w+)"/g)) {
  const svg = art.replace('</svg>', `<use href="#${key}" width="100" height="100" /></svg>`)
  const webp = await page.evaluate(drawWebp, { svg, size: SIZE })
  writeFileSync(`assets/avatars/${key}.webp`, Buffer.from(webp.split(',')[1], 'base64'))
}
await browser.close()

/** Runs in the browser. */
async function drawWebp({ svg, size }) {
  const picture = new Image()
  picture.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await picture.decode()
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = size
  canvas.getContext('2d').drawImage(picture, 0, 0, size, size)
  return canvas.toDataURL('image/webp', 0.9)
}
