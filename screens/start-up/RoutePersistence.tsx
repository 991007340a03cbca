import Constants from 'expo-constants'
import { useNavigationContainerRef } from 'expo-router'
import { findFocusedRoute } from 'expo-router/react-navigation'
import { useEffect, useEffectEvent } from 'react'
import { devWarn } from '@/lib/dev-log'
import {
  clearRestorePending,
  consumeSavedNavState,
  markRestorePending,
  RESTORE_STABLE_MS,
  sanitizeNavState,
  saveNavState,
  type SavedState,
} from '@/lib/navigation/saved-state'
import type { StackState } from '@/lib/navigation/stacks'

const SAVE_DELAY_MS = 500
const appVersion = Constants.expoConfig?.version ?? '0'

type Container = ReturnType<typeof useNavigationContainerRef>

/** Opens the screens that were open last time, once, and notes them as they change. Draws nothing. */
export function RoutePersistence({ onSettled }: { onSettled: () => void }) {
  const container = useNavigationContainerRef()
  const settled = useEffectEvent(onSettled)

  useEffect(() => {
    if (restore(container)) requestAnimationFrame(() => requestAnimationFrame(() => settled()))
    else settled()

    let waiting: ReturnType<typeof setTimeout> | undefined
    const save = () => {
      waiting = undefined
      try {
        const state = container.getRootState()
        if (state) saveNavState(state, appVersion)
      } catch (error) {
        devWarn('Nav state save failed', error)
      }
    }
    const stopListening = container.addListener('state', () => {
      clearTimeout(waiting)
      waiting = setTimeout(save, SAVE_DELAY_MS)
    })
    return () => {
      stopListening()
      if (waiting === undefined) return
      clearTimeout(waiting)
      save()
    }
  }, [container])
  return null
}

function restore(container: Container): boolean {
  const saved = consumeSavedNavState(appVersion)
  if (!saved || !container.isReady() || isOpenedByLink(container, saved)) return false
  try {
    markRestorePending()
    container.resetRoot(
      keepKeys(saved, container.getRootState() as StackState) as Parameters<Container['resetRoot']>[0],
    )
    setTimeout(clearRestorePending, RESTORE_STABLE_MS)
    return true
  } catch (error) {
    devWarn('Nav state restore failed', error)
    clearRestorePending()
    return false
  }
}

/** Routes that are open already keep their keys, or the root layout would be built anew and start the app again. */
function keepKeys(saved: SavedState, open?: StackState): StackState {
  const routes = saved.routes.map((route, i) => {
    const same = open?.routes[i]?.name === route.name ? open.routes[i] : undefined
    return { ...route, key: same?.key, state: route.state && keepKeys(route.state, same?.state) }
  })
  return { ...saved, routes }
}

/** Whether a link opened the app: a plain start begins at a first screen, a reload where the last run ended. */
function isOpenedByLink(container: Container, saved: SavedState): boolean {
  const state = container.getRootState()
  const kept = sanitizeNavState(state)
  // a page that is never kept can only have been opened by its address
  if (findFocusedRoute(state)?.name !== findFocusedRoute(kept as typeof state)?.name) return true
  const opened = shownAddress(kept)
  return opened !== 'index{}' && opened !== shownAddress(saved)
}

function shownAddress(state: unknown): string {
  const route = findFocusedRoute(state as Parameters<typeof findFocusedRoute>[0])
  return route ? route.name + JSON.stringify(route.params ?? {}) : ''
}
