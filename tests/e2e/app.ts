import { test as base, type BrowserContext, type Page } from '@playwright/test'

/**
 * The browser of a worker keeps its profile from test to test, so that the dictionary is built once. Tests
 * that need a new user open a context of their own.
 */
export const test = base.extend<object, { profile: BrowserContext }>({
  profile: [
    async ({ playwright }, use) => {
      const { launchOptions, baseURL, viewport } = test.info().project.use
      const profile = await playwright.chromium.launchPersistentContext('', {
        ...launchOptions,
        baseURL,
        viewport,
      })
      await use(profile)
      await profile.close()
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

/** Opens the app and waits until it can be used, through the set-up screen if there is one. */
export async function openApp(page: Page, path = '/'): Promise<void> {
  await page.goto(path)
  await waitForApp(page)
}

/** The app opens where the test before left it; a press on the tab that is shown goes back to an empty search. */
async function resetDictionary(page: Page): Promise<void> {
  const tab = page.getByRole('tab', { name: 'Dictionary' })
  await tab.click()
  await tab.click()
}

export async function waitForApp(page: Page): Promise<void> {
  const tab = page.getByText('Flashcards', { exact: true }).filter({ visible: true })
  await tab.first().waitFor({ timeout: 90_000 })
}
