import { expect, openApp, pressBack, test, waitForApp } from './app'
import { drag, longPress } from './hand'

test('a long press on a word files it in a new deck', async ({ page }) => {
  await page.getByRole('searchbox').fill('猫')
  const word = page.getByRole('button', { name: /^猫/ }).first()
  const picker = page.getByRole('dialog', { name: 'Add 猫 to Deck' })
  await longPress(word, picker)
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

test('a deck is filled, put in order and deleted on its own pages', async ({ page }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  const order = () =>
    button(/^[吃喝]/).evaluateAll((rows) => {
      const top = (row: Element) => row.getBoundingClientRect().top
      return rows
        .sort((a, b) => top(a) - top(b))
        .map((row) => row.textContent[0])
        .join('')
    })
  await page.getByRole('tab', { name: 'Flashcards' }).click()
  await button('New deck').click()
  await page.getByLabel('New Deck').getByRole('textbox').fill('  Verbs ')
  await page.keyboard.press('Enter')
  await button('Verbs (0)').click()

  await button('Add words').click()
  await expect(page.getByRole('searchbox')).toBeFocused()
  for (const word of ['吃', '喝']) {
    await page.getByRole('searchbox').fill(word)
    await button(new RegExp(`^${word}.*Not in this deck`))
      .first()
      .click()
    await expect(page.getByRole('searchbox')).toBeFocused()
  }
  await pressBack(page)
  await expect(button('Start a round of 2 cards')).toBeEnabled()

  await drag(button(/^喝/), { y: -90 }, 700)
  await expect.poll(order).toBe('喝吃')
  await page.reload()
  await waitForApp(page)
  await expect.poll(order).toBe('喝吃')
  await page.getByRole('button', { name: 'Move 喝', exact: true }).press('ArrowDown')
  await expect.poll(order).toBe('吃喝')

  await button('Remove 喝 from deck').press('Enter')
  // what was confirmed happens, whatever is pressed next
  const confirm = page.getByRole('dialog').getByRole('button', { name: 'Remove' })
  await confirm.evaluate((element: HTMLElement) => {
    element.click()
    element.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
  })
  await expect(button('Start a round of 1 card')).toBeVisible()

  await button('Deck settings').click()
  await button('Delete deck').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  await expect(button('New deck')).toBeVisible()
  await expect(button(/^Verbs/)).toBeHidden()
})

test('on a phone held sideways a word can be written to its end', async ({ page }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  await openApp(page, '/practice-settings')
  await page.getByRole('tab', { name: 'Stroke Practice' }).click()
  await button('Back').click()
  await button('New deck').click()
  await page.getByLabel('New Deck').getByRole('textbox').fill('One')
  await page.keyboard.press('Enter')
  await button('One (0)').click()
  await button('Add words').click()
  await page.getByRole('searchbox').fill('一')
  await button(/^一 .*Not in this deck/)
    .first()
    .click()
  await pressBack(page)

  await page.setViewportSize({ width: 740, height: 360 })
  await button('Start a round of 1 card').click()
  await expect(page.getByText('Draw the character')).toBeInViewport({ ratio: 1 })
  const pad = (await page.getByTestId('stroke-quiz').boundingBox())!
  expect(pad.height).toBeGreaterThan(200)
  expect(pad.y + pad.height).toBeLessThan(360)
  const middle = pad.y + pad.height / 2
  await page.mouse.move(pad.x + pad.width * 0.12, middle)
  await page.mouse.down()
  await page.mouse.move(pad.x + pad.width * 0.88, middle, { steps: 12 })
  await page.mouse.up()
  await expect(button('Got it')).toBeInViewport({ ratio: 1 })
})
