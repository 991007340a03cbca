import type { ReactNode } from 'react'
import { Modal } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'

export type ModalWindowProps = {
  /** What a screen reader calls it. */
  label?: string
  /** The id of the text that it reads with the name. */
  describedBy?: string
  onBack: () => void
  children: ReactNode
}

/** A see-through window over everything else, system bars included. */
export function ModalWindow({ onBack, children }: ModalWindowProps) {
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={onBack}>
      <GestureHandlerRootView style={{ flex: 1 }}>{children}</GestureHandlerRootView>
    </Modal>
  )
}
