import { beforeEach, expect, test, vi } from 'vitest'

const settings = vi.hoisted(() => new Map<string, string>())
vi.mock('@/lib/database/connection', () => ({
  getSetting: (key: string) => settings.get(key) ?? null,
  setSetting: (key: string, value: string) => settings.set(key, value),
}))

const load = () => import('./saved-state')
/** What a new run of the app sees: the same settings, fresh modules. */
const restart = () => {
  vi.resetModules()
  return load()
}

beforeEach(() => {
  vi.resetModules()
  settings.clear()
})

const stack = (length: number) => ({
  index: length - 1,
  key: 'stack-1',
  routes: Array.from({ length }, (_, i) => ({ name: 'word', key: `word-${i}`, params: { id: String(i) } })),
})

test('a long stack keeps its first and its last 11 screens and shows the last', async () => {
  const saved = (await load()).sanitizeNavState(stack(15))!
  expect(saved.routes.map((route) => route.params?.id)).toEqual([
    '0',
    '4',
    '5',
    '6',
    '7',
    '8',
    '9',
    '10',
    '11',
    '12',
    '13',
    '14',
  ])
  expect(saved.index).toBe(11)
})

test.each([
  [
    'the account deletion never comes back',
    { index: 2, routes: [{ name: 'index' }, { name: 'account' }, { name: 'delete-account' }] },
    { index: 1, routes: [{ name: 'index' }, { name: 'account' }] },
  ],
  [
    'instructions for a nested stack go when that stack is kept',
    {
      index: 0,
      routes: [
        { name: '(tabs)', params: { screen: 'word', params: {} }, state: { routes: [{ name: 'index' }] } },
      ],
    },
    { index: 0, routes: [{ name: '(tabs)', state: { index: 0, routes: [{ name: 'index' }] } }] },
  ],
  [
    'a practice round does not start by itself',
    {
      routes: [
        { name: 'practice', params: { autostart: '1', deck: 'a' } },
        { name: 'review', params: { autostart: '1' } },
      ],
    },
    {
      index: 1,
      routes: [
        { name: 'practice', params: { deck: 'a' } },
        { name: 'review', params: { autostart: '1' } },
      ],
    },
  ],
  ['nothing that may be kept', { routes: [{ name: 'delete-account' }] }, undefined],
])('%s', async (_, state, saved) => expect((await load()).sanitizeNavState(state)).toEqual(saved))

test('the state comes back once, to the same version of the app', async () => {
  ;(await load()).saveNavState(stack(2), '1.0.0')
  expect((await restart()).consumeSavedNavState('1.1.0')).toBeUndefined()
  const run = await restart()
  expect(run.consumeSavedNavState('1.0.0')?.routes).toHaveLength(2)
  expect(run.consumeSavedNavState('1.0.0')).toBeUndefined()
})

test('a run that ends while restoring makes the next one start afresh, and only that one', async () => {
  const first = await load()
  first.saveNavState(stack(2), '1.0.0')
  first.markRestorePending()
  expect((await restart()).consumeSavedNavState('1.0.0')).toBeUndefined()
  expect((await restart()).consumeSavedNavState('1.0.0')).toBeDefined()
})

test('a damaged record restores nothing', async () => {
  settings.set('nav_state', '{"version":')
  expect((await load()).consumeSavedNavState('1.0.0')).toBeUndefined()
})
