import type { Page } from '@playwright/test'

/** Opens the app and waits until it can be used, through the set-up screen if there is one. */
export async function openApp(page: Page, path = '/'): Promise<void> {
  await page.goto(path)
  await waitForApp(page)
}

export async function waitForApp(page: Page): Promise<void> {
  const tab = page.getByText('Flashcards', { exact: true }).filter({ visible: true })
  await tab.first().waitFor({ timeout: 240_000 })
}
