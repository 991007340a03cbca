import type { Ref } from 'react'
import { View, type TextInput } from 'react-native'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { TextField } from '@/ui/TextField'
import type { DeckPickerState } from './use-deck-picker'

type Props = {
  picker: DeckPickerState
  /** The text field, to be focused once it can be seen. */
  inputRef?: Ref<TextInput>
  onCreate: () => void
}

export function NewDeckForm({ picker: { newDeckName, setNewDeckName }, inputRef, onCreate }: Props) {
  const styles = useStyles()
  return (
    <View style={styles.form}>
      <TextField
        ref={inputRef}
        value={newDeckName}
        onChangeText={setNewDeckName}
        placeholder="Deck name"
        aria-label="Deck name"
        returnKeyType="done"
        onSubmitEditing={onCreate}
      />
      <PrimaryButton title="Create" disabled={!newDeckName.trim()} onPress={onCreate} />
    </View>
  )
}

const useStyles = makeStyles(() => ({ form: { gap: 16, paddingTop: 12 } }))
