import { expect, test } from './app'

test('a long press on a word files it in a new deck', async ({ page }) => {
  await page.getByRole('searchbox').fill('猫')
  const word = page.getByRole('button', { name: /^猫/ }).first()
  await word.click({ delay: 700 })
  const picker = page.getByRole('dialog', { name: 'Add 猫 to Deck' })
  await expect(picker.getByText('No decks yet')).toBeVisible()

  await picker.getByRole('button', { name: 'New deck' }).click()
  const form = page.getByRole('dialog', { name: 'New Deck' })
  await expect(form.getByRole('textbox')).toBeFocused()
  await form.getByRole('textbox').fill('  Pets ')
  await page.keyboard.press('Enter')
  await expect(picker.getByRole('checkbox', { name: /^Pets/ })).toBeChecked()

  await picker.getByRole('checkbox').click()
  await expect(picker.getByRole('checkbox')).not.toBeChecked()
  await picker.getByRole('button', { name: 'Close' }).click()
  await expect(picker).toBeHidden()
  await expect(word).toBeVisible()
})
