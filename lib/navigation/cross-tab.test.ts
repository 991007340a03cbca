import { beforeEach, expect, test, vi } from 'vitest'
import type { StackRoute, StackState } from './stacks'

const pushed = vi.hoisted(() => [] as unknown[])
vi.mock('expo-router', () => ({
  router: { push: (path: unknown) => pushed.push(path), canDismiss: () => false },
  useNavigationContainerRef: () => ({}),
}))
vi.mock('expo-router/react-navigation', () => ({
  CommonActions: { reset: (state: unknown) => ({ type: 'RESET', state }) },
  TabActions: { jumpTo: (name: string) => ({ type: 'JUMP_TO', name }) },
  StackActions: { popToTop: () => ({ type: 'POP_TO_TOP' }) },
}))
// React runs the effect of a screen that has just been mounted
vi.mock('react', async (original) => ({
  ...(await original<object>()),
  useEffect: (effect: () => void) => effect(),
}))

const { crossTabNavigate, resetDictionary, resetSettingsStackTo, useCrossTabMountSignal } =
  await import('./cross-tab')

/** Tabs that do what they are told. */
function fakeTabs(stacks: Record<string, string[] | undefined>) {
  const state: StackState = {
    key: 'tabs',
    index: 0,
    routes: Object.entries(stacks).map(([name, screens]) => ({
      name,
      ...(screens && {
        state: { key: `${name} stack`, index: screens.length - 1, routes: screens.map((name) => ({ name })) },
      }),
    })),
  }
  const dispatch = (action: any) => {
    const stack = state.routes.find((route) => route.state?.key === action.target)?.state
    if (action.type === 'JUMP_TO') state.index = state.routes.findIndex(({ name }) => name === action.name)
    else if (action.type === 'RESET') Object.assign(stack ?? state, action.state)
    else if (stack) Object.assign(stack, { index: 0, routes: stack.routes.slice(0, 1) })
  }
  const screens = (tab: string) =>
    state.routes.find(({ name }) => name === tab)?.state?.routes.map(({ name }: StackRoute) => name)
  return { getState: () => state, dispatch, screens, shown: () => state.routes[state.index!]!.name }
}

beforeEach(() => {
  vi.useFakeTimers()
  pushed.length = 0
})

test.each([
  ['built', ['translate', 'translation/[id]', 'entry']],
  ['not yet built', undefined],
])('a screen in a tab that is %s stands over its first one, and is shown when it is there', (_, stack) => {
  const tabs = fakeTabs({ '(dictionary)': ['index', 'word'], '(translate)': stack })
  crossTabNavigate(tabs, {
    tabName: '(translate)',
    screen: 'scan/[id]',
    params: { id: '7' },
    root: 'translate',
  })
  expect(tabs.screens('(translate)')).toEqual(['translate', 'scan/[id]'])
  expect(tabs.getState().routes[1]!.state!.routes[1]!.params).toEqual({ id: '7' })
  expect(tabs.screens('(dictionary)')).toEqual(['index', 'word'])
  expect(tabs.shown()).toBe('(dictionary)')

  useCrossTabMountSignal('scan/[id]')
  vi.advanceTimersByTime(79)
  expect(tabs.shown()).toBe('(dictionary)')
  vi.advanceTimersByTime(1)
  expect(tabs.shown()).toBe('(translate)')
})

test('the tab is shown all the same when its screen never tells that it is there', () => {
  const tabs = fakeTabs({ '(dictionary)': ['index'], '(flashcards)': ['index'] })
  crossTabNavigate(tabs, { tabName: '(flashcards)', screen: 'learn' })
  vi.advanceTimersByTime(280)
  expect(tabs.shown()).toBe('(flashcards)')
})

test('without such a tab the path is pushed', () => {
  crossTabNavigate(fakeTabs({ '(dictionary)': ['index'] }), { tabName: '(translate)', screen: 'entry' })
  expect(pushed).toEqual([{ pathname: '/entry', params: undefined }])
})

test('the dictionary and the settings go back to their first screens', () => {
  const tabs = fakeTabs({ '(dictionary)': ['index', 'word', 'word'], '(settings)': ['index', 'stats'] })
  resetDictionary(tabs)
  expect(tabs.screens('(dictionary)')).toEqual(['index'])
  expect(resetSettingsStackTo(tabs, 'account')).toBe(true)
  expect(tabs.screens('(settings)')).toEqual(['index', 'account'])
  expect(resetSettingsStackTo(fakeTabs({ '(settings)': undefined }), 'account')).toBe(false)
})
