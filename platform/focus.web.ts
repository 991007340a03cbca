import { useEffect, useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'

export function useReturningFocus(screen: React.RefObject<View | null>, shown: boolean): void {
  const latest = useRef<HTMLElement>(null)
  useEffect(() => {
    const area = screen.current as unknown as HTMLElement
    const note = (event: FocusEvent) => void (latest.current = event.target as HTMLElement)
    area.addEventListener('focusin', note)
    return () => area.removeEventListener('focusin', note)
  }, [screen])
  useLayoutEffect(() => {
    const isLost = document.activeElement === document.body
    if (shown && isLost) latest.current?.focus({ preventScroll: true })
  }, [shown])
}

let byKeyboard = false
window.addEventListener('keydown', () => (byKeyboard = true), true)
window.addEventListener('pointerdown', () => (byKeyboard = false), true)

/** Lets the keyboard go on here. Who doesn't use it would only wonder at the ring. */
export function moveFocus(control: View | null): void {
  if (byKeyboard) (control as unknown as HTMLElement | null)?.focus({ preventScroll: true })
}

export function useFocusOnOpened(area: React.RefObject<View | null>, depth: number): void {
  const latest = useRef(depth)
  const openers = useRef<Element[]>([])
  useLayoutEffect(() => {
    const deeper = depth - latest.current
    latest.current = depth
    const element = area.current as unknown as HTMLElement | null
    if (deeper === 0 || !element?.checkVisibility({ visibilityProperty: true })) return
    if (deeper > 0) openers.current.push(document.activeElement!)
    const opener = deeper < 0 ? openers.current.splice(deeper)[0] : undefined
    const next = opener?.isConnected ? opener : element.querySelector('[role=heading], h1')
    if (!byKeyboard || !(next instanceof HTMLElement)) return
    if (next !== opener) next.tabIndex = -1
    next.focus({ preventScroll: true })
  }, [area, depth])
}
