import { useEffect, useLayoutEffect, useRef } from 'react'
import type { View, ViewProps } from 'react-native'

/** By then something new has taken the focus by itself, if it wants to. */
const REPLACED_MS = 100

export function useReturningFocus(screen: React.RefObject<View | null>, shown: boolean): void {
  const latest = useRef<HTMLElement>(null)
  useEffect(() => {
    const area = screen.current as unknown as HTMLElement
    const note = (event: FocusEvent) => void (latest.current = event.target as HTMLElement)
    area.addEventListener('focusin', note)
    // What has the focus can go while its page stays: the first list that is chosen, the last card of a round
    const observer = new MutationObserver(() => {
      if (!byKeyboard || latest.current?.isConnected !== false) return
      latest.current = null
      const isLost = () => document.activeElement === document.body && !area.closest('[inert]')
      setTimeout(() => isLost() && focusHeading(area), REPLACED_MS)
    })
    observer.observe(area, { childList: true, subtree: true })
    return () => {
      area.removeEventListener('focusin', note)
      observer.disconnect()
    }
  }, [screen])
  useLayoutEffect(() => {
    const isLost = document.activeElement === document.body
    if (!shown || !isLost) return
    latest.current?.focus({ preventScroll: true })
    // a button that can't be pressed now doesn't take it
    if (latest.current && byKeyboard && document.activeElement === document.body)
      focusHeading(screen.current as unknown as HTMLElement)
  }, [screen, shown])
}

/** Headings take the focus, too: a screen reader then says where one has come to. */
function focusHeading(area: Element): void {
  const heading = area.querySelector('[role=heading], h1')
  if (!(heading instanceof HTMLElement)) return
  heading.tabIndex = -1
  heading.focus({ preventScroll: true })
}

export function useFocusOnPage(page: React.RefObject<View | null>, isOpened: boolean): void {
  useLayoutEffect(() => {
    if (!isOpened || !byKeyboard) return
    const element = page.current as unknown as HTMLElement
    const opener = document.activeElement as HTMLElement
    focusHeading(element)
    return () => {
      const leaving = document.activeElement
      if (!element.contains(leaving)) return
      // what slides out keeps the focus a little longer
      const isLost = () => [document.body, leaving].includes(document.activeElement as HTMLElement)
      setTimeout(() => isLost() && opener.focus({ preventScroll: true }))
    }
  }, [page, isOpened])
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
    if (!byKeyboard) return
    if (opener instanceof HTMLElement && opener.isConnected) opener.focus({ preventScroll: true })
    else focusHeading(element)
  }, [area, depth])
}

export const leavesFocus = {
  onMouseDown: (event: Event) => event.preventDefault(),
} as unknown as ViewProps
