import { router, useNavigationContainerRef } from 'expo-router'
import { CommonActions, StackActions, TabActions } from 'expo-router/react-navigation'
import { useEffect, useMemo } from 'react'
import { attempt } from '@/lib/attempt'
import { devWarn } from '@/lib/dev-log'
import { newUuid } from '@/lib/uuid'
import { markScanFromCamera } from './handoffs'
import { findStackIn, findTabState, planTabPop, type StackRoute, type StackState } from './stacks'

export type TabName = '(dictionary)' | '(translate)' | '(flashcards)' | '(settings)'
type Action = { type: string; target?: string }
export type TabsNavigation = { getState(): StackState | undefined; dispatch(action: Action): void }
export type NavigationRoot = { isReady(): boolean; getRootState(): StackState | undefined }

const LATEST_SWITCH_MS = 280

/**
 * The tab navigator, for any screen. Read through the container: a navigator's own state doesn't know the key
 * of a stack that was restored or reset until something happens in that stack.
 */
export function useTabsNavigation(): TabsNavigation {
  const container = useNavigationContainerRef()
  return useMemo(
    () => ({
      getState: () => findTabState(container.getRootState() as StackState | undefined),
      dispatch: (action) => container.dispatch(action),
    }),
    [container],
  )
}

const mountListeners = new Map<string, (() => void)[]>()

/** Called by every screen that `crossTabNavigate` opens: the tabs switch once that screen is there. */
export function useCrossTabMountSignal(screen: string): void {
  useEffect(() => {
    const waiting = mountListeners.get(screen) ?? []
    mountListeners.delete(screen)
    for (const mounted of waiting) attempt('useCrossTabMountSignal listener failed', mounted)
  }, [screen])
}

const OPENED_FROM = /^from-(\(\w+\))-/

/** The other tab that a screen was opened from: a browser's history leads there, not to the screen beneath. */
export const openedFromTab = (routeKey: string): TabName | undefined =>
  OPENED_FROM.exec(routeKey)?.[1] as TabName | undefined

type Destination = {
  tabName: TabName
  /** The last part of its address. */
  screen: string
  params?: Record<string, string>
  root?: string
  readyDelayMs?: number
}

/**
 * Opens a screen on top of the first screen of another tab. That tab's stack is rebuilt before the tab is
 * shown, so that its old screens never flash by.
 */
export function crossTabNavigate(tabs: TabsNavigation, destination: Destination): void {
  const { tabName, screen, params, root = 'index', readyDelayMs = 80 } = destination
  const state = tabs.getState()
  const tab = state?.routes.find((route) => route.name === tabName)
  if (!state || !tab) {
    devWarn(
      state
        ? `crossTabNavigate: destination tab "${tabName}" not found in tabs state`
        : 'crossTabNavigate: the tab navigator has no state, pushing the path instead',
    )
    return router.push({ pathname: `/${screen}`, params } as never)
  }

  const from = shownTab(state)
  const opened: StackRoute = { key: `from-${from}-${newUuid()}`, name: screen, params }
  if (tab.state?.key) {
    resetStack(tabs, tab.state, [routeNamed(tab.state, root), opened])
  } else {
    replaceTabState(tabs, state, tabName, { type: 'stack', index: 1, routes: [{ name: root }, opened] })
  }

  let switched = false
  const switchTab = () => {
    if (!switched) showTab(tabs, tabName)
    switched = true
  }
  const mounted = () => void setTimeout(switchTab, readyDelayMs)
  mountListeners.set(screen, [...(mountListeners.get(screen) ?? []), mounted])
  setTimeout(() => {
    const others = mountListeners.get(screen)?.filter((listener) => listener !== mounted) ?? []
    if (others.length > 0) mountListeners.set(screen, others)
    else mountListeners.delete(screen)
    switchTab()
  }, LATEST_SWITCH_MS)
}

const shownTab = ({ routes, index = 0 }: StackState) => routes[index]!.name

export function isShownTab(tabs: TabsNavigation, tabName: TabName): boolean {
  const state = tabs.getState()
  return !!state && shownTab(state) === tabName
}

export function showTab(tabs: TabsNavigation, tabName: TabName): void {
  tabs.dispatch(TabActions.jumpTo(tabName))
}

/** Brings a built dictionary stack back to the search screen, without showing its tab. */
export function closeDictionaryPages(tabs: TabsNavigation): void {
  const stack = stackOf(tabs, '(dictionary)')
  if (!stack?.key || stack.routes.length < 2) return
  resetStack(tabs, stack, [routeNamed(stack, 'index')])
}

/** Makes the settings stack [index, name]. False when that stack isn't built yet: push the path then. */
export function resetSettingsStackTo(tabs: TabsNavigation, name: string): boolean {
  const stack = stackOf(tabs, '(settings)')
  if (!stack?.key) return false
  if (stack.routes.length === 2 && stack.routes[stack.index ?? 1]?.name === name) return true
  const reset = () => {
    resetStack(tabs, stack, [routeNamed(stack, 'index'), routeNamed(stack, name)])
    return true
  }
  return attempt('settings stack reset failed', reset, false)
}

export function popTabStack(tabs: TabsNavigation, root: NavigationRoot, tabName: TabName): void {
  attempt(`popping the ${tabName} stack failed`, () => {
    const live = root.isReady() ? findStackIn(root.getRootState(), tabName) : undefined
    const plan = planTabPop(live, stackOf(tabs, tabName))
    if (!plan) return
    if ('pop' in plan) tabs.dispatch({ ...StackActions.popToTop(), target: plan.pop })
    else replaceTabState(tabs, tabs.getState()!, tabName, plan.reset)
  })
}

const dictionaryResetListeners = new Set<() => void>()

export function onDictionaryReset(listener: () => void): () => void {
  dictionaryResetListeners.add(listener)
  return () => dictionaryResetListeners.delete(listener)
}

/** Back to an empty search: what a press on the Dictionary tab does while that tab is shown. */
export function resetDictionary(tabs: TabsNavigation): void {
  attempt('resetDictionary dismiss failed', () => {
    const stack = stackOf(tabs, '(dictionary)')
    if (!stack?.key) {
      if (router.canDismiss()) router.dismissAll()
    } else if ((stack.index ?? 0) > 0) {
      tabs.dispatch({ ...StackActions.popToTop(), target: stack.key })
    }
  })
  for (const listener of dictionaryResetListeners) attempt('resetDictionary listener', listener)
}

export function openScanFromCamera(tabs: TabsNavigation, id: string): void {
  markScanFromCamera(id)
  crossTabNavigate(tabs, { tabName: '(translate)', screen: 'scan/[id]', params: { id }, root: 'translate' })
}

export function backToCameraSearch(tabs: TabsNavigation, root: NavigationRoot): void {
  markScanFromCamera(undefined)
  showTab(tabs, '(dictionary)')
  popTabStack(tabs, root, '(translate)')
}

function stackOf(tabs: TabsNavigation, tabName: TabName): StackState | undefined {
  return tabs.getState()?.routes.find((route) => route.name === tabName)?.state
}

/** The route as it stands in the stack, so that its screen isn't built anew, else a fresh one. */
function routeNamed(stack: StackState, name: string): StackRoute {
  return stack.routes.find((route) => route.name === name) ?? { name }
}

function resetStack(tabs: TabsNavigation, stack: StackState, routes: StackRoute[]): void {
  const next = { ...stack, index: routes.length - 1, routes }
  tabs.dispatch({ ...CommonActions.reset(next as never), target: stack.key })
}

function replaceTabState(tabs: TabsNavigation, state: StackState, tabName: TabName, stack: StackState): void {
  const routes = state.routes.map((route) => (route.name === tabName ? { ...route, state: stack } : route))
  tabs.dispatch({ ...CommonActions.reset({ ...state, routes } as never), target: state.key })
}
