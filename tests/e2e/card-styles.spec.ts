import type { Page } from '@playwright/test'
import { expect, openApp, pressBack, test } from './app'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true })

test('a style of one’s own changes the card of a running round, and is there after a restart', async ({
  blank: page,
}) => {
  await openApp(page, '/practice?source=hsk&level=1')
  // meanings may hold Chinese too
  const card = button(page, /^\p{Script=Han}/u)
  await expect(card).toBeVisible()

  await button(page, 'Card style').click()
  const preview = page.getByRole('img', { name: /^Preview/ })
  await expect(preview).toHaveAccessibleName(/: 习惯, /)
  await button(page, /^Style, Reading/).click()
  await page.getByRole('radio', { name: /^English first/ }).click()
  await expect(preview).toHaveAccessibleName(/: 1\. /)
  await button(page, 'Example sentence, On front').click()
  await button(page, /^Style, Custom/).click()
  await button(page, 'Save as a style').click()
  const name = page.getByRole('textbox', { name: 'Style name' })
  await name.fill('reading')
  await expect(page.getByText('Another style has this name.')).toBeVisible()
  await name.fill('Evening')
  await name.press('Enter')
  await expect(button(page, /^Style, Evening\. Your saved style/)).toBeVisible()
  await button(page, 'Auto-play word, Off').click()
  await button(page, 'Continue').click()
  await expect(page.getByText('Tap to reveal').last()).toBeVisible()
  await expect(card).toHaveCount(0)

  await openApp(page, '/practice-settings')
  await expect(button(page, 'Auto-play word, On flip')).toBeVisible()
  await button(page, /^Style, Evening, edited/).click()
  await button(page, 'Rename or delete Evening').click()
  await pressBack(page)
  await page.getByRole('dialog').getByRole('button', { name: 'Delete Evening', exact: true }).press('Enter')
  await page.getByRole('dialog').getByRole('button', { name: 'Delete', exact: true }).click()
  await expect(page.getByRole('radio', { name: /^Evening/ })).toHaveCount(0)
  await expect(page.getByRole('radio', { name: /^Custom/ })).toBeChecked()
})
