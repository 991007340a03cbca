import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { expect, lookAtWord, openApp, RESTORE_IS_STABLE, test, waitForApp } from './app'
import { longPress } from './hand'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })

type Line = [x: number, y: number][]

function strokesOf(char: string): Line[] {
  const file = require.resolve(`hanzi-writer-data/${char}.json`)
  return JSON.parse(readFileSync(file, 'utf8')).medians
}

/** Draws with the mouse in the square to write in, a little beside where the stroke belongs. */
async function draw(page: Page, line: Line) {
  const { x, y, width } = (await page.getByTestId('stroke-quiz').boundingBox())!
  const scale = (width * 13) / 15 / 1024
  const points = line.map(([px, py]) => [
    x + width / 15 + (px + 20) * scale,
    y + width / 15 + (920 - py) * scale,
  ])
  await page.mouse.move(points[0]![0]!, points[0]![1]!)
  await page.mouse.down()
  for (const [px, py] of points.slice(1)) await page.mouse.move(px!, py!, { steps: 4 })
  await page.mouse.up()
}

test('a character is written stroke by stroke, and the grid stays for the next', async ({ blank: page }) => {
  await openApp(page, '/word?id=大')
  const [first, ...others] = strokesOf('大')
  await button(page, 'Write 大').click()
  await expect(page.getByText('Draw the strokes')).toBeInViewport()
  await draw(page, [...first!].reverse())
  await draw(page, others[0]!)
  await expect(page.getByTestId('stroke-quiz')).toHaveAttribute('aria-label', '0 of 3 strokes')
  for (const stroke of [first!, ...others]) await draw(page, stroke)
  await expect(page.getByText('Draw the strokes')).toBeHidden()

  await button(page, 'Write 大').click()
  await draw(page, first!)
  await page.getByText('Tap here to exit quiz').click()
  await expect(button(page, 'Write 大')).toBeVisible()

  const grid = button(page, 'Grid')
  await grid.click()
  await openApp(page, '/word?id=小')
  await expect(grid).toHaveAttribute('aria-pressed', 'true')
})

test('a form of a radical leads to the characters that have it', async ({ blank: page }) => {
  await openApp(page, '/word?id=氵')
  await expect(page.getByText(/^Showing 6 of \d+ · left form 氵 of 水$/)).toBeVisible()
  await page.getByRole('button', { name: /^View all \d+/ }).click()
  await expect(page).toHaveURL(/\/radical\?char=.+&form=.+/)
})

test('a word is noted once its page has been seen, and stays beside the list', async ({ page }) => {
  const result = (name: string) => page.getByRole('button', { name: new RegExp(`^${name} `) }).first()
  const box = page.getByRole('searchbox')
  await box.fill('高兴')
  await result('高兴').click()
  await lookAtWord(page)
  await page.goBack()
  await box.fill('图书馆')
  await page.evaluate(() => {
    // a browser that stays busy until the page is left
    window.requestIdleCallback = (callback) => window.setTimeout(callback, 3000)
    window.cancelIdleCallback = clearTimeout
  })
  await result('图书馆').click()
  await page.goBack()
  await box.fill('')
  await expect(page.getByRole('button', { name: /^(高兴|图书馆)/ }).first()).toContainText('高兴')

  await page.setViewportSize({ width: 1100, height: 800 })
  for (const word of ['猫', '虾', '鸟']) {
    await box.fill(word)
    await result(word).click()
    await expect(heading(page, word).first()).toBeVisible()
  }
  await button(page, 'Back').click()
  await expect(heading(page, '虾').first()).toBeVisible()
  await button(page, 'Food side').click()
  await page.waitForTimeout(RESTORE_IS_STABLE)
  await page.reload()
  await waitForApp(page)
  await expect(heading(page, '虾').first()).toBeVisible()
  await expect(button(page, 'Food side')).toHaveAttribute('aria-pressed', 'true')
  await longPress(button(page, 'Back'), page.getByText('Select a word'))
})

test('a place tells who comes from there, if anybody is known', async ({ blank: page }) => {
  await openApp(page, '/word?id=故宫')
  await expect(heading(page, 'Related Words')).toBeAttached()
  await openApp(page, '/word?id=上海')
  const title = page.getByRole('heading', { name: 'People from here' }).locator('..')
  await title.getByRole('button', { name: /^All \d$/ }).click()
  await page.getByRole('dialog', { name: 'People from here' }).getByText('Yao Ming · athlete').click()
  await expect(heading(page, 'About Yao Ming')).toBeVisible()
})

test('a long row of dishes is drawn as far as somebody scrolls', async ({ blank: page }) => {
  await openApp(page, '/word?id=面粉')
  const section = page.getByRole('heading', { name: /^Used in \d+ dishes$/ }).locator('../..')
  const dishes = section.getByRole('button', { name: /, / })
  await expect(dishes).toHaveCount(12)
  await dishes.last().scrollIntoViewIfNeeded()
  await expect(dishes).toHaveCount(24)
})
