import { test as base, type BrowserContext, type Page, type PlaywrightWorkerArgs } from '@playwright/test'
import { randomUUID } from 'node:crypto'
import { rm } from 'node:fs/promises'
import { openApp } from './open-app'
import { copySeededProfile } from './seeded-profile'

type Pages = {
  /** A JPEG file named .mjpeg, which is all that the device's camera sees. Without one there is no camera. */
  cameraFile: string | undefined
  /** A page before the app is opened in it. */
  blank: Page
  /** The app in a second browser, as on another device. */
  elsewhere: Page
}

/** Each test begins in a browser of its own, in which the app is set up and nothing else was done. */
export const test = base.extend<Pages>({
  cameraFile: [undefined, { option: true }],
  context: ({ playwright, cameraFile }, use) => withNewBrowser(playwright, use, cameraFile),
  blank: ({ context }, use) => use(context.pages()[0]!),
  page: async ({ blank }, use) => {
    await openApp(blank)
    await use(blank)
  },
  elsewhere: ({ playwright }, use) =>
    withNewBrowser(playwright, async (browser) => {
      const page = browser.pages()[0]!
      await openApp(page)
      await use(page)
    }),
})

async function withNewBrowser(
  { chromium }: PlaywrightWorkerArgs['playwright'],
  use: (browser: BrowserContext) => Promise<void>,
  cameraFile?: string,
): Promise<void> {
  const { launchOptions, baseURL, viewport } = test.info().project.use
  const camera = cameraFile
    ? [
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
        `--use-file-for-fake-video-capture=${cameraFile}`,
      ]
    : []
  const folder = await copySeededProfile(baseURL!)
  const browser = await chromium.launchPersistentContext(folder, {
    ...launchOptions,
    args: [...(launchOptions?.args ?? []), ...camera],
    baseURL,
    viewport,
    // the copied profile is always the same device, which may use little a day
    extraHTTPHeaders: { 'X-Device-Id': randomUUID() },
  })
  await use(browser)
  await browser.close()
  await rm(folder, { recursive: true, force: true })
}

export { expect } from '@playwright/test'

export { openApp, waitForApp } from './open-app'

/** The browser's own back button, where it closes something: `page.goBack()` would wait for another page. */
export async function pressBack(page: Page): Promise<void> {
  const browser = await page.context().newCDPSession(page)
  const { entries, currentIndex } = await browser.send('Page.getNavigationHistory')
  await browser.send('Page.navigateToHistoryEntry', { entryId: entries[currentIndex - 1]!.id })
  await browser.detach()
}

/** A reload right after a start restores nothing, in case what was restored brought the app down. */
export const RESTORE_IS_STABLE = 5_500

/** Stays on a word's page until it counts as looked up: once it is complete and at rest. */
export async function lookAtWord(page: Page): Promise<void> {
  await page.getByRole('heading', { name: 'Related Words' }).waitFor({ state: 'attached' })
  await page.evaluate(async () => {
    for (let pause = 0; pause < 3; pause++) await new Promise((resolve) => requestIdleCallback(resolve))
  })
}
