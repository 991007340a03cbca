import { test as base, type BrowserContext, type Page, type PlaywrightWorkerArgs } from '@playwright/test'
import { rm } from 'node:fs/promises'
import { openApp } from './open-app'
import { copySeededProfile } from './seeded-profile'

/**
 * The browser of a worker keeps its profile from test to test, so that the app stays as it was left. A `newcomer`
 * has just installed the app.
 */
export const test = base.extend<{ newcomer: Page }, { profile: BrowserContext }>({
  profile: [
    ({ playwright }, use) => withFreshProfile(playwright, use),
    { scope: 'worker', timeout: 120_000 },
  ],
  context: async ({ profile }, use) => {
    await use(profile)
  },
  page: async ({ profile }, use) => {
    const page = await profile.newPage()
    await openApp(page)
    await resetDictionary(page)
    await use(page)
    await page.close()
  },
  newcomer: ({ playwright }, use) =>
    withFreshProfile(playwright, async (profile) => {
      const page = await profile.newPage()
      await openApp(page)
      await use(page)
    }),
})

/** A browser in which the app is set up and nothing else was done. */
async function withFreshProfile(
  { chromium }: PlaywrightWorkerArgs['playwright'],
  use: (profile: BrowserContext) => Promise<void>,
): Promise<void> {
  const { launchOptions, baseURL, viewport } = test.info().project.use
  const folder = await copySeededProfile(baseURL!)
  const profile = await chromium.launchPersistentContext(folder, { ...launchOptions, baseURL, viewport })
  await use(profile)
  await profile.close()
  await rm(folder, { recursive: true, force: true })
}

export { expect } from '@playwright/test'

export { openApp, waitForApp } from './open-app'

/** The app opens where the test before left it; a press on the tab that is shown goes back to an empty search. */
async function resetDictionary(page: Page): Promise<void> {
  const tab = page.getByRole('tab', { name: 'Dictionary' })
  await tab.click()
  await tab.click()
}
