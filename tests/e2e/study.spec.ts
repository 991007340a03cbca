import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { reveal } from './cards'
import { drag, longPress } from './hand'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true })

test('lists are followed and ordered, learned words reviewed, stopped and taken up again', async ({
  page,
}) => {
  await page.getByRole('tab', { name: 'Flashcards' }).click()
  await button(page, 'All word lists').click()
  for (const list of ['HSK 1', 'HSK 2', 'Must-know chengyu']) await button(page, `Learn ${list}`).click()
  await page.goBack()
  await button(page, /Lists and options/).click()
  await expect(button(page, /^HSK 1, 0 of \d+, shows/)).toBeVisible()
  await expect(button(page, /^HSK 2, Next, shows/)).toBeVisible()
  await expect(button(page, /^Must-know chengyu, Later, shows/)).toBeVisible()

  await drag(button(page, 'Drag to reorder HSK 2'), { y: -60 })
  await expect(button(page, /^HSK 2, 0 of \d+, shows/)).toBeVisible()
  await button(page, 'Mixed').click()
  await expect(button(page, /^Drag/)).toHaveCount(0)

  await button(page, /per round/).click()
  await longPress(button(page, 'New words per round, 5'), page.getByRole('textbox'))
  await page.getByRole('textbox').fill('2')
  await page.keyboard.press('Enter')
  await expect(button(page, /^2 per round/)).toBeVisible()
  await button(page, 'Start').click()
  for (let card = 0; card < 2; card++) {
    await reveal(page)
    await button(page, 'Got it').click()
  }
  await button(page, 'Done').click()

  await button(page, /^Practice Round 1/).click()
  await expect(page.getByText('Past round')).toBeVisible()
  await page.goBack()
  await page.goBack()
  await page.getByRole('tab', { name: 'Review' }).click()
  await button(page, /Words and options/).click()
  await button(page, 'View all').first().click()
  await expect(page.getByText('Your words (2)')).toBeVisible()

  const word = button(page, /due in 3 days/).first()
  await drag(word, { x: -160 })
  await page.getByRole('dialog').getByRole('button', { name: 'Stop reviewing' }).click()
  await expect(button(page, 'Practicing 1')).toBeVisible()
  await button(page, 'Not reviewing 1').click()
  await drag(button(page, /stopped today/), { x: -160 })
  await page.getByRole('dialog').getByRole('button', { name: 'Review again' }).click()
  await expect(page.getByText('Nothing stopped yet.')).toBeVisible()
  await button(page, 'All 2').click()
  await expect(button(page, /due in 3 days/)).toHaveCount(2)
})

test('on wide windows study pages open beside the home, and back closes them one by one', async ({
  page,
}) => {
  await page.setViewportSize({ width: 1000, height: 800 })
  // the second press closes what an earlier test left open
  for (let press = 0; press < 2; press++) await page.getByText('Flashcards', { exact: true }).first().click()
  await button(page, 'New deck').click()
  await page.getByRole('textbox').fill('Verbs')
  await page.keyboard.press('Enter')
  await button(page, /^Verbs/).click()
  await button(page, 'Deck settings').click()
  await expect(page.getByRole('heading', { name: 'Deck settings' })).toBeVisible()
  await page.keyboard.press('Escape')
  await button(page, 'All word lists').click()
  for (const title of ['Word lists', 'Learn', 'Verbs (0)']) {
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible()
    await page.keyboard.press('Escape')
  }
  await expect(page.getByText('Select a deck')).toBeVisible()
})
