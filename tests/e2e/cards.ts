import type { Page } from '@playwright/test'

/** A card that has just appeared takes no answer: it could be a double click, meant for the one before. */
export const LOCK_MS = 200

/** Turns the card on top, which takes an answer from then on. */
export async function reveal(page: Page): Promise<void> {
  await page.getByText('Tap to reveal').last().waitFor()
  await page.mouse.click(195, 450)
  await page.waitForTimeout(LOCK_MS)
}
