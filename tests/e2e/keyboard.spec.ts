import type { Locator, Page } from '@playwright/test'
import { LOCK_MS } from './cards'
import { expect, openApp, test } from './app'

/** Goes on by Tab until it's there, which must not take long. */
async function tabTo(target: Locator, atMost: number): Promise<void> {
  const passed: string[] = []
  while (passed.length <= atMost) {
    if (await target.evaluateAll((found) => found.includes(document.activeElement as HTMLElement))) return
    await target.page().keyboard.press('Tab')
    passed.push(
      await target
        .page()
        .evaluate(
          () => document.activeElement!.ariaLabel ?? document.activeElement!.textContent!.slice(0, 30),
        ),
    )
  }
  throw new Error(`Not reached: ${target}, but ${passed.join(' | ')}`)
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

/** As long as it takes for the key to repeat, which must press nothing else. */
async function holdEnter(page: Page): Promise<void> {
  for (let time = 0; time < 5; time++) {
    await page.keyboard.down('Enter')
    await page.waitForTimeout(2 * LOCK_MS)
  }
  await page.keyboard.up('Enter')
}

test('a word is looked up, heard and saved in a new deck by keyboard', async ({ page }) => {
  const { keyboard } = page
  await page.setViewportSize({ width: 1100, height: 800 })
  await openApp(page)
  await keyboard.press('Tab')
  await expect(button(page, 'Dictionary')).toBeFocused()
  await tabTo(page.getByRole('searchbox'), 6)
  await keyboard.type('xuexi')
  const row = button(page, /^学习/).first()
  await row.waitFor()
  await tabTo(row, 5)
  await keyboard.press('Enter')

  await expect(page.getByRole('heading', { name: '学习', exact: true })).toBeFocused()
  await tabTo(button(page, 'Play audio, word'), 1)
  await tabTo(button(page, 'Add to a deck'), 1)
  await keyboard.press('Enter')
  await tabTo(button(page, 'New deck'), 3)
  await keyboard.press('Enter')
  await expect(page.getByPlaceholder('Deck name')).toBeFocused()
  await keyboard.type('Mine')
  await keyboard.press('Enter')
  await expect(page.getByRole('checkbox', { name: /^Mine/ })).toBeChecked()
  await expect(page.getByPlaceholder('Deck name')).toBeHidden()
  await keyboard.press('Escape')
  await expect(button(page, 'Saved in a deck')).toBeFocused()
  await keyboard.press('Escape')
  await expect(row).toBeFocused()
})

test('cards are learned by keyboard, one key a card, and the answer has the focus', async ({ page }) => {
  await openApp(page, '/practice?source=hsk&level=1')
  const front = button(page, /./).and(page.locator('[aria-label]')).filter({ hasText: /^$/ }).last()
  await front.waitFor()
  await tabTo(front, 5)
  for (let card = 0; card < 3; card++) {
    await page.waitForTimeout(2 * LOCK_MS)
    await holdEnter(page)
    await expect(button(page, 'Got it')).toBeFocused()
    await page.waitForTimeout(2 * LOCK_MS)
    await holdEnter(page)
    await expect(button(page, 'Got it')).toBeHidden()
  }
  await expect(page.getByText('7 left').last()).toBeVisible()
})

test('translating, another theme and signing in need no mouse', async ({ page }) => {
  const { keyboard } = page
  await page.setViewportSize({ width: 1100, height: 800 })
  await openApp(page)
  await tabTo(button(page, 'Translate'), 2)
  await keyboard.press('Enter')
  await tabTo(page.getByRole('textbox', { name: 'Text to translate' }), 8)
  await keyboard.type('你吃饭了吗？')
  await tabTo(button(page, 'Translate').last(), 4)
  await keyboard.press('Enter')
  await expect(page.getByText('Nǐ chīfàn le ma?')).toBeVisible()

  await button(page, 'Settings').focus()
  await keyboard.press('Enter')
  await tabTo(button(page, 'Preferences'), 2)
  await keyboard.press('Enter')
  await expect(page.getByRole('heading', { name: 'Preferences' })).toBeFocused()
  await tabTo(page.getByRole('radio', { name: 'Light' }), 2)
  await keyboard.press(' ')
  await expect(page.getByRole('radio', { name: 'Light' })).toBeChecked()
  await keyboard.press('Escape')
  await expect(button(page, 'Preferences')).toBeFocused()

  await button(page, 'Sign in').focus()
  await keyboard.press('Enter')
  await expect(page.getByRole('heading', { name: 'Log In' })).toBeFocused()
  await tabTo(page.getByPlaceholder('Email'), 1)
  await keyboard.type('ann@example.org')
  await tabTo(page.getByPlaceholder('Password'), 1)
  await keyboard.type('wrong password')
  await keyboard.press('Enter')
  await expect(page.getByText('Invalid', { exact: false }).first()).toBeVisible()
})

test('the writing pads can be opened and left', async ({ page }) => {
  const { keyboard } = page
  const mode = button(page, /Switch to/).first()
  await mode.focus()
  await keyboard.press('Enter')
  await tabTo(button(page, 'Delete'), 4)
  await keyboard.press('Escape')
  await expect(page.getByTestId('handwriting-panel')).toBeHidden()
  await expect(mode).toBeFocused()

  await openApp(page, '/word?id=小')
  const write = button(page, /^Write/).first()
  await write.focus()
  await keyboard.press('Enter')
  await expect(button(page, 'Exit quiz').first()).toBeVisible()
  await keyboard.press('Escape')
  await expect(button(page, 'Exit quiz')).toHaveCount(0)
})
