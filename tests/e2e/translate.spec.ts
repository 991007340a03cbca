import type { Page } from '@playwright/test'
import { expect, openApp, test } from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

async function translate(page: Page, text: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Text to translate' }).last().fill(text)
  await page.getByRole('button', { name: 'Translate', exact: true }).last().click()
}

test.afterEach(({ request }) => request.delete('/stand-in/faults'))

test('a text is translated, corrected, looked up and found again', async ({ page, request }) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  await request.post('/stand-in/faults', { data: { path: '/api/translate/stream', body: 'stalled' } })
  await translate(page, '我昨天买了三个书。')
  // half of the answer is there
  await expect(page.getByText('Wǒ zuótiān mǎi le sān běn shū.')).toBeVisible()
  await expect(button(page, 'Cancel')).toBeVisible()
  await button(page, 'Did you mean: 我昨天买了三本书。').click()
  await expect(page.getByRole('textbox')).toHaveValue('我昨天买了三本书。')
  await button(page, '昨天 zuótiān').click()
  await expect(page.getByRole('dialog').getByText('yesterday')).toBeVisible()
  await page.keyboard.press('Escape')

  // what was left unfinished goes on after a restart
  await openApp(page, '/translate')
  await page.getByRole('textbox').fill('zuotian san')
  await expect(page.getByText('Matching · 2')).toBeVisible()
  await button(page, /^我昨天买了三本书。/).click()
  await expect(page.getByText('Wǒ zuótiān mǎi le sān běn shū.')).toBeVisible()
})

test('without a connection a text waits, and goes out when there is one', async ({ page }) => {
  await page.getByRole('tab', { name: 'Translate' }).click()
  await page.context().setOffline(true)
  await translate(page, '你吃饭了吗？')
  await expect(page.getByText('Waiting for connection', { exact: true })).toBeVisible()
  // a connection that is back before the app has looked for it would be no reason to wait
  await expect(button(page, /^Offline/)).toBeVisible()
  await page.context().setOffline(false)
  await expect(page.getByText('Nǐ chīfàn le ma?')).toBeVisible()
})
