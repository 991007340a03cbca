import type { Page } from '@playwright/test'
import { canRecord } from '../server/recorder'
import { expect, test, waitForApp } from './app'
import { installVoices, spokenBy } from './device-voice'

const play = (page: Page) => page.getByRole('button', { name: 'Play audio' }).first()
const stop = (page: Page) => page.getByRole('button', { name: 'Stop audio' })
const mode = (page: Page, name: string) => page.getByRole('radio', { name, exact: true })

/** Starts anew with these voices and this word's page. */
async function openWord(page: Page, word: string, voices: string[] = []): Promise<void> {
  await installVoices(page, voices)
  await page.goto(`/word?id=${encodeURIComponent(word)}`)
  await waitForApp(page)
  await expect(play(page)).toBeVisible()
}

async function openPreferences(page: Page): Promise<void> {
  await page.goto('/preferences')
  await waitForApp(page)
}

/** The recordings that are asked for from now on. */
function countDownloads(page: Page): string[] {
  const urls: string[] = []
  page.on('request', (request) => request.url().endsWith('.mp3') && urls.push(request.url()))
  return urls
}

test('a recording is downloaded once and heard at the chosen speed', async ({ page }) => {
  test.skip(!canRecord(), 'needs espeak-ng, sox and libsox-fmt-mp3')
  await page.addInitScript(() => {
    const Original = window.Audio
    const players: HTMLAudioElement[] = []
    const Recorded = function (src?: string) {
      const player = new Original(src)
      players.push(player)
      return player
    }
    Object.assign(window, { players, Audio: Recorded })
  })
  const lastPlayer = () =>
    page.evaluate(() => {
      const { paused, playbackRate, preservesPitch } = (
        window as unknown as { players: HTMLAudioElement[] }
      ).players.at(-1)!
      return { paused, playbackRate, preservesPitch }
    })

  await openPreferences(page)
  await page.getByRole('radio', { name: /^Slower/ }).click()
  await expect.poll(lastPlayer).toEqual({ paused: false, playbackRate: 0.6, preservesPitch: true })

  const downloads = countDownloads(page)
  await openWord(page, '谢谢')
  await play(page).click()
  await expect(stop(page)).toBeVisible()
  await expect(stop(page)).toBeHidden()
  await play(page).click()
  await expect(stop(page)).toBeVisible()
  expect(downloads).toHaveLength(1)

  await openWord(page, '谢谢')
  await play(page).click()
  await expect(stop(page)).toBeVisible()
  expect((await lastPlayer()).playbackRate).toBe(0.6)
  await page.goBack()
  await expect.poll(async () => (await lastPlayer()).paused).toBe(true)
  expect(downloads).toHaveLength(1)
})

test('offline, what isn’t cached says so at once', async ({ page, context }) => {
  test.skip(!canRecord(), 'needs espeak-ng, sox and libsox-fmt-mp3')
  await openWord(page, '再见')
  await play(page).click()
  await expect(stop(page)).toBeVisible()
  await context.setOffline(true)
  try {
    const example = page.getByRole('button', { name: 'Play audio' }).last()
    await example.click()
    await expect(page.getByText('Audio needs a connection')).toBeVisible({ timeout: 20_000 })
    const marked = page.getByRole('button', { name: 'Audio needs a connection' })
    await expect(marked.first()).toBeVisible()
    await expect(play(page)).toBeVisible()
    await expect(page.getByText('Audio needs a connection')).toBeHidden()
    await marked.first().click()
    await expect(page.getByText('Audio needs a connection')).toBeVisible({ timeout: 300 })
    await play(page).click()
    await expect(stop(page)).toBeVisible()
  } finally {
    await context.setOffline(false)
  }
})

test('the device reads what has no recording, in the voice that was chosen', async ({ page }) => {
  await openWord(page, '长城', ['en-US', 'zh-HK', 'zh-CN', 'zh-TW'])
  await play(page).click()
  expect(await spokenBy(page)).toMatchObject([{ text: '长城', voice: 'voice-zh-CN' }])

  await openPreferences(page)
  await mode(page, "Phone's built-in voice").click()
  await page.getByRole('button', { name: /^Phone voice/ }).click()
  await page.getByRole('button', { name: 'Preview Voice 1' }).last().click()
  await expect(page.getByRole('button', { name: 'Stop Voice 1' })).toBeVisible()
  expect(await spokenBy(page)).toMatchObject([{ voice: 'voice-zh-TW' }])
  await page.getByRole('radio', { name: 'Voice 1' }).last().click()
  await openWord(page, '长城', ['zh-CN', 'zh-TW'])
  await play(page).click()
  expect(await spokenBy(page)).toMatchObject([{ text: '长城', voice: 'voice-zh-TW' }])
})

test('without a Chinese voice only recordings can be chosen, until there is one', async ({ page }) => {
  await installVoices(page, ['zh-CN'])
  await openPreferences(page)
  await mode(page, "Phone's built-in voice").click()

  await installVoices(page, ['en-US', 'zh-HK'])
  await openPreferences(page)
  await expect(page.getByText(/^No Chinese voice is installed/)).toBeVisible()
  await expect(mode(page, 'Natural voice')).toBeChecked()
  await expect(mode(page, "Phone's built-in voice")).toBeDisabled()

  await installVoices(page, ['zh-CN'])
  await openPreferences(page)
  await expect(mode(page, "Phone's built-in voice")).toBeChecked()
  await mode(page, 'Natural voice, phone voice as backup').click()
})
