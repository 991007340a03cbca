import { useNavigationContainerRef } from 'expo-router'
import { CommonActions } from 'expo-router/react-navigation'
import { useEffect } from 'react'
import { devWarn } from '@/lib/dev-log'
import { findTabState, type StackState } from '@/lib/navigation/stacks'

const PRELOAD_DELAY_MS = 400

/** Builds the tabs that aren't shown yet, so that the first press on them answers at once. */
export function usePreloadedTabs(): void {
  const container = useNavigationContainerRef()
  useEffect(() => {
    const timer = setTimeout(() => {
      try {
        const tabs = findTabState(container.getRootState() as StackState | undefined)
        if (!tabs) return devWarn('tab preload: no tab navigator in root state')
        tabs.routes.forEach((route, index) => {
          if (index !== tabs.index)
            container.dispatch({ ...CommonActions.preload(route.name), target: tabs.key })
        })
      } catch (error) {
        devWarn('tab preload failed', error)
      }
    }, PRELOAD_DELAY_MS)
    return () => clearTimeout(timer)
  }, [container])
}
