import Constants from 'expo-constants'
import { useNavigationContainerRef } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { devWarn } from '@/lib/dev-log'
import { errorMessage } from '@/lib/error-message'
import {
  clearRestorePending,
  consumeSavedNavState,
  markRestorePending,
  RESTORE_STABLE_MS,
  saveNavState,
} from '@/lib/navigation/saved-state'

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
        devWarn(`Nav state save failed: ${errorMessage(error)}`)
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
  if (!saved || !container.isReady()) return false
  try {
    markRestorePending()
    container.resetRoot(saved as Parameters<Container['resetRoot']>[0])
    setTimeout(clearRestorePending, RESTORE_STABLE_MS)
    return true
  } catch (error) {
    devWarn(`Nav state restore failed: ${errorMessage(error)}`)
    clearRestorePending()
    return false
  }
}
