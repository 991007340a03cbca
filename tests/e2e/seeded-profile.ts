import { chromium, type FullConfig } from '@playwright/test'
import { cp, mkdtemp, readFile, rename, rm } from 'node:fs/promises'
import { existsSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { openApp } from './open-app'

// Building the dictionary is most of what a new browser profile costs. It is done once for each version of the
// data; every worker then begins with a copy.

/** A browser keeps what an app stores by its address, so each port needs a profile of its own. */
async function templateFolder(baseURL: string): Promise<string> {
  const { version } = JSON.parse(await readFile('assets/data/dict/manifest.json', 'utf8'))
  return `.cache/browser-profiles/${new URL(baseURL).port}-${version}`
}

export default async function seedProfile(config: FullConfig): Promise<void> {
  const { baseURL, launchOptions } = config.projects[0]!.use
  const template = await templateFolder(baseURL!)
  if (existsSync(template)) return
  await rm('.cache/browser-profiles', { recursive: true, force: true })
  const draft = `${template}.draft`
  const browser = await chromium.launchPersistentContext(draft, { ...launchOptions, baseURL })
  const page = await browser.newPage()
  await openApp(page)
  // some quiet seconds after so much was written, the app puts its file in order and starts faster from then on
  await page.waitForTimeout(12_000)
  // from the second start on the browser keeps the compiled code
  for (let start = 2; start <= 3; start++) {
    await openApp(page)
    // drawn once, the map on the home costs no test anything
    await page
      .getByRole('button', { name: 'Open the world map' })
      .locator('img')
      .waitFor({ timeout: 120_000 })
    await page.waitForTimeout(2000)
  }
  await browser.close()
  await rename(draft, template)
}

export async function copySeededProfile(baseURL: string): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), 'kavlo-browser-'))
  await cp(await templateFolder(baseURL), folder, { recursive: true })
  return folder
}
