import type { Page } from '@playwright/test'
import { expect, openApp, pressBack, test } from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const box = (page: Page) => page.getByRole('searchbox')

test('typing goes on after the results were scrolled', async ({ page }) => {
  await box(page).click()
  await page.keyboard.type('water')
  await expect(page.getByText('Top 50 results')).toBeVisible()
  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, 300)
  await expect(page.getByText('Top 50 results')).not.toBeInViewport()
  await page.keyboard.type('melon')
  await expect(box(page)).toHaveValue('watermelon')
})

test("the browser's back button and Escape close what is open before they leave the page", async ({
  page,
}) => {
  const sheet = page.getByRole('dialog')
  const sort = button(page, 'Most common')
  for (const goBack of [() => pressBack(page), () => page.keyboard.press('Escape')]) {
    await button(page, 'About HSK levels').click()
    await expect(sheet).toBeVisible()
    await goBack()
    await expect(sheet).toBeHidden()

    await button(page, /^Frequency 1–500/).click()
    await sort.click()
    await expect(sheet).toBeVisible()
    await goBack()
    await expect(sheet).toBeHidden()
    await expect(sort).toBeVisible()
    await goBack()
    await expect(box(page)).toBeVisible()
  }
})

test('what is opened right after Back stays open, also where the browser can’t be kept from going back', async ({
  blank: page,
}) => {
  await page.addInitScript(() => {
    Object.defineProperty(NavigateEvent.prototype, 'cancelable', { value: false })
    const traverseTo = navigation.traverseTo.bind(navigation)
    navigation.traverseTo = (key) => {
      setTimeout(() => traverseTo(key), 1000)
      return {} as NavigationResult
    }
  })
  await openApp(page)
  await button(page, 'About HSK levels').click()
  await pressBack(page)
  await button(page, /^HSK 1,/).click()
  await expect(heading(page, 'HSK 1')).toBeVisible()
  await expect(page).toHaveURL(/hsk\?level=1/)
  await page.goBack()
  await expect(button(page, 'About HSK levels')).toBeVisible()
})

test('the keyboard meets only what can be seen, and is back where it was after a page', async ({ page }) => {
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Preferences').press('Enter')
  await page.getByRole('radio', { name: 'Dark' }).click()
  await button(page, 'Back').press('Enter')
  await expect(button(page, 'Preferences')).toBeFocused()
  await expect(button(page, 'Back')).toBeHidden()

  await page.getByRole('tab', { name: 'Dictionary' }).click()
  await button(page, /^Frequency 10k–20k/).focus()
  await page.keyboard.press('Tab')
  await expect(page.getByRole('tab', { name: 'Dictionary' })).toBeFocused()
})

test('a double click opens one thing, whatever lies under the pointer by then', async ({ page }) => {
  await button(page, /^HSK 1,/).dblclick()
  await expect(heading(page, 'HSK 1')).toBeVisible()
  await page.getByRole('button', { name: 'Back', exact: true }).dblclick()
  await button(page, 'About HSK levels').dblclick()
  await page.waitForTimeout(500)
  await expect(page.getByRole('dialog')).toBeVisible()
  expect(new URL(page.url()).pathname).toBe('/')
})

test('a mouse drags a row of cards, and arrows bring it to the end', async ({ page }) => {
  await page.setViewportSize({ width: 1100, height: 800 })
  const last = button(page, /^HSK 7-9,/)
  const next = page.getByTestId('scroll-right').first()
  await expect(last).not.toBeInViewport()
  const card = (await button(page, /^HSK 2,/).boundingBox())!
  await page.mouse.move(card.x + 60, card.y + 50)
  await page.mouse.down()
  await page.mouse.move(card.x - 40, card.y + 50, { steps: 5 })
  await page.mouse.up()
  expect((await button(page, /^HSK 2,/).boundingBox())!.x).toBeCloseTo(card.x - 100)

  while (!(await last.evaluate((card) => card.getBoundingClientRect().right < 500))) {
    await next.click()
    await page.waitForTimeout(400)
  }
  await last.click()
  await expect(heading(page, 'HSK 7-9')).toBeVisible()
})

test('the largest text stays inside the window', async ({ page }) => {
  const rightEdge = async (text: RegExp) => {
    const shown = (await page.getByText(text).boundingBox())!
    return shown.x + shown.width
  }
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Preferences').click()
  await page.getByRole('radio', { name: 'X-Large' }).click()
  await page.getByRole('tab', { name: 'Dictionary' }).click()
  await box(page).fill('中华人民共和国')
  expect(await rightEdge(/^#[0-9,]+$/)).toBeLessThan(390)
  await box(page).fill('x'.repeat(60))
  expect(await rightEdge(/^No results/)).toBeLessThan(390)
})
