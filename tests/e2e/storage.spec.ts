import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { BrowserContext, Page } from '@playwright/test'
import { expect, openApp, test, waitForApp } from './app'

async function openPreferences(context: BrowserContext): Promise<Page> {
  const page = await context.newPage()
  await openApp(page, '/preferences')
  return page
}

const textSize = (page: Page, name: string) => page.getByRole('radio', { name, exact: true })

/** Chooses a text size and, if asked, reloads in the same moment, before the choice can have been saved. */
const chooseTextSize = (page: Page, name: string, reload = false) =>
  textSize(page, name).evaluate((radio: HTMLElement, reload) => {
    radio.click()
    if (reload) location.reload()
  }, reload)

async function crash(page: Page): Promise<void> {
  const devTools = await page.context().newCDPSession(page)
  const crashed = page.waitForEvent('crash')
  devTools.send('Page.crash').catch(() => {})
  await crashed
  await page.close()
}

test('what the user chose survives whatever happens to the page in the next moment', async ({ context }) => {
  let page = await openPreferences(context)
  const { usage } = await page.evaluate(() => navigator.storage.estimate())
  expect(usage, 'a database of the real size').toBeGreaterThan(50_000_000)

  await chooseTextSize(page, 'Large', true)
  await waitForApp(page)
  await expect(textSize(page, 'Large')).toBeChecked()

  await chooseTextSize(page, 'Small')
  await page.close()
  page = await openPreferences(context)
  await expect(textSize(page, 'Small')).toBeChecked()

  await chooseTextSize(page, 'Normal')
  await crash(page)
  page = await openPreferences(context)
  await expect(textSize(page, 'Normal')).toBeChecked()
  await page.close()
})

test('a second tab waits until the first is closed, and finds what was done there', async ({ context }) => {
  const first = await openPreferences(context)
  const second = await context.newPage()
  await second.goto('/preferences')
  await expect(second.getByText('kavlo is already open')).toBeVisible()

  await chooseTextSize(first, 'X-Large')
  await first.close()
  await waitForApp(second)
  await expect(textSize(second, 'X-Large')).toBeChecked()
  await chooseTextSize(second, 'Normal')
  await second.close()
})

for (const problem of ['full', 'refused']) {
  test(`a storage that is ${problem} is told, and the app works without it`, async ({ browser, baseURL }) => {
    const page = await browser.newPage({ baseURL })
    if (problem === 'full') {
      const devTools = await page.context().newCDPSession(page)
      await devTools.send('Storage.overrideQuotaForOrigin', { origin: baseURL!, quotaSize: 10_000_000 })
    } else {
      await page.addInitScript(() => {
        const get = () => {
          throw new DOMException('Access is denied', 'SecurityError')
        }
        for (const name of ['localStorage', 'indexedDB']) Object.defineProperty(window, name, { get })
      })
    }
    await openApp(page, '/preferences')
    await expect(page.getByText('Not saved')).toBeVisible()
    await page.getByRole('button', { name: 'OK' }).click()
    await chooseTextSize(page, 'Large')
    await expect(textSize(page, 'Large')).toBeChecked()
    await page.close()
  })
}

/** How long after a set-up the app begins to store its data in a form that loads quickly. */
const TIDYING = 5_500

test('a set-up that was killed gets done, and a kill after it loses nothing', async ({
  playwright,
  baseURL,
}) => {
  const { launchOptions } = test.info().project.use
  const folder = mkdtempSync(join(tmpdir(), 'kavlo-'))
  const launch = () => playwright.chromium.launchPersistentContext(folder, { ...launchOptions, baseURL })
  let profile = await launch()
  for (const moment of [0, 1000, 2000]) {
    const page = await profile.newPage()
    await page.goto('/')
    await page.getByText('First-time setup').waitFor()
    await page.waitForTimeout(moment)
    await crash(page)
  }
  let page = await openPreferences(profile)
  await expect(page.getByText('Dictionary not ready')).toBeHidden()

  await page.waitForTimeout(TIDYING)
  await chooseTextSize(page, 'Large')
  await page.getByRole('radio', { name: 'Dark' }).click()
  await page.waitForTimeout(1000)
  const closed = profile.waitForEvent('close')
  const devTools = await profile.newCDPSession(page)
  devTools.send('Browser.crash').catch(() => {})
  await closed

  profile = await launch()
  page = await openPreferences(profile)
  await expect(textSize(page, 'Large')).toBeChecked()
  await expect(page.getByRole('radio', { name: 'Dark' })).toBeChecked()
  await profile.close()
  rmSync(folder, { recursive: true })
})
