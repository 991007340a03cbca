import type { Page } from '@playwright/test'
import axe from 'axe-core'
import { expect, openApp, test } from './app'

const PAGES = {
  dictionary: [
    '/',
    '/word?id=学习',
    '/word?id=猫',
    '/radicals',
    '/radical?char=水',
    '/browse?special=polyphones',
  ],
  lists: [
    '/hsk?level=1',
    '/hsk-characters?level=1',
    '/hsk-sentences?level=1',
    '/hsk-grammar?level=1',
    '/topics',
    '/animals',
  ],
  study: [
    '/learn',
    '/learn-lists',
    '/review',
    '/practice?source=hsk&level=1',
    '/practice-settings',
    '/study-history',
  ],
  others: ['/translate', '/preferences', '/auth', '/reset-password', '/stats', '/storage', '/whats-new'],
}

for (const [group, paths] of Object.entries(PAGES))
  test(`${group}: everyone can read and use the pages`, async ({ page }) => {
    const found: Record<string, string[]> = {}
    for (const path of paths) {
      await openApp(page, path)
      const faults = await misreadChinese(page)
      for (const colorScheme of ['light', 'dark'] as const) {
        await page.emulateMedia({ colorScheme })
        faults.push(...(await seriousFaults(page)))
      }
      if ((await page.title()) === '') faults.push('no title')
      if (faults.length > 0) found[path] = faults
    }
    expect(found).toEqual({})
  })

async function seriousFaults(page: Page): Promise<string[]> {
  await page.evaluate(axe.source)
  // what a card is called is shorter than what stands on it
  const { violations } = await page.evaluate(() =>
    (window as unknown as { axe: typeof axe }).axe.run({
      rules: { 'label-content-name-mismatch': { enabled: false } },
    }),
  )
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))
}

/** Chinese that an English voice would read. */
const misreadChinese = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    const found = []
    while (texts.nextNode()) {
      const { data, parentElement } = texts.currentNode as Text
      const isShown = parentElement!.checkVisibility({ visibilityProperty: true })
      if (isShown && /^[\u4E00-\u9FFF]+$/.test(data) && !parentElement!.closest('[lang^=zh]'))
        found.push(`not marked as Chinese: ${data}`)
    }
    return found
  })
