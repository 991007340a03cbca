import { useState } from 'react'
import { ROUND_MAX } from '@/lib/study/practice-sources'
import { NameSheet } from '@/ui/sheets/NameSheet'

type Props = {
  visible: boolean
  title: string
  /** The size in use. */
  current: number
  onClose: () => void
  onSet: (size: number) => void
}

/** Asks for the number of words in a round. */
export function RoundSizeInputModal({ visible, title, current, onClose, onSet }: Props) {
  const [text, setText] = useState('')
  const size = Number(text)
  const close = () => {
    setText('')
    onClose()
  }
  return (
    <NameSheet
      visible={visible}
      title={title}
      placeholder={String(current)}
      keyboardType="number-pad"
      maxLength={String(ROUND_MAX).length}
      value={text}
      onChangeText={(typed) => setText(typed.replace(/\D/g, ''))}
      action="Set"
      canSubmit={size >= 1 && size <= ROUND_MAX}
      onSubmit={() => {
        onSet(size)
        close()
      }}
      onClose={close}
    />
  )
}
