import { createStore, useStore } from '@/lib/store'

const openPads = new Set<string>()
const anyOpen = createStore(false)

/** Tells the tab bar that a pad ("draw", "camera") takes the room at the bottom of the screen. */
export function setSearchPadOpen(name: string, open: boolean): void {
  if (open) openPads.add(name)
  else openPads.delete(name)
  anyOpen.set(openPads.size > 0)
}

export const useSearchPadOpen = (): boolean => useStore(anyOpen)
