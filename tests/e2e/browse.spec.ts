import type { Page } from '@playwright/test'
import { expect, openApp, test } from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

async function sortBy(page: Page, current: string, next: string) {
  await button(page, current).click()
  await page.getByRole('radio', { name: next }).click()
}

test('the words of a level can be narrowed down and sorted, with the controls in view', async ({ page }) => {
  await button(page, /^HSK 2, /).click()
  await expect(page.getByText('èr jí')).toBeVisible()
  await button(page, /^Words, /).click()
  await expect(page.getByLabel('HSK 2 and HSK 4')).toBeVisible()

  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, 3000)
  await expect(button(page, /^就/)).toBeHidden()
  await page.mouse.click(200, 400)
  await expect(page.getByText('Meanings')).toBeVisible()
  await page.goBack()
  await expect(button(page, /^Verbs/)).toBeVisible()
  await expect(button(page, /^就/)).toBeHidden()
  await button(page, /^Verbs/).click()
  await expect(button(page, /^出 /)).toBeInViewport()
  await sortBy(page, 'Most common', 'Pinyin A–Z')
  await expect(button(page, /^帮 /)).toBeInViewport()
  await page.getByRole('link', { name: 'Back to HSK 2' }).click()
  await expect(page.getByText('What you can do')).toBeVisible()
})

test('lists share the chosen order, and those without it keep their own', async ({ blank: page }) => {
  await openApp(page, '/browse?from=1&to=500')
  await sortBy(page, 'Most common', 'Fewest characters')
  await openApp(page, '/browse?special=polyphones')
  await expect(button(page, 'Most readings')).toBeVisible()
  await openApp(page, '/browse?from=501&to=1000')
  await expect(button(page, 'Fewest characters')).toBeVisible()
})

test('a level can be read: its characters, sentences, grammar and scenes', async ({ page }) => {
  await button(page, /^HSK 1, /).click()
  await expect(button(page, /^Sentences, [5-9]\d\d$/)).toBeVisible()
  const toLevel = () => page.getByRole('link', { name: 'Back to HSK 1' }).click()

  await button(page, /^Characters/).click()
  await expect(page.getByText('100 to write, shared with HSK 2')).toBeVisible()
  await button(page, '的').click()
  await page.getByRole('button', { name: 'View Details' }).click()
  await expect(page.getByText('Meanings')).toBeVisible()
  await page.goBack()
  await toLevel()

  await button(page, /^Sentences/).click()
  const pinyin = button(page, 'Pinyin')
  await expect(page.getByText("Today's mix")).toBeVisible()
  await expect(page.getByText(/^Wǒ/).first()).toBeVisible()
  await pinyin.click()
  await expect(page.getByText(/^Wǒ/)).toHaveCount(0)
  await pinyin.click()
  await toLevel()

  await button(page, /^Grammar/).click()
  await button(page, '不 for "not"').click()
  await expect(page.getByText("I don't eat eggs.")).toBeVisible()
  await button(page, 'Play audio').first().click()
  await expect(button(page, 'Stop audio')).toBeVisible()
  await toLevel()

  await button(page, /^Greet a neighb/).click()
  await expect(button(page, 'Previous')).toBeDisabled()
  for (const place of ['2 / 15', '3 / 15', '4 / 15']) {
    await button(page, /^Next: /).click()
    await expect(page.getByText(place)).toBeVisible()
  }
  await page.goBack()
  await expect(page.getByText('What you can do')).toBeVisible()
  await expect(button(page, /^Words, 300/)).toBeVisible()
})
