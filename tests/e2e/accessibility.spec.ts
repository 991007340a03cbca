import type { Page } from '@playwright/test'
import axe from 'axe-core'
import { TOPIC_LIBRARY_NAMES } from '@/lib/topics/topic-files'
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
    '/hsk-grammar-point?level=1&point=0',
    '/hsk-scene?level=1&task=0',
  ],
  topics: ['/topics', ...TOPIC_LIBRARY_NAMES.map((name) => `/${name}`)],
  words: [
    '/word?id=猴子',
    '/word?id=饺子',
    '/word?id=大米',
    '/word?id=李白',
    '/word?id=北京',
    '/word?id=春节',
  ],
  study: [
    '/learn',
    '/learn-lists',
    '/review',
    '/practice?source=hsk&level=1',
    '/practice-settings',
    '/study-history',
    '/review-about',
    '/review-words',
  ],
  others: [
    '/translate',
    '/preferences',
    '/auth',
    '/reset-password',
    '/stats',
    '/storage',
    '/whats-new',
    '/map-licences',
  ],
}

/** Their rows are called by their titles alone. */
const TITLED = ['/hsk?level=1', '/hsk-grammar?level=1']

/** Pages, and what is pressed there one after the other to open a sheet or a dialog. */
const SHEETS: Record<string, [path: string, ...buttons: (string | RegExp)[]][]> = {
  dictionary: [
    ['/', /^About/],
    ['/word?id=学习', 'Add to a deck'],
    ['/word?id=学习', 'Add to a deck', 'New deck'],
    ['/word?id=猴子', 'Photo credit'],
    ['/word?id=猴子', 'photo 1 of 2'],
    ['/browse?special=polyphones', 'Most readings'],
    ['/hsk-characters?level=1', /./],
  ],
  others: [
    ['/practice-settings', /^Style/],
    ['/review', 'How Review works'],
    ['/learn', 'How Learn works'],
    ['/translate', /^Usage today/],
    ['/translate', 'Scan a photo'],
    ['/storage', /^Clear/],
    ['/preferences', 'Back', 'Credits & Licenses'],
  ],
}

for (const [group, paths] of Object.entries(PAGES))
  test(`${group}: everyone can read and use the pages`, async ({ page }) => {
    const found: Record<string, string[]> = {}
    for (const path of paths) {
      await openApp(page, path)
      found[path] = await faults(page, TITLED.includes(path) ? [NAMES] : [])
    }
    expectNone(found)
  })

for (const [group, sheets] of Object.entries(SHEETS))
  test(`${group}: everyone can read and use what opens on the pages`, async ({ page }) => {
    const found: Record<string, string[]> = {}
    for (const [path, ...buttons] of sheets) {
      await openApp(page, path)
      for (const name of buttons)
        await page.getByRole('button', { name }).filter({ visible: true }).last().click()
      const dialog = page.getByRole('dialog').last()
      await dialog.evaluate(atRest)
      found[[path, ...buttons].join(' ')] = await faults(page)
    }
    expectNone(found)
  })

test('everyone can read and use their account', async ({ page, request }) => {
  const user = { email: `axe-${Date.now()}@example.org`, password: 'long enough' }
  await request.post('/api/auth/register', { data: user })
  await openApp(page, '/auth')
  await page.getByPlaceholder('Email').fill(user.email)
  await page.getByPlaceholder('Password').fill(user.password)
  await page.getByPlaceholder('Password').press('Enter')
  await expect(page.getByPlaceholder('Password')).toBeHidden()
  const found: Record<string, string[]> = {}
  for (const path of [
    '/account',
    '/sessions',
    '/change-password',
    '/change-email',
    '/linked-account?provider=google',
    '/verify',
    '/clear-progress',
    '/delete-account',
  ]) {
    await openApp(page, path)
    await expect(page).toHaveURL(path)
    found[path] = await faults(page)
  }
  expectNone(found)
})

test('a text that nobody can read is found', async ({ page }) => {
  await openApp(page, '/topics')
  const heading = page.getByRole('heading', { name: 'Topics' })
  await heading.evaluate((element) => (element.style.opacity = '0.2'))
  expect(await faults(page)).toContainEqual(expect.stringMatching(/^color-contrast: .*Topics/))
})

const expectNone = (found: Record<string, string[]>) =>
  expect(Object.fromEntries(Object.entries(found).filter(([, faults]) => faults.length > 0))).toEqual({})

async function faults(page: Page, allowed: string[] = []): Promise<string[]> {
  await page.getByTestId('curtain').waitFor({ state: 'detached' })
  const found = await misreadChinese(page)
  for (const colorScheme of ['light', 'dark'] as const) {
    await page.emulateMedia({ colorScheme })
    found.push(...(await seriousFaults(page, allowed)))
  }
  const title = await page.title()
  if (!title || (title === 'kavlo' && new URL(page.url()).pathname !== '/')) found.push('no title')
  return found
}

/** Until it has moved in, a sheet can be seen through. */
const atRest = async (sheet: Element) => {
  const place = () =>
    JSON.stringify([...sheet.querySelectorAll('*')].map((part) => part.getBoundingClientRect()))
  for (let before = ''; before !== (before = place());)
    await new Promise((resolve) => setTimeout(resolve, 200))
}

const NAMES = 'label-content-name-mismatch'

/** Cards and buttons that are called less than they show, or something else, on purpose. */
const SHORT_NAMES = [
  // "HSK 1, 300 words" and "Dishes, today 饺子" with some of them, "北京, Běijīng, Beijing" with what it is
  /, (\d|today )/,
  /^[\u4E00-\u9FFF]+, /,
  // the choices of a practice with what they do
  /^(Style|Card direction|Pinyin on front|Example sentence), /,
  /^(Pinyin|English|Photo credit)/,
]

async function seriousFaults(page: Page, allowed: string[]): Promise<string[]> {
  await page.evaluate(axe.source)
  await page.evaluate(liftLayers)
  const { violations, judged, covered } = await page.evaluate(async (rule) => {
    const { run } = (window as unknown as { axe: typeof axe }).axe
    const { violations, passes, incomplete } = await run({
      rules: { [rule]: { enabled: true } },
    })
    const coloursOf = (results: typeof passes) =>
      results.filter(({ id }) => id === 'color-contrast').flatMap(({ nodes }) => nodes)
    // the rule takes texts that stand side by side for one word, which is in no name
    const namesAll = (selector: string) => {
      const element = document.querySelector<HTMLElement>(selector)!
      const texts = element.innerText
        .split(/[\n·]/)
        .map((text) => text.replace(/[\uE000-\uF8FF]/g, '').trim())
      return texts.every((text) => element.ariaLabel!.toLowerCase().includes(text.toLowerCase()))
    }
    // options that are off are dimmed
    const isOff = (selector: string) =>
      !!document
        .querySelector(selector)
        ?.closest('[tabindex="-1"]')
        ?.querySelector('[role=switch]:not(:checked)')
    // Chinese words in a text are told apart by their colour alone
    const isWord = (selector: string) => /\p{Script=Han}/u.test(document.querySelector(selector)!.textContent)
    const isMeant = (id: string, selector: string) => {
      if (id === 'color-contrast') return isOff(selector)
      return id === 'link-in-text-block' ? isWord(selector) : id === rule && namesAll(selector)
    }
    return {
      violations: violations.map(({ id, impact, nodes }) => ({
        id,
        impact,
        nodes: nodes.filter(({ target }) => !isMeant(id, String(target))).map(({ html }) => html),
      })),
      judged: coloursOf(passes).length + coloursOf(violations).length,
      covered: coloursOf(incomplete).filter(({ any }) => any[0]?.data?.messageKey === 'bgOverlap').length,
    }
  }, NAMES)
  const hasShortName = (html: string) => {
    const [, name = ''] = /aria-label="([^"]*)"/.exec(html) ?? []
    return SHORT_NAMES.some((pattern) => pattern.test(name))
  }
  const serious = violations.filter(
    ({ id, impact }) => !allowed.includes(id) && (impact === 'serious' || impact === 'critical'),
  )
  return [
    ...serious.flatMap(({ id, nodes }) =>
      nodes.filter((html) => id !== NAMES || !hasShortName(html)).map((html) => `${id}: ${html}`),
    ),
    ...(covered > judged ? [`only ${judged} of ${judged + covered} texts have their colours judged`] : []),
  ]
}

/** A layer over the whole page hides every text from the check, also one that nothing is drawn on. */
function liftLayers(): void {
  for (const element of document.querySelectorAll<HTMLElement>('body *')) {
    const { width, height } = element.getBoundingClientRect()
    const isLayer = width >= innerWidth && height >= innerHeight && !element.textContent
    if (isLayer && getComputedStyle(element).pointerEvents === 'none') element.style.display = 'none'
  }
}

/** Chinese that an English voice would read. */
const misreadChinese = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    const found = []
    while (texts.nextNode()) {
      const { data, parentElement } = texts.currentNode as Text
      const isShown = parentElement!.checkVisibility({ visibilityProperty: true })
      if (isShown && /[\u4E00-\u9FFF]/.test(data) && !parentElement!.closest('[lang^=zh]'))
        found.push(`not marked as Chinese: ${data}`)
    }
    for (const named of document.querySelectorAll('[aria-label]:not([role=dialog])'))
      if (/^[\u4E00-\u9FFF]+$/.test(named.ariaLabel!) && !named.closest('[lang^=zh]'))
        found.push(`no Chinese name: ${named.ariaLabel}`)
    return found
  })
