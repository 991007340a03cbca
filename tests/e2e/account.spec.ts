import type { APIRequestContext, Page } from '@playwright/test'
import { expect, openApp, RESTORE_IS_STABLE, test } from './app'

const PASSWORD = 'long enough'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name })
const expireToken = (request: APIRequestContext) => request.post('/stand-in/expire')

async function mailedCode(request: APIRequestContext, to: string): Promise<string> {
  const mails = (await (await request.get('/stand-in/mail', { params: { to } })).json()) as { text: string }[]
  return /\d{6}/.exec(mails.at(-1)!.text)![0]
}

test('an account from its first day to its last', async ({ page, request }) => {
  const email = `ann-${Date.now()}@example.org`
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Log in / Sign up').click()
  await page.getByRole('button', { name: 'Sign up' }).last().click()
  await page.getByPlaceholder('Email').fill(` ${email} `)
  await page.getByPlaceholder('Password').fill('1234567')
  await button(page, 'Create Account').click()
  await expect(page.getByText('Password must be at least 8 characters')).toBeVisible()
  await page.getByPlaceholder('Password').fill(PASSWORD)
  await page.getByPlaceholder('Password').press('Enter')
  await page.getByPlaceholder('Enter 6-digit code').fill(await mailedCode(request, email))
  await button(page, 'Verify').click()
  await expect(heading(page, 'Settings')).toBeVisible()

  // another device can sign in with Google, this one can't
  await request.post('/api/auth/google', { data: { idToken: `google:${email}` } })

  // the next start asks the server once who this is, however many screens want to know
  let timesAsked = 0
  page.on('request', (sent) => {
    if (sent.method() === 'GET' && sent.url().endsWith('/api/auth/me')) timesAsked++
  })
  await page.setViewportSize({ width: 1000, height: 844 })
  await openApp(page)
  await button(page, 'Settings').click()
  await expect(page.getByText('Select a setting')).toBeVisible()
  await page.setViewportSize({ width: 999, height: 844 })
  await expect(page.getByText('Select a setting')).toBeHidden()
  await page.setViewportSize({ width: 390, height: 844 })
  await button(page, 'Account').first().click()
  await expect(page.getByText(email)).toBeVisible()
  expect(timesAsked).toBe(1)
  await expect(button(page, 'Google, Linked')).toBeVisible()
  await expect(button(page, 'Remove password')).toBeHidden()

  // this device stays signed in when the others are signed out, also with an outdated token
  await expireToken(request)
  await button(page, 'Active sessions').click()
  await expect(heading(page, 'Active Sessions (2)')).toBeVisible()
  await expireToken(request)
  await button(page, 'Sign out everywhere else').click()
  await button(page, 'Sign out').click()
  await expect(heading(page, 'Active Sessions (1)')).toBeVisible()
  await expect(page.getByText('This device')).toBeVisible()
  await button(page, 'Back').click()

  await expireToken(request)
  await button(page, 'Change password').click()
  await page.getByPlaceholder('Current password').fill(PASSWORD)
  await page.getByPlaceholder('New password', { exact: false }).first().fill(`${PASSWORD}!`)
  await page.getByPlaceholder('Confirm new password').fill(`${PASSWORD}!`)
  await button(page, 'Change Password').click()
  await expect(page.getByText(email)).toBeVisible()

  await button(page, 'Delete account').click()
  await page.getByPlaceholder('Password').fill(PASSWORD)
  await button(page, 'Permanently Delete Account').click()
  await expect(page.getByText('Incorrect password')).toBeVisible()
  await page.getByPlaceholder('Password').fill(`${PASSWORD}!`)
  await button(page, 'Permanently Delete Account').click()
  await expect(page.getByText('Your account and data have been removed.')).toBeVisible()
  await button(page, 'OK').click()
  await expect(button(page, 'Log in / Sign up')).toBeVisible()
})

test('signing in says what is wrong, and works again by itself when the server does', async ({ page }) => {
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Log in / Sign up').click()
  await page.getByPlaceholder('Email').fill('ann@example.org')
  await page.getByPlaceholder('Password').fill('x')
  for (const [status, message] of [
    [429, 'Too many attempts. Please wait a moment.'],
    [502, 'Server error. Please try again.'],
  ] as const) {
    await page.route('**/api/auth/login', (route) => route.fulfill({ status, body: '<p>' }), { times: 1 })
    await button(page, 'Log In').click()
    await expect(page.getByText(message)).toBeVisible()
  }

  // the internet is there, the server isn't
  await page.route(/^https:/, (route) => route.fulfill({ body: 'ok' }))
  await page.route('**/api/**', (route) => route.abort())
  await expect(page.getByText('Servers temporarily unavailable.')).toBeVisible()
  await expect(button(page, 'Log In')).toBeDisabled()
  await page.unroute('**/api/**')
  await expect(button(page, 'Log In')).toBeEnabled({ timeout: 15_000 })
  await expect(page.getByText('Servers temporarily unavailable.')).toBeHidden()
})

test('odd answers about the account say so and leave the rest of the app alone', async ({
  page,
  request,
}) => {
  const email = `odd-${Date.now()}@example.org`
  await request.post('/api/auth/register', { data: { email, password: PASSWORD } })
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Log in / Sign up').click()
  await page.getByPlaceholder('Email').fill(email)
  await page.getByPlaceholder('Password').fill(PASSWORD)
  await page.waitForTimeout(RESTORE_IS_STABLE)
  await button(page, 'Log In').click()
  await expect(heading(page, 'Settings')).toBeVisible()
  // at once: what was open last is noted a little later
  await page.reload()
  await expect(heading(page, 'Settings')).toBeVisible()

  await page.route('**/api/auth/me', (route) => route.fulfill({ json: { id: {}, email } }))
  await openApp(page, '/account')
  await expect(page.getByText(email)).toBeVisible()
  await page.route('**/api/auth/sessions', (route) => route.fulfill({ json: { sessions: [null] } }), {
    times: 1,
  })
  await button(page, 'Active sessions').click()
  await expect(page.getByText('Could not load sessions')).toBeVisible()
  await button(page, 'Retry').click()
  await expect(heading(page, 'Active Sessions (2)')).toBeVisible()
  await button(page, 'Back').click()

  const json = { alreadyVerified: true }
  await page.route('**/api/auth/verify/send', (route) => route.fulfill({ status: 409, json }))
  await page.getByRole('button', { name: /Verify your email/ }).click()
  await button(page, 'Resend code').click()
  await expect(heading(page, 'Verify Email')).toBeHidden()
  await expect(page.getByText(email)).toBeVisible()
})
