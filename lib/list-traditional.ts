import { useSyncExternalStore } from 'react'
import { getSetting, setSetting } from './database/connection'
import { devWarn } from './dev-log'
import { errorMessage } from './error-message'

const KEY = 'list_show_traditional'
const listeners = new Set<() => void>()
let shown: boolean | undefined

function current(): boolean {
  try {
    return (shown ??= getSetting(KEY) === '1')
  } catch (error) {
    devWarn(`list traditional read failed: ${errorMessage(error)}`)
    return false
  }
}

/** Whether word lists show the traditional form beside the simplified one. */
export const useListTraditional = (): boolean => useSyncExternalStore(subscribe, current, current)

export function setListTraditional(show: boolean): void {
  shown = show
  try {
    setSetting(KEY, show ? '1' : '0')
  } catch (error) {
    devWarn(`list traditional write failed: ${errorMessage(error)}`)
  }
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}
