import { useEffect, useEffectEvent, useLayoutEffect, useRef, type RefObject } from 'react'
import { Modal } from 'react-native'
import { onBackButton } from './back-button'
import type { ModalWindowProps } from './modal-window'

let windows = 0
/** Had the focus before the first of the windows that are open. */
let opener: HTMLElement | null = null

/** Modal itself gives the focus back to a window that has gone when another one had taken its place. */
function useFocusReturn(): void {
  useLayoutEffect(() => {
    const focused = document.activeElement as HTMLElement
    if (windows++ === 0 && focused !== document.body) opener = focused
    return () => {
      windows--
      setTimeout(() => windows === 0 && document.activeElement === document.body && opener?.focus())
    }
  }, [])
}

/** Stands behind a Modal, since what is gone is cleared away in the order in which it stood. */
function KeptFocus({ on }: { on: RefObject<HTMLElement | null> }) {
  useEffect(() => () => on.current?.focus({ preventScroll: true }), [on])
  return null
}

/** Keeps the focus inside and gives it back. Escape comes from the back button: Modal's own ignores typing aids. */
export function ModalWindow({ label, describedBy, onBack, children }: ModalWindowProps) {
  const back = useEffectEvent(onBack)
  useFocusReturn()
  // Modal gives the focus back even if it is in a window that has opened meanwhile: there it stays where it was
  const elsewhere = useRef<HTMLElement>(null)
  useEffect(() => () => void (elsewhere.current = document.activeElement as HTMLElement), [])
  // before it can be seen, so that no press passes it by
  useLayoutEffect(
    () =>
      onBackButton(() => {
        back()
        return true
      }),
    [],
  )
  return (
    <>
      <Modal transparent aria-label={label} aria-describedby={describedBy}>
        {children}
      </Modal>
      <KeptFocus on={elsewhere} />
    </>
  )
}
