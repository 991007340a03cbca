import type { Page } from '@playwright/test'
import type { StoredToken } from '@/lib/dictionary/tokens'
import { expect, openApp, test } from './app'

const word = (page: Page, text: string) => page.getByRole('link', { name: text, exact: true }).first()
const openWord = (page: Page, id: string) => openApp(page, `/word?id=${encodeURIComponent(id)}`)

test('a tapped word opens a card, from which it is filed in a new deck', async ({ blank: page }) => {
  await openWord(page, '学习')
  const plain = await word(page, '明年').getAttribute('class')
  await word(page, '明年').focus()
  await page.keyboard.press('Enter')
  const card = page.getByRole('dialog', { name: '明年' })
  await expect(card.getByText('next year')).toBeVisible()
  await expect(word(page, '明年')).not.toHaveClass(plain!)

  await card.getByRole('button', { name: 'Add to a deck' }).click()
  await card.getByRole('button', { name: 'New deck' }).click()
  await expect(card.getByRole('textbox')).toBeFocused()
  await page.keyboard.type('From texts')
  await card.getByRole('button', { name: 'Create' }).click()
  await expect(card.getByRole('checkbox').first()).toBeChecked()
  await expect(card.getByRole('checkbox').first()).toContainText('From texts')

  await card.getByRole('button', { name: 'New deck' }).click()
  await expect(card.getByRole('textbox')).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(card.getByRole('textbox')).toHaveCount(0)
  await page.keyboard.press('Escape')
  await expect(card.getByRole('checkbox')).toHaveCount(0)
  await expect(card.getByRole('button', { name: 'Saved in a deck' })).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(card).toBeHidden()
  await expect(word(page, '明年')).toBeFocused()
  await expect(word(page, '明年')).toHaveClass(plain!)
})

test('names and words of other languages have cards of their own', async ({ blank: page }) => {
  await addToSentences(page, [['王小明', 'Wáng Xiǎomíng'], ['，'], ['先生', null, 'ja', 'sensei']])
  await openWord(page, '学习')
  await word(page, '王小明').click()
  const name = page.getByRole('dialog', { name: '王小明' })
  await expect(name.getByText('Not in dictionary, likely a name')).toBeVisible()
  await name.getByRole('button', { name: /^王/ }).click()
  await expect(page.getByRole('dialog', { name: '王', exact: true }).getByText(/king/)).toBeVisible()
  await expect(name).toBeHidden()
  // the second press comes while the card is on its way out, the third when it has just gone
  await page.evaluate(async () => {
    const press = () =>
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
    press()
    await new Promise((resolve) => setTimeout(resolve))
    press()
    await new Promise<void>((resolve) =>
      new MutationObserver((_, observer) => {
        if (document.querySelector('[aria-modal][aria-label="王"]')) return
        observer.disconnect()
        press()
        resolve()
      }).observe(document.body, { childList: true, subtree: true }),
    )
  })
  await expect(name).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(name).toBeHidden()

  await word(page, '先生').click()
  await expect(page.getByRole('dialog', { name: '先生' })).toContainText('Japanese')
})

test('sentences keep clear of their buttons, and lose their pinyin all at once', async ({ blank: page }) => {
  await openWord(page, '距离')
  const sentence = page.getByText('开车的时候').first()
  const pinyin = page.getByText(/^Kāichē de shíhou/)
  await expect(pinyin).toBeVisible()
  const copy = (await page.getByRole('button', { name: 'Copy' }).first().boundingBox())!
  await expect(async () => {
    const rights = await sentence.evaluate((text) => {
      const range = document.createRange()
      range.selectNodeContents(text)
      return [...range.getClientRects()].map(({ right, top }) => ({ right, top }))
    })
    const firstLine = rights.filter(({ top }) => top < copy.y + copy.height)
    expect(Math.max(...firstLine.map(({ right }) => right))).toBeLessThan(copy.x)
    expect(Math.max(...rights.map(({ top }) => top))).toBeGreaterThan(copy.y + copy.height)
  }).toPass()

  await page.getByRole('button', { name: 'Pinyin' }).click()
  await expect(pinyin).toBeHidden()
  await page.waitForTimeout(800)
  await page.reload()
  await expect(sentence).toBeVisible()
  await expect(pinyin).toBeHidden()
})

/** Gives the first example of each word some more pieces, which our own texts lack. */
const addToSentences = (page: Page, tokens: StoredToken[]) =>
  page.addInitScript((tokens) => {
    const parse = JSON.parse
    JSON.parse = (text: string, ...rest) => {
      const value = parse(text, ...rest)
      if (/^\[\{"zh":/.test(text))
        for (const [text, pinyin, lang, reading] of tokens as string[][])
          value[0].tokens?.push({ text, pinyin, lang, reading })
      return value
    }
  }, tokens)
