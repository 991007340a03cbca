import { useRef } from 'react'
import { View, type TextInput, type TextInputProps } from 'react-native'
import { BottomSheetModal } from './BottomSheetModal'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PickerHeader } from './PickerHeader'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { SheetClose } from './SheetIconButton'
import { TextField } from '@/ui/TextField'

type Props = Pick<
  TextInputProps,
  'placeholder' | 'maxLength' | 'keyboardType' | 'selectTextOnFocus' | 'accessibilityLabel'
> & {
  visible: boolean
  title: string
  value: string
  onChangeText: (text: string) => void
  /** What the button says. */
  action: string
  canSubmit: boolean
  onSubmit: () => void
  onClose: () => void
  note?: string
  warn?: boolean
}

/** Asks for one name or number. */
export function NameSheet({
  visible,
  title,
  action,
  canSubmit,
  onSubmit,
  onClose,
  note,
  warn,
  accessibilityLabel = title,
  ...field
}: Props) {
  const styles = useStyles()
  const input = useRef<TextInput>(null)
  const submit = () => {
    if (canSubmit) onSubmit()
  }
  return (
    <BottomSheetModal
      visible={visible}
      onClose={onClose}
      onShown={() => input.current?.focus()}
      keyboardAvoiding
      label={title}
    >
      <PickerHeader title={title} after={<SheetClose inline onPress={onClose} />} />
      <View style={styles.form}>
        <View>
          <TextField
            ref={input}
            aria-label={accessibilityLabel}
            returnKeyType="done"
            onSubmitEditing={submit}
            {...field}
          />
          {!!note && <ScaledText style={[styles.note, warn && styles.warning]}>{note}</ScaledText>}
        </View>
        <PrimaryButton title={action} disabled={!canSubmit} onPress={submit} />
      </View>
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  form: { paddingTop: 12, gap: 16 },
  note: { marginTop: 8, fontSize: 13, lineHeight: 18, color: palette.textMuted },
  warning: { color: palette.warning },
}))
