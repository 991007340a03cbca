import { test as base, type BrowserContext, type Page } from '@playwright/test'
import { rm } from 'node:fs/promises'
import { openApp } from './open-app'
import { copySeededProfile } from './seeded-profile'

/**
 * The browser of a worker keeps its profile from test to test, so that the app stays as it was left. Tests
 * that need a new user open a context of their own.
 */
export const test = base.extend<object, { profile: BrowserContext }>({
  profile: [
    async ({ playwright }, use) => {
      const { launchOptions, baseURL, viewport } = test.info().project.use
      const folder = await copySeededProfile(baseURL!)
      const profile = await playwright.chromium.launchPersistentContext(folder, {
        ...launchOptions,
        baseURL,
        viewport,
      })
      await use(profile)
      await profile.close()
      await rm(folder, { recursive: true, force: true })
    },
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
})

export { expect } from '@playwright/test'

export { openApp, waitForApp } from './open-app'

/** The app opens where the test before left it; a press on the tab that is shown goes back to an empty search. */
async function resetDictionary(page: Page): Promise<void> {
  const tab = page.getByRole('tab', { name: 'Dictionary' })
  await tab.click()
  await tab.click()
}
