import { expect } from '@playwright/test'
import { test } from './app'

test('the photo shown last in the viewer is the one that the page shows', async ({ page }) => {
  await page.goto('/word?id=猴子')
  const photos = page.getByRole('button', { name: /^photo \d of \d$/ })
  await expect(photos.first().locator('img')).toBeAttached()
  await photos.first().click()
  await expect(page.getByText('1 / 2')).toBeVisible()
  await page.getByRole('img', { name: /photo 1 of 2$/ }).hover()
  await page.mouse.wheel(390, 0)
  await expect(page.getByText('2 / 2')).toBeVisible()
  await page.getByRole('button', { name: 'Close', exact: true }).click()
  await expect(page.getByText('2 / 2')).toBeHidden()
  await expect(photos.nth(1)).toBeInViewport()
  await expect(photos.first()).not.toBeInViewport()

  await page.getByRole('button', { name: 'Photo credit' }).nth(1).click()
  await expect(page.getByText('Wikimedia Commons', { exact: true })).toBeVisible()
})

test('a row shows the first dishes of a cuisine, and a sheet all of them', async ({ page }) => {
  await page.goto('/word?id=川菜')
  await page.getByRole('button', { name: /^All \d\d$/ }).click()
  const sheet = page.getByRole('dialog', { name: 'Dishes' })
  const dishes = sheet.getByRole('button', { name: /, / })
  await dishes.nth(9).scrollIntoViewIfNeeded()
  const [name] = (await dishes.nth(9).getAttribute('aria-label'))!.split(',')
  await dishes.nth(9).click()
  await expect(sheet).toBeHidden()
  await expect(page.getByRole('heading', { name, exact: true }).first()).toBeVisible()
  await expect(page.getByRole('heading', { name: 'About the dish' })).toBeVisible()
})
