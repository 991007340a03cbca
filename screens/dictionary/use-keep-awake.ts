import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import { useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { devWarn } from '@/lib/dev-log'

/** Keeps the device from sleeping while `needed`, as long as this screen is the shown one. */
export function useKeepAwake(tag: string, needed: boolean): void {
  useFocusEffect(
    useCallback(() => {
      if (!needed) return
      const held = activateKeepAwakeAsync(tag).then(
        () => true,
        (error) => {
          devWarn('write keep-awake on failed', error)
          return false
        },
      )
      return () => {
        held
          .then((isHeld) => (isHeld ? deactivateKeepAwake(tag) : undefined))
          .catch((error) => devWarn('write keep-awake off failed', error))
      }
    }, [tag, needed]),
  )
}
