import type { Page } from '@playwright/test'
import { expect, openApp, test } from './app'

const picture = (name: string) => `tests/fixtures/pictures/${name}.jpg`

async function choosePhoto(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: 'Scan a photo' }).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Choose a photo or screenshot' }).click()
  await (await chooser).setFiles(picture(name))
}

test.afterEach(({ request }) => request.delete('/stand-in/faults'))

test('a photo is read, improved with AI and kept', async ({ page }) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  await choosePhoto(page, 'notice')
  await expect(page.getByText(/^Reading…/)).toBeVisible()
  await expect(page.getByText(/^Improving with AI… \d+s/)).toBeVisible({ timeout: 60_000 })
  await expect(page.getByLabel('Improved with AI. People’s Park: rules and…')).toBeVisible()

  await openApp(page, '/translate')
  const row = page.getByRole('button', { name: /People’s Park: rules and…/ })
  await expect(row).toContainText('园。请您爱护花草树木')
  await row.click()
  await expect(page.getByLabel('Improved with AI. People’s Park: rules and…')).toBeVisible()
})
