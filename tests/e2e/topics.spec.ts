import { expect } from '@playwright/test'
import { openApp, test } from './app'

test('the photo shown last in the viewer is the one that the page shows', async ({ page }) => {
  await page.goto('/word?id=猴子')
  const photos = page.getByRole('button', { name: /^photo \d of \d$/ })
  await expect(photos.first().locator('img')).toBeAttached()
  await photos.first().click()
  await expect(page.getByText('1 / 2')).toBeVisible()
  const first = page.getByRole('img', { name: /photo 1 of 2$/ })
  // zoomed, it stays whatever the keys say
  await first.dblclick()
  await page.waitForTimeout(1000)
  await page.keyboard.press('ArrowRight')
  await page.waitForTimeout(1500)
  await expect(page.getByText('1 / 2')).toBeVisible()
  await first.dblclick()
  await page.waitForTimeout(1000)
  await first.hover()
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

test('a topic keeps its order after a restart, and another group begins right under the chips', async ({
  page,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  await openApp(page, '/animals?pick=猫')
  await expect(button(/^Today's pick: /)).toBeVisible()
  await button('Most common').click()
  await page.getByRole('radio', { name: 'Pinyin A–Z' }).click()
  await button(/^Wild \d/).click()
  await button(/^豹, /).hover()
  await page.mouse.wheel(0, 3000)
  await expect(button(/^豹, /)).not.toBeInViewport()
  await button(/^Pets \d/).click()
  const [chip, first] = await Promise.all([button(/^Pets \d/).boundingBox(), button(/^狗, /).boundingBox()])
  expect(first!.y).toBeGreaterThan(chip!.y)
  await expect(button(/^Today's pick: /)).not.toBeInViewport()

  await openApp(page, '/animals')
  await expect(button('Pinyin A–Z')).toBeVisible()
  await expect(button(/^All \d/)).toHaveAttribute('aria-pressed', 'true')
})

test('a course stays chosen in another cuisine only if that has it', async ({ page }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  const choose = async (from: string, to: string) => {
    await button(from).click()
    await button(new RegExp(`^${to}, \\d+ dish`)).click()
  }
  await openApp(page, '/dishes')
  await button(/^Soups \d/).click()
  await choose('Any cuisine', 'Sichuan')
  await expect(button(/^Soups \d/)).toHaveAttribute('aria-pressed', 'true')
  await button(/^Cold dishes \d/).click()
  await choose('Sichuan cuisine', 'Singapore and Malaysia')
  await expect(button(/^All \d/)).toHaveAttribute('aria-pressed', 'true')
})

test('a festival at the head of an open page is that of today once the day begins', async ({ page }) => {
  const band = (label: RegExp) => page.getByRole('button', { name: label })
  await page.clock.install({ time: new Date(2026, 11, 23, 23, 58) })
  await openApp(page, '/festivals')
  await expect(band(/^In 1 day: 平安夜/)).toBeVisible()
  await page.clock.fastForward('03:00')
  await expect(band(/^Today: 平安夜/)).toBeVisible()
  // while a computer sleeps no timer runs
  await page.clock.setSystemTime(new Date(2026, 11, 25, 9))
  await page.evaluate(() => window.dispatchEvent(new Event('focus')))
  await expect(band(/^Today: 圣诞节/)).toBeVisible()
  await band(/^Traditional \d/).click()
  await expect(band(/^In \d+ days: 腊八节/)).toBeVisible()
})

test('a tap on a photo that failed opens no viewer, and the photo comes by itself', async ({ page }) => {
  await page.route('**/cdn/animals/**', (route) => route.abort())
  await openApp(page, '/word?id=鸡')
  await page.getByRole('button', { name: "Photo didn't load. Tap to try again" }).click()
  await expect(page.getByRole('button', { name: 'Close', exact: true })).toBeHidden()
  await page.unroute('**/cdn/animals/**')
  const photo = page.getByRole('button', { name: 'photo 1 of 1' }).locator('img')
  await expect(photo).toBeAttached()
})
