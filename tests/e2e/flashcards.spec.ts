import { expect, test, waitForApp } from './app'

test('a new user picks a list, and the home keeps what was chosen', async ({ newcomer: page }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  await page.getByRole('tab', { name: 'Flashcards' }).click()
  await expect(button(/^First phrases, 52 words/)).toBeVisible()
  await expect(button(/^Most common words/)).toBeVisible()

  await button(/^HSK 1,/).click()
  await expect(page.getByText('5 new words from HSK 1')).toBeVisible()
  await expect(button(/^HSK 1 · 0 of \d+/)).toBeVisible()
  await page.getByRole('tab', { name: 'Review' }).click()
  await expect(button('Start')).toBeDisabled()

  await button('New deck').click()
  await page.getByLabel('New Deck').getByRole('textbox').fill('  Verbs ')
  await page.keyboard.press('Enter')
  await expect(button('Verbs (0)')).toBeVisible()

  await page.reload()
  await waitForApp(page)
  await page.getByRole('tab', { name: 'Flashcards' }).click()
  await expect(page.getByText('Words you learn come back here')).toBeVisible()
  await expect(button('Verbs (0)')).toBeVisible()
  await page.getByRole('tab', { name: 'Learn' }).click()
  await button('Start').click()
  await expect(page).toHaveURL(/\/practice\?source=learn&autostart=1/)
})
