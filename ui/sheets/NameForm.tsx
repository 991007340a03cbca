import { View, type TextInput, type TextInputProps } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { TextField } from '@/ui/TextField'

export type NameFormProps = Pick<
  TextInputProps,
  'placeholder' | 'maxLength' | 'keyboardType' | 'selectTextOnFocus' | 'accessibilityLabel'
> & {
  value: string
  onChangeText: (text: string) => void
  /** What the button says. */
  action: string
  canSubmit: boolean
  onSubmit: () => void
  note?: string
  warn?: boolean
}

type Props = NameFormProps & { ref: React.Ref<TextInput> }

/** One field, what there is to say about its text, and the button that takes it. */
export function NameForm({ action, canSubmit, onSubmit, note, warn, accessibilityLabel, ...field }: Props) {
  const styles = useStyles()
  const submit = () => {
    if (canSubmit) onSubmit()
  }
  return (
    <View style={styles.form}>
      <View>
        <TextField aria-label={accessibilityLabel} returnKeyType="done" onSubmitEditing={submit} {...field} />
        {!!note && <ScaledText style={[styles.note, warn && styles.warning]}>{note}</ScaledText>}
      </View>
      <PrimaryButton title={action} disabled={!canSubmit} onPress={submit} />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  form: { paddingTop: 12, gap: 16 },
  note: { marginTop: 8, fontSize: 13, lineHeight: 18, color: palette.textMuted },
  warning: { color: palette.warning },
}))
