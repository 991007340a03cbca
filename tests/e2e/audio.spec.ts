import type { Page } from '@playwright/test'
import { canRecord } from '../server/recorder'
import { expect, test, waitForApp } from './app'
import { changeVoices, installVoices, spokenBy } from './device-voice'

const play = (page: Page) => page.getByRole('button', { name: 'Play audio' }).first()
const stop = (page: Page) => page.getByRole('button', { name: 'Stop audio' })
const choice = (page: Page, name: string | RegExp) => page.getByRole('radio', { name, exact: true })

/** Starts the app anew on the page of a word. */
async function startAt(page: Page, word: string): Promise<void> {
  await page.goto(`/word?id=${encodeURIComponent(word)}`)
  await waitForApp(page)
  await expect(play(page)).toBeVisible()
}

async function openPreferences(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Settings' }).click()
  await page.getByRole('button', { name: 'Preferences' }).click()
}

/** Keeps what plays within the tests' reach, and lets no sound end by itself. */
const recordPlayers = (page: Page) =>
  page.addInitScript(() => {
    const Original = window.Audio
    window.Audio = function () {
      const lastPlayer = Object.assign(new Original(), { loop: true })
      return Object.assign(window, { lastPlayer }).lastPlayer
    } as unknown as typeof Audio
  })
const lastPlayer = (page: Page) =>
  page.evaluate(() => {
    const { paused, playbackRate, preservesPitch } = (window as unknown as { lastPlayer: HTMLAudioElement })
      .lastPlayer
    return { paused, playbackRate, preservesPitch }
  })

test('a recording is downloaded once, heard at the chosen speed, and stops with its page', async ({
  blank: page,
}) => {
  test.skip(!canRecord(), 'needs espeak-ng, sox and libsox-fmt-mp3')
  await recordPlayers(page)
  const downloads: string[] = []
  page.on('request', (request) => request.url().endsWith('.mp3') && downloads.push(request.url()))
  const slow = { paused: false, playbackRate: 0.6, preservesPitch: true }

  await startAt(page, '谢谢')
  await play(page).click()
  await expect(stop(page)).toBeVisible()
  await openPreferences(page)
  expect((await lastPlayer(page)).paused).toBe(true)
  await choice(page, /^Slower/).click()
  await expect.poll(() => lastPlayer(page)).toEqual(slow)

  await startAt(page, '谢谢')
  await play(page).click()
  await expect(stop(page)).toBeVisible()
  expect(await lastPlayer(page)).toEqual(slow)
  expect(downloads.filter((url) => url.includes('/words/'))).toHaveLength(1)
})

test('offline, what isn’t cached says so at once', async ({ blank: page, context }) => {
  test.skip(!canRecord(), 'needs espeak-ng, sox and libsox-fmt-mp3')
  const message = page.getByText('Audio needs a connection')
  const marked = page.getByRole('button', { name: 'Audio needs a connection' })
  await recordPlayers(page)
  await startAt(page, '再见')
  await play(page).click()
  await stop(page).click()
  await context.setOffline(true)
  // The app learns it from the first failure
  await page.getByRole('button', { name: 'Play audio' }).last().click()
  await expect(message).toBeVisible()
  await expect(message).toBeHidden()
  await marked.first().click()
  await expect(message).toBeVisible()
  await play(page).click()
  await expect(stop(page)).toBeVisible()
})

test('the device reads what has no recording, as long as it has a Chinese voice', async ({ blank: page }) => {
  await installVoices(page, ['en-US', 'zh-HK', 'zh-CN', 'zh-TW'])
  await startAt(page, '长城')
  await play(page).click()
  await expect.poll(() => spokenBy(page)).toMatchObject([{ text: '长城', voice: 'voice-zh-CN' }])

  await openPreferences(page)
  await choice(page, "Phone's built-in voice").click()
  await page.getByRole('button', { name: /^Phone voice/ }).click()
  await page.getByRole('button', { name: 'Preview Voice 1' }).last().click()
  await expect(page.getByRole('button', { name: 'Stop Voice 1' })).toBeVisible()
  await expect.poll(() => spokenBy(page)).toMatchObject([{}, { voice: 'voice-zh-TW' }])
  await page.getByRole('button', { name: 'Close' }).click()

  await changeVoices(page, ['en-US', 'zh-HK'])
  await expect(page.getByText(/^No Chinese voice is installed/)).toBeVisible()
  await expect(choice(page, 'Natural voice')).toBeChecked()
  await expect(choice(page, "Phone's built-in voice")).toBeDisabled()
  await changeVoices(page, ['zh-CN'])
  await expect(choice(page, "Phone's built-in voice")).toBeChecked()
})
