import { useSyncExternalStore } from 'react'

const openPads = new Set<string>()
const listeners = new Set<() => void>()

const isAnyOpen = () => openPads.size > 0

/** Tells the tab bar that a pad ("draw", "camera") takes the room at the bottom of the screen. */
export function setSearchPadOpen(name: string, open: boolean): void {
  const before = isAnyOpen()
  if (open) openPads.add(name)
  else openPads.delete(name)
  if (isAnyOpen() !== before) listeners.forEach((listener) => listener())
}

export const useSearchPadOpen = (): boolean => useSyncExternalStore(subscribe, isAnyOpen, isAnyOpen)

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}
