import type { Page } from '@playwright/test'
import { expect, lookAtWord, openApp, test } from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

test('a new user is offered four words, then finds those that were looked up', async ({ page }) => {
  const hint = page.getByText('Words you look up appear here. Try one of these.')
  await expect(hint).toBeVisible()
  for (const word of ['你好', '谢谢', '茶', '猫'])
    await expect(button(page, new RegExp(`^${word}`))).toBeVisible()

  await button(page, /^茶/).click()
  await lookAtWord(page)
  await page.goBack()
  await expect(hint).toBeHidden()
  await expect(button(page, /^猫/)).toBeHidden()

  await button(page, 'Clear').click()
  await expect(page.getByText('This will remove all 1 recent entries.')).toBeVisible()
  await button(page, 'Cancel').click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(button(page, /^茶/)).toBeVisible()
  await button(page, 'Clear').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Clear' }).click()
  await expect(page.getByText('Recent', { exact: true })).toBeHidden()
})

test('the home is there with the first frame of the search screen', async ({ blank: page }) => {
  await page.addInitScript(() => {
    const seen = ((window as any).firstSeen = {} as Record<string, number>)
    let frame = 0
    const count = () => requestAnimationFrame(() => (frame++, count()))
    count()
    const parts = { box: '[aria-label="Search box"]', lastCard: '[aria-label^="Frequency 10k–20k"]' }
    new MutationObserver(() => {
      for (const [name, selector] of Object.entries(parts))
        if (document.querySelector(selector)) seen[name] ??= frame
    }).observe(document, { childList: true, subtree: true })
  })
  await openApp(page)
  await button(page, /^Frequency 10k–20k/).waitFor()
  const { box, lastCard } = await page.evaluate(() => (window as any).firstSeen)
  expect(lastCard).toBe(box)
})

test('the cards count the words of the syllabus and open levels of that size', async ({ page }) => {
  const words = {
    '1': '300',
    '2': '200',
    '3': '500',
    '4': '1,000',
    '5': '1,600',
    '6': '1,800',
    '7-9': '5,600',
  }
  for (const [level, count] of Object.entries(words)) {
    await button(page, `HSK ${level}, ${count} words`).click()
    await expect(page.getByText(`${count} words`, { exact: true })).toBeVisible()
    await page.goBack()
  }
})

test('a word in an about sheet opens', async ({ page }) => {
  await button(page, 'About categories').click()
  await page.getByRole('link', { name: '画蛇添足' }).click()
  await expect(page.getByRole('heading', { name: '画蛇添足' })).toBeVisible()
})
