import type { Page } from '@playwright/test'
import { expect, test } from './app'

const PASSWORD = 'long enough'
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true })

async function signIn(page: Page, email: string): Promise<void> {
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Log in / Sign up').click()
  await page.getByPlaceholder('Email').fill(email)
  await page.getByPlaceholder('Password').fill(PASSWORD)
  await page.getByPlaceholder('Password').press('Enter')
  await button(page, /^Account/)
    .first()
    .click()
}

/** Two browsers of one user. */
test('a deck and a card style made in one browser are in the other after the next sync', async ({
  page,
  elsewhere,
  request,
}) => {
  const email = `sync-${Date.now()}@example.org`
  await request.post('/api/auth/register', { data: { email, password: PASSWORD } })
  await elsewhere.getByRole('tab', { name: 'Flashcards' }).click()
  await button(elsewhere, 'New deck').click()
  await elsewhere.getByPlaceholder(/name/i).fill('Weather')
  await elsewhere.getByPlaceholder(/name/i).press('Enter')
  await button(elsewhere, 'Card style').click()
  await button(elsewhere, /^Card direction/).click()
  await button(elsewhere, /^Style/).click()
  await button(elsewhere, 'Save as a style').click()
  await elsewhere.getByPlaceholder('Name').fill('Evening')
  await elsewhere.getByPlaceholder('Name').press('Enter')
  await expect(button(elsewhere, /^Style, Evening/)).toBeVisible()
  await signIn(elsewhere, email)
  await button(elsewhere, 'Sync now').click()
  await expect(elsewhere.getByText('just now')).toBeVisible()

  await signIn(page, email)
  await button(page, 'Sync now').click()
  await expect(page.getByText('just now')).toBeVisible()
  await page.getByRole('tab', { name: 'Flashcards' }).click()
  await expect(button(page, /^Weather/)).toBeVisible()
  await button(page, 'Card style').click()
  await button(page, /^Style/).click()
  await page.getByRole('radio', { name: /^Evening/ }).click()
  await expect(button(page, 'Card direction, EN→中')).toBeVisible()
})
