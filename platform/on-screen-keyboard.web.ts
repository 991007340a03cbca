import { useSyncExternalStore } from 'react'

export function useKeyboardHeight(_bottomInset: number): number {
  return useSyncExternalStore(subscribe, coveredHeight)
}

function subscribe(listener: () => void): () => void {
  const viewport = window.visualViewport
  viewport?.addEventListener('resize', listener)
  return () => viewport?.removeEventListener('resize', listener)
}

/** The keyboard of a phone's browser shrinks the visible part of the page; so does zooming, which is no keyboard. */
function coveredHeight(): number {
  const viewport = window.visualViewport
  if (!viewport || viewport.scale > 1) return 0
  return Math.max(0, Math.round(document.documentElement.clientHeight - viewport.height - viewport.offsetTop))
}

/** Browsers move the page themselves. */
export const scrollViewsMakeRoom = true

/** Takes the focus from a text field, and only from one: the keyboard's user would lose their place. */
export function dismissKeyboard(): void {
  const focused = document.activeElement
  if (focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement) focused.blur()
}
