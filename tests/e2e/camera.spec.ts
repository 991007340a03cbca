import { copyFileSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { expect, openApp, test } from './app'

// The camera sees a notice of six lines, of which the sheet shows the middle of their width
const folder = mkdtempSync(join(tmpdir(), 'camera-'))
const cameraFile = join(folder, 'notice.mjpeg')
copyFileSync('tests/fixtures/pictures/notice.jpg', cameraFile)
test.use({ cameraFile })
// not after a test: the next one may run in the same process
process.on('exit', () => rmSync(folder, { recursive: true, force: true }))

const panel = (page: Page) => page.getByTestId('camera-panel')
const button = (page: Page, name: string) => panel(page).getByRole('button', { name, exact: true })
const box = (page: Page) => page.getByRole('button', { name: /^Search box/ })

async function openCamera(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Typing. Switch to drawing' }).click()
  await page.getByRole('button', { name: 'Drawing. Switch to camera' }).click()
}

async function freeze(page: Page): Promise<void> {
  await expect(page.getByTestId('camera-preview')).toBeVisible()
  await button(page, 'Freeze').click()
  await expect(panel(page).getByRole('status')).toHaveText(/^Tap /, { timeout: 120_000 })
  await expect(button(page, 'Translate')).toBeEnabled({ timeout: 120_000 })
}

/** A place on the picture, as shares of its width and height. */
async function placeOf(page: Page, x: number, y: number): Promise<[x: number, y: number]> {
  const area = (await page.getByTestId('scan-viewer').boundingBox())!
  return [area.x + x * area.width, area.y + y * area.height]
}

test('a word of the frozen picture is tapped, a line held, and a selection dragged', async ({ page }) => {
  await openCamera(page)
  await freeze(page)
  await page.mouse.click(...(await placeOf(page, 0.22, 0.145)))
  await expect(box(page)).toContainText('游客')
  await expect(page.getByText('tourist').first()).toBeVisible()

  // the dot at the end of the word, over the colon and the first word after it
  const [x, y] = await placeOf(page, 0.27, 0.19)
  await page.mouse.move(x, y + 14)
  await page.mouse.down()
  await page.mouse.move(x + 40, y + 14, { steps: 5 })
  await page.mouse.move(...(await placeOf(page, 0.42, 0.22)), { steps: 5 })
  await page.mouse.up()
  await expect(box(page)).toContainText(/^游客：欢/)

  await page.mouse.move(...(await placeOf(page, 0.5, 0.27)))
  await page.mouse.down()
  await expect(box(page)).toContainText('请您爱护花草树木')
  await page.mouse.up()

  // Opened again it shows the same, and after a reload it stands on the shelf
  await button(page, 'Close').click()
  await expect(panel(page)).toHaveCount(0)
  await box(page).click()
  await expect(panel(page).getByRole('status')).toHaveText('Drag a dot along the text')
  await openApp(page)
  await box(page).click()
  await button(page, 'Recent pictures').click()
  await button(page, 'Recent picture').click()
  await expect(panel(page).getByRole('status')).toHaveText(/^Tap /)
})

test('a picture becomes a scan without being read again, and back leads to the camera', async ({ page }) => {
  await openCamera(page)
  await freeze(page)
  await button(page, 'Translate').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Translate' }).click()
  await expect(page).toHaveURL(/\/scan\//)
  await expect(page.getByTestId('scan-viewer').filter({ visible: true })).toBeVisible()
  const { pathname } = new URL(page.url())
  await page.getByRole('button', { name: 'Back', exact: true }).filter({ visible: true }).click()
  await expect(button(page, 'Back to the camera')).toBeVisible()
  await button(page, 'Translate').click()
  await expect(page).toHaveURL((url) => url.pathname === pathname)
})

test('a press opens a camera that another app had, and a second one right after it undoes nothing', async ({
  page,
}) => {
  await page.evaluate(() => {
    const { mediaDevices } = navigator
    const open = mediaDevices.getUserMedia.bind(mediaDevices)
    mediaDevices.getUserMedia = async () => {
      throw new DOMException('in use', 'NotReadableError')
    }
    Object.assign(globalThis, { giveBack: () => (mediaDevices.getUserMedia = open) })
  })
  await openCamera(page)
  await button(page, 'Freeze').click()
  await expect(panel(page).getByRole('status')).toHaveText("Couldn't take the picture. Try again")
  await page.evaluate('giveBack()')
  await page.waitForTimeout(500)
  await button(page, 'Freeze').dblclick()
  await expect(panel(page).getByRole('status')).toHaveText(/^Tap /, { timeout: 120_000 })
  await button(page, 'Back to the camera').dblclick()
  await expect(button(page, 'Freeze')).toBeEnabled()
  await expect(panel(page).getByRole('status')).toHaveText('Aim at the text and freeze')
})

test('with the keyboard alone a line is frozen and looked up', async ({ page }) => {
  for (const name of ['Typing. Switch to drawing', 'Drawing. Switch to camera'])
    await page.getByRole('button', { name }).press('Enter')
  await page.waitForFunction(() => !!document.querySelector('video')?.videoWidth)
  await button(page, 'Freeze').press('Enter')
  await expect(panel(page).getByRole('status')).toHaveText(/^Tap /, { timeout: 120_000 })
  await expect(button(page, 'Back to the camera')).toBeFocused()

  const line = panel(page).getByRole('button', { name: /请您爱护花草树木/ })
  await expect(async () => {
    await page.keyboard.press('Shift+Tab')
    await expect(line).toBeFocused({ timeout: 100 })
  }).toPass({ timeout: 20_000 })
  await page.keyboard.press('Enter')
  await expect(box(page)).toContainText('请您爱护花草树木')
  await page.keyboard.press('Escape')
  await expect(panel(page)).toHaveCount(0)
  await expect(page.getByRole('button', { name: 'Camera. Switch to typing' })).toBeFocused()
})

test('the camera runs as soon as it may, and only while its view can be seen', async ({
  blank: page,
  context,
  baseURL,
}) => {
  await page.addInitScript(() => {
    const tracks: MediaStreamTrack[] = []
    const { mediaDevices } = navigator
    const open = mediaDevices.getUserMedia.bind(mediaDevices)
    mediaDevices.getUserMedia = async (constraints) => {
      const stream = await open(constraints)
      tracks.push(...stream.getTracks())
      return stream
    }
    Object.assign(globalThis, { tracks })
  })
  const expectRunning = (count: number) =>
    expect
      .poll(() => page.evaluate("tracks.filter(({ readyState }) => readyState === 'live').length"))
      .toBe(count)
  const browser = await context.newCDPSession(page)
  const allow = (setting: 'denied' | 'granted') =>
    browser.send('Browser.setPermission', { permission: { name: 'camera' }, setting, origin: baseURL })
  const hide = (hidden: boolean) =>
    page.evaluate((hidden) => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)

  await allow('denied')
  await openApp(page)
  await openCamera(page)
  await expect(panel(page)).toContainText('Photos still works')
  await allow('granted')
  await expectRunning(1)

  await hide(true)
  await expectRunning(0)
  await hide(false)
  await expectRunning(1)
  await page.getByRole('button', { name: /^你好/ }).click()
  await expectRunning(0)
  await page.goBack()
  await expectRunning(1)
  await freeze(page)
  await expectRunning(0)
})
