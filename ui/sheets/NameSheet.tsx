import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { BottomSheetModal } from './BottomSheetModal'
import { NameForm, type NameFormProps } from './NameForm'
import { PickerHeader } from './PickerHeader'
import { SheetClose } from './SheetIconButton'

type Props = NameFormProps & { visible: boolean; title: string; onClose: () => void }

/** Asks for one name or number. */
export function NameSheet({ visible, title, onClose, ...form }: Props) {
  const input = useRef<TextInput>(null)
  return (
    <BottomSheetModal
      visible={visible}
      onClose={onClose}
      onShown={() => input.current?.focus()}
      keyboardAvoiding
      label={title}
    >
      <PickerHeader title={title} after={<SheetClose inline onPress={onClose} />} />
      <NameForm ref={input} accessibilityLabel={title} {...form} />
    </BottomSheetModal>
  )
}
