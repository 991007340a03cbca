import type { Page } from '@playwright/test'
import { expect, test, waitForApp } from './app'

const box = (page: Page) => page.getByRole('searchbox')
const word = (page: Page, name: RegExp) => page.getByRole('button', { name }).first()

/** Longer than the app waits before it notes a change. */
const NOTED = 800

test('no keystroke is lost, and the search is still there after a restart', async ({ page }) => {
  const sentence = 'how do you say water in chinese'
  await box(page).fill('')
  await box(page).pressSequentially(sentence)
  await expect(box(page)).toHaveValue(sentence)

  await box(page).fill('nihao')
  await expect(word(page, /^你好吗/)).toBeVisible()
  await page.waitForTimeout(NOTED)
  await page.reload()
  await waitForApp(page)
  await expect(box(page)).toHaveValue('nihao')
  await expect(word(page, /^你好吗/)).toBeVisible()

  await page.getByRole('button', { name: 'Clear search' }).click()
  await expect(word(page, /^你好吗/)).toBeHidden()
  await page.waitForTimeout(NOTED)
  await page.reload()
  await waitForApp(page)
  await expect(box(page)).toHaveValue('')
})

test('a search says how much it found, or what comes close', async ({ page }) => {
  await box(page).fill('make')
  await expect(page.getByText('Top 50 results')).toBeVisible()
  await page.getByText('Keep typing to narrow it down').scrollIntoViewIfNeeded()
  await box(page).fill('中华人民共和国')
  await expect(page.getByText('1 result', { exact: true })).toBeVisible()
  await expect(word(page, /^中华人民共和国/)).toBeInViewport()

  await box(page).fill('recieve')
  await expect(page.getByText('Close spellings of “recieve”')).toBeVisible()
  await expect(word(page, /HSK/)).toContainText('receive')
  await box(page).fill('xyzzyqq')
  await expect(page.getByText('No results for “xyzzyqq”')).toBeVisible()
})

test('a sentence is taken apart, and its characters can be written', async ({ page }) => {
  await box(page).fill('我在买2本社会主义12')
  await expect(word(page, /^两/)).toContainText('liǎng')
  await expect(page.getByRole('button', { name: /十二/ })).toHaveCount(0)
  await expect(page.getByText('十二')).toBeVisible()

  const write = page.getByRole('switch', { name: 'Write' })
  await write.click()
  const tiles = await Promise.all(
    [...'社会主义'].map((char) =>
      page.getByRole('button', { name: `Animate strokes of ${char}` }).boundingBox(),
    ),
  )
  expect(new Set(tiles.map((tile) => tile!.y)).size).toBe(1)
  await page.getByRole('button', { name: 'Animate strokes of 会' }).click()
  await expect(page.getByRole('button', { name: 'Stop 会' })).toBeVisible()

  await page.waitForTimeout(NOTED)
  await page.reload()
  await waitForApp(page)
  await expect(write).toBeChecked()
  await word(page, /^两/).click()
  await expect(page).toHaveURL(/\/word\?id=/)
  await expect(page.getByRole('heading', { name: '两' })).toBeVisible()
})

test('words open beside the list on wide windows, and back closes them first', async ({ page }) => {
  await page.setViewportSize({ width: 1100, height: 800 })
  const heading = (name: string) => page.getByRole('heading', { name, exact: true })
  await box(page).fill('长')
  await word(page, /^长 +cháng/).click()
  await expect(heading('长')).toBeVisible()
  await page.getByRole('link', { name: 'zhǎng' }).click()
  await expect(page.getByRole('link', { name: 'cháng' })).toBeVisible()
  await word(page, /^长期/).click()
  await expect(heading('长期')).toBeVisible()

  await page.keyboard.press('Escape')
  await expect(page.getByRole('link', { name: 'cháng' })).toBeVisible()
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  await expect(page.getByText('Select a word')).toBeVisible()
  await expect(box(page)).toHaveValue('长')
  await page.keyboard.press('Escape')
  await expect(box(page)).toHaveValue('')

  await box(page).fill('猫')
  await word(page, /^猫/).click()
  await expect(heading('猫')).toBeVisible()
  await page.getByRole('button', { name: 'Dictionary' }).click()
  await expect(page.getByText('Select a word')).toBeVisible()
  await expect(box(page)).toHaveValue('')
})
