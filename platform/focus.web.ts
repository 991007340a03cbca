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
