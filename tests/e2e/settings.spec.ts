import { expect, openApp, test } from './app'

test('the cache is cleared after a question', async ({ page }) => {
  await openApp(page, `/word?id=${encodeURIComponent('老虎')}`)
  await expect(
    page
      .getByRole('button', { name: /^photo/ })
      .locator('img')
      .first(),
  ).toBeAttached()
  await openApp(page, '/storage')
  const row = page.getByText(/^\d+ files · /).first()
  await expect(row).not.toHaveText(/^0 files/)
  await row.click()
  await expect(page.getByText('Animal photos')).toBeVisible()

  await page.getByRole('button', { name: 'Clear cache' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Clear' }).click()
  await expect(row).toHaveText('0 files · 0 B')
  await expect(page.getByRole('button', { name: 'Clear cache' })).toBeHidden()
})

test('five taps on the version open the developer tools, whose text holds no secret', async ({
  page,
  request,
}) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const [email, password] = [`dev-${Date.now()}@example.org`, 'long enough']
  await request.post('/api/auth/register', { data: { email, password } })
  await page.getByRole('tab', { name: 'Settings' }).click()
  await page.getByRole('button', { name: 'Log in / Sign up' }).click()
  await page.getByPlaceholder('Email').fill(email)
  await page.getByPlaceholder('Password').fill(password)
  await page.getByPlaceholder('Password').press('Enter')
  await page
    .getByRole('button', { name: /^Account/ })
    .first()
    .waitFor()
  await request.post('/stand-in/expire')
  await openApp(page)
  // it may have opened where it was left
  await page.getByRole('tab', { name: 'Dictionary' }).click()
  const typed = 'i have cance'
  await page.getByPlaceholder('Chinese, pinyin or English').fill(typed)
  await page.getByRole('tab', { name: 'Settings' }).click()

  await page.getByText(/^kavlo v/).click({ clickCount: 5 })
  await expect(page.getByRole('heading', { name: 'Dev Tools' })).toBeVisible()
  await page.getByRole('button', { name: 'Copy All' }).click()
  await expect(page.getByText('Debug info and logs copied to clipboard.')).toBeVisible()
  const copied = await page.evaluate(() => navigator.clipboard.readText())
  expect(copied).toMatch(/^Version: .+\nAPI: .+\nNetwork: online\nUser: dev-.+ \(free\)\nDevice: .{8}…\n/)
  const tokens = await page.evaluate(() =>
    Object.entries(localStorage).flatMap(([key, value]) => (/token/i.test(key) ? [String(value)] : [])),
  )
  expect(tokens.length).toBeGreaterThan(0)
  for (const secret of [password, typed, ...tokens]) expect(copied).not.toContain(secret)
})
