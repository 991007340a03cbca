import type { Page } from '@playwright/test'
import { mercY, worldSize } from '@/lib/map/camera'
import { expect, pressBack, test } from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })
const card = (page: Page, word: string) => page.getByText(word, { exact: true }).filter({ visible: true })

/** Between the top of a card and its heading. */
const CARD_PADDING = 20

async function mapDrawn(page: Page) {
  await button(page, 'Map key').waitFor()
  await page.locator('canvas[aria-label="World map"]').waitFor()
  const loading = page.getByLabel('Map loading').filter({ visible: true })
  await expect(loading).toHaveCount(0)
}

/** Where a place lies on the page while the map looks at 北京. */
function besideBeijing(page: Page, [longitude, latitude]: [number, number], zoom = 5.2) {
  const { width, height } = page.viewportSize()!
  const world = worldSize(zoom)
  return [
    width / 2 + ((longitude - 116.39) / 360) * world,
    height / 2 + (mercY(latitude) - mercY(39.93)) * world,
  ] as const
}

test('the home opens the world, a name typed in any way leads there, and its card to its page', async ({
  page,
}) => {
  await button(page, 'Open the world map').click()
  await mapDrawn(page)
  await expect(page.getByText('Flashcards', { exact: true }).filter({ visible: true })).toHaveCount(0)

  await button(page, 'Search the map').click()
  await page.keyboard.type('bei jing')
  await expect(button(page, /^北京 Běijīng Beijing · City · China/)).toBeVisible()
  await page.keyboard.press('Enter')
  await expect(button(page, 'View Details')).toBeVisible()
  await expect(card(page, 'Běijīng').first()).toBeVisible()

  await button(page, 'View Details').click()
  await expect(page).toHaveURL(/\/word\?id=/)
  await page.goBack()
  await expect(button(page, 'Search the map')).toBeVisible()
  await expect(button(page, 'View Details')).toBeHidden()
})

test('the map grows out of its picture on the home once that was drawn large, and back leads home', async ({
  page,
}) => {
  const small = button(page, 'Open the world map')
  await expect(async () => {
    await small.click()
    await mapDrawn(page)
    const address = page.url()
    await page.getByRole('button', { name: 'Back', exact: true }).click()
    await expect(small).toBeVisible()
    expect(address).toContain('cut=1')
  }).toPass({ intervals: [5000] })
})

test('a tap takes the name beside it, then the sea, then at once the next name', async ({ page }) => {
  // high enough for the cards, which would move the map
  await page.setViewportSize({ width: 390, height: 1200 })
  await page.goto('/map?place=北京')
  await mapDrawn(page)
  const [x, y] = besideBeijing(page, [117.2, 39.13])
  await page.mouse.click(x - 8, y)
  await expect(card(page, 'Tiānjīn').first()).toBeVisible()
  await button(page, 'Close').click()
  await expect(button(page, 'View Details')).toBeHidden()

  await page.mouse.click(x - 8, y)
  await expect(button(page, 'View Details')).toBeVisible()
  await page.mouse.click(...besideBeijing(page, [119.6, 38.9]))
  // the card is just about to have gone
  await page.waitForTimeout(190)
  await page.mouse.click(...besideBeijing(page, [117, 36.65]))
  await expect(card(page, 'Jǐnán').first()).toBeVisible()
  await page.waitForTimeout(500)
  await expect(card(page, 'Jǐnán').first()).toBeVisible()
})

test('the page of a place begins with its map, which leads to the large one and back', async ({ page }) => {
  await page.goto('/word?id=北京')
  const small = page.getByRole('button', { name: 'Map of Beijing', exact: true })
  await small.locator('img').waitFor()
  await small.click()
  await expect(page).toHaveURL(/\/map\?place=/)
  await mapDrawn(page)
  await page.getByRole('button', { name: 'Back', exact: true }).filter({ visible: true }).click()
  await expect(small).toBeVisible()
})

test('the map of a place named on a page lies over that page', async ({ page }) => {
  await page.goto('/word?id=北京')
  // what keeps a word on one line stands between its characters
  const named = page.getByRole('link', { name: /^长.?城$/ }).first()
  await named.click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Map of/ })
    .click()
  await mapDrawn(page)
  await pressBack(page)
  await expect(named).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('two taps only zoom, one opens a card, and each next place is lifted above its own', async ({
  page,
}) => {
  // of a name that the address repeats the first value counts
  await page.goto('/map?from=116.39,39.93,5&from=0,0,1')
  await mapDrawn(page)
  const langfang = besideBeijing(page, [116.68, 39.52], 5)
  const xingtai = besideBeijing(page, [114.5, 37.07], 5)
  await page.mouse.dblclick(...langfang)
  await page.waitForTimeout(1500)
  await expect(button(page, 'View Details')).toBeHidden()

  await page.goto('/map?from=116.39,39.93,5')
  await mapDrawn(page)
  await page.mouse.click(...langfang)
  await expect(card(page, 'Lángfáng').first()).toBeVisible()
  await page.mouse.click(...xingtai)
  await expect(card(page, 'Xíngtái').first()).toBeVisible()
  await page.waitForTimeout(1500)
  const top = (await page.getByRole('heading', { name: '邢台' }).boundingBox())!.y - CARD_PADDING
  await page.mouse.click(xingtai[0], top - 56)
  await page.waitForTimeout(1500)
  await expect(card(page, 'Xíngtái').first()).toBeVisible()
})

test('each place in the list has its own small map', async ({ page }) => {
  await page.goto('/places')
  const pictures = page.getByRole('button', { name: /, (直辖市|城市)$|^(北京|上海|广州), / }).locator('img')
  await expect.poll(() => pictures.count()).toBeGreaterThan(2)
  const addresses = await pictures.evaluateAll((images) =>
    images.map((image) => (image as HTMLImageElement).src),
  )
  expect(new Set(addresses).size).toBe(addresses.length)
})
