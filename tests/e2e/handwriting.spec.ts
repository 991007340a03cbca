import type { Page } from '@playwright/test'
import { expect, test, waitForApp } from './app'

type Line = [x: number, y: number][]
const level: Line = [
  [0.2, 0.45],
  [0.8, 0.43],
]
const left: Line = [
  [0.5, 0.15],
  [0.48, 0.5],
  [0.2, 0.85],
]
const right: Line = [
  [0.5, 0.45],
  [0.8, 0.85],
]

async function draw(page: Page, ...strokes: Line[]): Promise<void> {
  const area = page.getByTestId('handwriting-pad')
  await area.click({ trial: true })
  const pad = (await area.boundingBox())!
  const at = ([x, y]: Line[number]) => [pad.x + x * pad.width, pad.y + y * pad.height] as const
  for (const [start, ...rest] of strokes) {
    await page.mouse.move(...at(start!))
    await page.mouse.down()
    for (const point of rest) await page.mouse.move(...at(point), { steps: 5 })
    await page.mouse.up()
  }
}

test('a word is drawn, mended with the keyboard, and drawing is offered again next time', async ({
  page,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  const box = button('Search box')
  const match = (ch: string) =>
    page.getByTestId('handwriting-panel').getByRole('button', { name: ch }).first()
  await button('Typing. Switch to drawing').click()

  await draw(page, level, left, right)
  await expect(box).toHaveText('大')
  await expect(button(/^大家/)).toBeVisible()
  // a second click must not pick what takes the place of the first, however soon that comes
  await match('大').dblclick()
  await page.waitForTimeout(300)
  await match('家').click()
  await expect(box).toHaveText('大家')

  await draw(page, left, right)
  await expect(box).toHaveText('大家人')
  // two strokes and a character
  for (let i = 0; i < 3; i++) await button('Delete').click()
  await expect(box).toHaveText('大')

  await button('Keyboard').last().click()
  await page.keyboard.type('学')
  await expect(page.getByRole('searchbox')).toHaveValue('大学')
  await page.keyboard.press('Escape')
  await expect(box).toHaveText('大学')
  await page.reload()
  await waitForApp(page)
  await expect(box).toBeVisible()
})
