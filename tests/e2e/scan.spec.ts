import type { Page } from '@playwright/test'
import { expect, openApp, test } from './app'

const picture = (name: string) => `tests/fixtures/pictures/${name}.jpg`

async function choosePhoto(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: 'Scan a photo' }).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Choose a photo or screenshot' }).click()
  await (await chooser).setFiles(picture(name))
}

// One after another: what goes wrong on the server would reach another test's scan
test.describe.configure({ mode: 'default' })

test.afterEach(({ request }) => request.delete('/stand-in/faults'))

test('a photo is read, improved with AI and kept', async ({ page, request }) => {
  await request.post('/stand-in/faults', { data: { path: '/api/scan/enrich/stream', pauseMs: 1000 } })
  await page.getByRole('tab', { name: 'Translate' }).click()
  await choosePhoto(page, 'notice')
  await expect(page.getByText(/^Reading…/)).toBeVisible()
  await expect(page.getByText(/^Improving with AI… \d+s/)).toBeVisible()
  await expect(page.getByLabel('Improved with AI. People’s Park: rules and…')).toBeVisible()

  await openApp(page, '/translate')
  const row = page.getByRole('button', { name: /People’s Park: rules and…/ })
  await expect(row).toContainText('园。请您爱护花草树木')
  await row.click()
  await expect(page.getByLabel('Improved with AI. People’s Park: rules and…')).toBeVisible()
})

test('offline a photo is read, and the AI has it once there is a connection', async ({ page }) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  // what reads the text is loaded when the sheet opens
  await page.getByRole('button', { name: 'Scan a photo' }).click()
  await page.waitForTimeout(6000)
  await page.keyboard.press('Escape')
  await page.context().setOffline(true)
  await choosePhoto(page, 'notice')
  await expect(page.getByText('各位游客：欢迎来到人民公 · AI waits for a connection')).toBeVisible()
  await page.context().setOffline(false)
  await expect(page.getByLabel('Improved with AI. People’s Park: rules and…')).toBeVisible()
})

test('without a reader the server reads the photo, once it can be reached', async ({ blank }) => {
  await blank.addInitScript(() => Object.assign(globalThis, { Worker: undefined }))
  await openApp(blank, '/translate')
  await blank.context().setOffline(true)
  await choosePhoto(blank, 'notice')
  await expect(blank.getByLabel('Waiting for a connection. Retry')).toBeVisible()
  await blank.context().setOffline(false)
  await expect(blank.getByLabel('Improved with AI. People’s Park: rules and…')).toBeVisible()
})

test('a page that is closed in the middle goes on when it is opened again', async ({ page, request }) => {
  await request.post('/stand-in/faults', { data: { path: '/api/scan/enrich/stream', pauseMs: 4000 } })
  await page.getByRole('tab', { name: 'Translate' }).click()
  await choosePhoto(page, 'notice')
  await expect(page.getByText(/^Improving with AI… \d+s/)).toBeVisible()
  await openApp(page, new URL(page.url()).pathname)
  await expect(page.getByLabel('Improved with AI. People’s Park: rules and…')).toBeVisible()
})

test('words on a photo open where they are, also when it is turned and zoomed', async ({ page }) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  await choosePhoto(page, 'notice')
  await expect(page.getByLabel(/^Improved with AI\./)).toBeVisible()
  const viewer = page.getByTestId('scan-viewer')
  await expect(viewer.locator('canvas')).toBeVisible()
  const { x, y, width, height } = (await viewer.boundingBox())!

  // The middle of 公, from the middle of a photo of 1,600 × 1,200 pixels
  const [right, below] = [-370, 23]
  const scale = width / 1600
  const [across, down] = [right * scale, below * scale]
  const open = async (x: number, y: number) => {
    await page.mouse.click(x, y)
    await expect(page.getByRole('dialog', { name: '公园' })).toBeVisible()
    await page.keyboard.press('Escape')
    await expect(page.getByRole('dialog')).toBeHidden()
  }
  const [middleX, middleY] = [x + width / 2, y + height / 2]
  await open(middleX + across, middleY + down)

  // English covers the photo until it is tapped
  await page.getByRole('radio', { name: 'English' }).click()
  await page.waitForTimeout(1000)
  await page.mouse.click(middleX + across, middleY + down)
  await page.waitForTimeout(1000)
  await expect(page.getByRole('dialog')).toBeHidden()
  await open(middleX + across, middleY + down)
  await page.getByRole('radio', { name: 'Words' }).click()

  await page.mouse.move(middleX + across, middleY + down)
  await page.mouse.wheel(0, -400)
  // What is under the mouse stays there, but for the photo's still being in the middle of its height
  await open(middleX + across, middleY + down * Math.exp(0.8))

  await page.getByRole('button', { name: 'Rotate photo' }).click()
  await expect(viewer.locator('canvas')).toBeVisible()
  // Counter-clockwise, and now as high as there is room
  const turned = Math.min(width / 1200, height / 1600)
  await open(middleX + below * turned, middleY - right * turned)
})

test('with the keyboard alone a sentence is opened and translated, and the scan deleted', async ({
  page,
}) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  await choosePhoto(page, 'notice')
  await expect(page.getByLabel(/^Improved with AI\./)).toBeVisible()
  const press = async (name: string | RegExp) => {
    await page.getByRole('button', { name }).focus()
    await page.keyboard.press('Enter')
  }
  await page.getByRole('button', { name: '园。请您爱护花草树木，保' }).focus()
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  // Lines two to four, with 保持 in one piece
  const sheet = page.getByRole('dialog')
  await expect(sheet).toContainText('请您爱护花草树木，保持环境卫生，不要在草地上野餐。')
  await expect(sheet).toContainText('bǎochí huánjìng')
  await press('Translate this line')
  await press('Open the photo this came from')
  // the sheet that was left open goes first
  await expect(sheet).toHaveCount(0)
  await press(/Details$/)
  await expect(sheet).toContainText('Checked, nothing to fix')
  await press('Delete scan')
  // the sheet goes while the question stands over it, and leaves the focus there
  const confirm = page.getByRole('button', { name: /^Delete$/ })
  await confirm.focus()
  await expect(page.getByText('Checked, nothing to fix')).toHaveCount(0)
  await expect(confirm).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('textbox', { name: 'Text to translate' })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Open the photo this came from' })).toBeHidden()
})

test('a dish of a menu is ordered in the size that was chosen', async ({ page }) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  await choosePhoto(page, 'menu')
  await page.getByRole('radio', { name: 'Dishes' }).click()
  await page.getByRole('button', { name: /^牛肉面/ }).click()
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Order' }).click()
  await expect(sheet).toContainText('我要一碗牛肉面 (大)。')
  await sheet.getByRole('radio', { name: '牛肉面 (小)' }).click()
  await expect(sheet).toContainText('我要一碗牛肉面 (小)。')
  await expect(sheet).not.toContainText('I want')
  await sheet.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('dialog', { name: '牛肉面', exact: true })).toBeVisible()
})

test('when the AI is too busy to check a photo again, what it found stays', async ({ page, request }) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  await choosePhoto(page, 'notice')
  const improved = page.getByLabel('Improved with AI. People’s Park: rules and…')
  await expect(improved).toBeVisible()
  const overloaded = { status: 503, error: 'ai_overloaded', times: 2 }
  await request.post('/stand-in/faults', { data: { path: '/api/scan/enrich', ...overloaded } })
  await improved.click()
  await page.getByRole('button', { name: 'Run AI again' }).click()
  await page.getByRole('button', { name: 'Run again' }).click()
  await expect(page.getByText('AI is busy right now')).toBeVisible()
  await expect(improved).toBeVisible()
})
