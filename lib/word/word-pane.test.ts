import { beforeEach, expect, test, vi } from 'vitest'

vi.mock('@/platform/on-screen-keyboard', () => ({ dismissKeyboard: () => {} }))
const settings = vi.hoisted(() => new Map<string, string>())
vi.mock('@/lib/database/connection', () => ({
  getSetting: (key: string) => settings.get(key) ?? null,
  setSetting: (key: string, value: string) => settings.set(key, value),
}))

/** The module as a new run of the app finds it. */
async function startApp() {
  vi.resetModules()
  const pane = await import('./word-pane')
  pane.hydrateWordPane()
  return { ...pane, words: () => pane.getWordPaneStack().map(pane.readPaneEntry) }
}

beforeEach(() => {
  vi.useFakeTimers()
  settings.clear()
})

test('the latest 20 words come back after a restart, in their order', async () => {
  const before = await startApp()
  for (let i = 0; i <= 20; i++) before.openWordPane(`w${i}`)
  vi.runAllTimers()
  const after = await startApp()
  expect(after.words()).toEqual(before.words())
  expect(after.words().map(({ id }) => id)).toEqual(Array.from({ length: 20 }, (_, i) => `w${i + 1}`))
  expect(after.backWordPane()).toBe(true)
  expect(after.words().at(-1)?.id).toBe('w19')
})

test('opening the word on top again changes its side at most', async () => {
  const { openWordPane, subscribeWordPane, words } = await startApp()
  const changed = vi.fn()
  subscribeWordPane(changed)
  openWordPane('鱼')
  openWordPane('鱼', 'food')
  openWordPane('鱼')
  expect(words()).toEqual([{ id: '鱼', side: 'food' }])
  expect(changed).toHaveBeenCalledTimes(2)
})

test.each([
  ['["猫", 3, null, "狗"]', ['猫', '狗']],
  ['{"0": "猫"}', []],
  ['["猫', []],
])('%s is read as far as it makes sense', async (stored, ids) => {
  settings.set('word_pane_stack', stored)
  const { words, backWordPane, clearWordPane } = await startApp()
  expect(words().map(({ id }) => id)).toEqual(ids)
  clearWordPane()
  expect(backWordPane()).toBe(false)
})
