import { useEffect, useEffectEvent } from 'react'
import { Modal } from 'react-native'
import { onBackButton } from './back-button'
import type { ModalWindowProps } from './modal-window'

/** Keeps the focus inside and gives it back. Escape comes from the back button: Modal's own ignores typing aids. */
export function ModalWindow({ label, onBack, children }: ModalWindowProps) {
  const back = useEffectEvent(onBack)
  useEffect(
    () =>
      onBackButton(() => {
        back()
        return true
      }),
    [],
  )
  return (
    <Modal transparent aria-label={label}>
      {children}
    </Modal>
  )
}
