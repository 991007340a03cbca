import type { Page } from '@playwright/test'
import { expect, openApp, pressBack, RESTORE_IS_STABLE, test, waitForApp } from './app'

const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })

test('the bar stands at the bottom up to 767 points and is a rail from 768 on', async ({ page }) => {
  const signIn = page.getByRole('button', { name: 'Sign in' })
  await page.setViewportSize({ width: 767, height: 800 })
  expect((await tab(page, 'Settings').boundingBox())!.y).toBeGreaterThan(700)
  await expect(signIn).toBeHidden()
  await page.setViewportSize({ width: 768, height: 800 })
  expect((await page.getByRole('button', { name: 'Settings' }).boundingBox())!.x).toBeLessThan(84)

  await signIn.click()
  await expect(heading(page, 'Log In')).toBeVisible()
  await signIn.click()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(heading(page, 'Settings')).toBeVisible()
})

test('a turned phone or tablet stands where it stood, also on a list that a page covers', async ({
  page,
}) => {
  await openApp(page, '/browse?special=chengyu')
  await page.getByRole('button', { name: /^大吃一惊/ }).hover()
  await page.mouse.wheel(0, 4000)
  await page.waitForTimeout(500)
  const name = await page.evaluate(() => document.elementFromPoint(100, 200)!.textContent!.slice(0, 4))
  const row = page.getByRole('button', { name: new RegExp(`^${name}`) })
  await expect(row).toBeInViewport()
  await page.setViewportSize({ width: 844, height: 390 })
  await expect(row).toBeInViewport()

  await page.setViewportSize({ width: 820, height: 1180 })
  await row.click()
  await expect(page.getByRole('heading', { name: 'Related Words' })).toBeAttached()
  await page.setViewportSize({ width: 1180, height: 820 })
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(row).toBeInViewport()
})

test('the theme follows the system until one is chosen, and the text size stays after a restart', async ({
  page,
}) => {
  const background = () => page.evaluate(() => getComputedStyle(document.body).backgroundColor)
  await page.emulateMedia({ colorScheme: 'light' })
  const light = await background()
  await page.emulateMedia({ colorScheme: 'dark' })
  await expect.poll(background).not.toBe(light)

  await tab(page, 'Settings').click()
  await page.getByRole('button', { name: 'Preferences' }).click()
  await page.getByRole('radio', { name: 'Light' }).press(' ')
  await expect.poll(background).toBe(light)
  await page.getByRole('radio', { name: 'Large', exact: true }).click()
  await expect(page.getByText('to study; to learn')).toHaveCSS('font-size', '18px')

  await openApp(page, '/preferences')
  expect(await background()).toBe(light)
  await expect(page.getByText('to study; to learn')).toHaveCSS('font-size', '18px')
})

test('a reload opens the same tab with the same screens, but not within five seconds of a start', async ({
  page,
}) => {
  await page.getByRole('button', { name: /^HSK 1,/ }).click()
  await tab(page, 'Settings').click()
  await page.waitForTimeout(RESTORE_IS_STABLE)
  // from here on the five seconds last as long as a slow machine needs
  await page.addInitScript(() => {
    const { setTimeout } = window
    const start = (run: () => void, ms?: number) => setTimeout(run, ms === 5000 ? 1_000_000 : ms)
    Object.assign(window, { setTimeout: start })
  })
  await page.reload()
  await waitForApp(page)
  await expect(heading(page, 'Settings')).toBeVisible()
  await tab(page, 'Dictionary').click()
  await expect(heading(page, 'HSK 1')).toBeVisible()

  await tab(page, 'Settings').click()
  await page.reload()
  await waitForApp(page)
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('a link opens what it names, whatever was open before', async ({ page }) => {
  await tab(page, 'Settings').click()
  await page.waitForTimeout(RESTORE_IS_STABLE)
  await openApp(page, '/word?id=学习')
  await expect(heading(page, '学习')).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('searchbox')).toBeVisible()

  await openApp(page, '/no-such-page')
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('a page that has nothing to show does not come back', async ({ page }) => {
  await openApp(page, '/word?id=不存在的词')
  await page.waitForTimeout(RESTORE_IS_STABLE)
  await openApp(page)
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('back from signing in leads to the page that asked for it', async ({ page }) => {
  await tab(page, 'Translate').click()
  await page.getByRole('button', { name: /^Usage today/ }).click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Sign in/ })
    .click()
  await expect(heading(page, 'Log In')).toBeVisible()
  await pressBack(page)
  await expect(page.getByRole('textbox')).toBeVisible()
  await expect(heading(page, 'Log In')).toBeHidden()
})

test('of an address that repeats itself the first value counts', async ({ page }) => {
  await openApp(page, '/word?id=吃&id=喝')
  await expect(page.getByRole('heading', { name: '吃' }).first()).toBeVisible()
  await openApp(page, '/radical?char=水&char=火')
  await expect(heading(page, '水 water')).toBeVisible()
})

test('a page that cannot be drawn leaves the tabs alone, and can be tried again', async ({ page }) => {
  await page.route('**/api/account/connected-apps', (route) =>
    route.fulfill({ json: { apps: [{ id: '1', name: 'Helper', connectedAt: 1 }] } }),
  )
  await page.addInitScript(() => {
    const { toLocaleDateString } = Date.prototype
    const fail = () => {
      throw new Error('no dates today')
    }
    Object.assign(Date.prototype, { toLocaleDateString: fail })
    Object.assign(window, { mend: () => Object.assign(Date.prototype, { toLocaleDateString }) && undefined })
  })
  await openApp(page, '/connected-apps')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  await tab(page, 'Dictionary').click()
  await expect(page.getByRole('searchbox')).toBeVisible()
  await tab(page, 'Settings').click()
  await page.evaluate('mend()')
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByText('Helper')).toBeVisible()
})
