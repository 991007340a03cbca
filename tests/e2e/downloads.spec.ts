import type { Locator, Page } from '@playwright/test'
import { expect, openApp, test } from './app'

const PAGE = { contentType: 'text/html', body: '<!doctype html><p>Please log in' }
const photo = (page: Page) => page.getByRole('button', { name: /^photo 1 of \d$/ }).locator('img')
const isDrawn = (image: Locator) =>
  expect.poll(() => image.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBeGreaterThan(0)

test('where a sign-in page answers for everything, photos are missing only until it is gone', async ({
  blank: page,
}) => {
  await page.route('**/cdn/**', (route) => route.fulfill(PAGE))
  await openApp(page, '/word?id=猴子')
  const retry = page.getByRole('button', { name: /Tap to try again/ }).first()
  await expect(retry).toBeVisible()
  await page.unroute('**/cdn/**')
  await retry.click()
  await isDrawn(photo(page))
})

/** As versions left it that took whatever came for a photo. */
const breakPhotos = (page: Page) =>
  page.evaluate(async () => {
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)))
    const files = await done(indexedDB.open('files'))
    const contents = files.transaction('contents', 'readwrite').objectStore('contents')
    const photos = (await done(contents.getAllKeys())).filter((key) => String(key).endsWith('.webp'))
    for (const photo of photos) await done(contents.put(new Blob(['<!doctype html>']), photo))
    return photos.length
  })

test('a photo that arrived broken long ago, or was cleared away, is fetched again where it is shown', async ({
  page,
}) => {
  await openApp(page, '/word?id=猴子')
  await isDrawn(photo(page))
  expect(await breakPhotos(page)).toBeGreaterThan(0)
  await openApp(page, '/word?id=猴子')
  await isDrawn(photo(page))

  await page.getByRole('tab', { name: 'Settings' }).click()
  await page.getByRole('button', { name: 'Storage & Data' }).click()
  await page.getByRole('button', { name: 'Clear cache' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Clear' }).click()
  await expect(page.getByText('0 files · 0 B')).toBeVisible()
  await page.getByRole('tab', { name: 'Dictionary' }).click()
  await isDrawn(photo(page))
})
