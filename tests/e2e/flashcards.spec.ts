import { expect, openApp, test, waitForApp } from './app'
import { LOCK_MS, reveal } from './cards'
import { drag } from './hand'

test('a new user picks a list and learns five words, and the home keeps what was chosen', async ({
  page,
}) => {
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

  // one answer by each hand: a button, a swipe, the keyboard
  await reveal(page)
  await button('Again').click()
  await reveal(page)
  await expect(button('Got it')).toBeVisible()
  await drag(page.locator('body'), { x: 60 })
  await expect(page.getByText('5 left').last()).toBeVisible()
  await drag(page.locator('body'), { x: 140 })
  await expect(page.getByText('4 left').last()).toBeVisible()

  await reveal(page)
  await expect(button('Got it')).toBeVisible()
  await page.reload()
  await waitForApp(page)
  await expect(button('Got it')).toBeVisible()
  await button('Back').click()
  await expect(page.getByText('4 cards left in this round')).toBeVisible()
  await button('Continue').click()
  await button('Got it').waitFor()
  await page.waitForTimeout(LOCK_MS)
  await button('Got it').click()
  for (const left of [3, 2, 1]) {
    await expect(page.getByText(`${left} left`).last()).toBeVisible()
    await reveal(page)
    await button('Got it').press('Enter')
  }

  await expect(page.getByText('Great round.')).toBeVisible()
  await expect(page.getByText('Missed first try (1)')).toBeVisible()
  await button('Practice 1').click()
  await reveal(page)
  await button('Got it').click()
  await button('Done').click()
  await expect(button(/^HSK 1 · 5 of \d+/)).toBeVisible()
  await expect(button('Start')).toBeVisible()
})

test('rounds of a list, by keyboard and without following it', async ({ blank: page }) => {
  const button = (name: string) => page.getByRole('button', { name })
  await openApp(page, '/practice?source=hsk&level=3')
  await expect(page.getByText('10 left').last()).toBeVisible()
  await reveal(page)
  await button('Got it').press('Space')
  // from here on the focus is where the next key is wanted
  for (let left = 9; left > 0; left--) {
    await expect(page.getByText(`${left} left`).last()).toBeVisible()
    await page.keyboard.press('Space')
    await page.waitForTimeout(LOCK_MS)
    await page.keyboard.press('Space')
  }
  await expect(page.getByText('Locked in.')).toBeVisible()
  await button('10 more').click()
  await expect(page.getByText('10 left').last()).toBeVisible()
})
