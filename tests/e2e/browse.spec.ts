import type { Page } from '@playwright/test'
import { expect, openApp, test } from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

async function sortBy(page: Page, current: string, next: string) {
  await button(page, current).click()
  await page.getByRole('radio', { name: next }).click()
}

test('the words of a level can be narrowed down and sorted, with the controls in view', async ({ page }) => {
  await button(page, /^HSK 2, /).click()
  await expect(page.getByText('二级')).toBeVisible()
  await button(page, /^Words, /).click()
  await expect(page.getByLabel('HSK 2 and HSK 4')).toBeVisible()

  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, 3000)
  await expect(button(page, /^就/)).toBeHidden()
  await button(page, /^Verbs/).click()
  await expect(button(page, /^再见|^住/).first()).toBeVisible()
  await sortBy(page, 'Most common', 'Pinyin A–Z')
  await expect(button(page, /^爱好|^帮助|^帮/).first()).toBeInViewport()
  await page.getByRole('link', { name: 'Back to HSK 2' }).click()
  await expect(page.getByText('What you can do')).toBeVisible()
})

test('lists share the chosen order, and those without it keep their own', async ({ page }) => {
  await openApp(page, '/browse?from=1&to=500')
  await sortBy(page, 'Most common', 'Fewest characters')
  await openApp(page, '/browse?special=polyphones')
  await expect(button(page, 'Most readings')).toBeVisible()
  await openApp(page, '/browse?from=501&to=1000')
  await expect(button(page, 'Fewest characters')).toBeVisible()
})
