import { useEffect, useRef, useState } from 'react'
import { Keyboard, type TextInput } from 'react-native'
import { checkPresetName, MAX_PRESET_NAME, type SavedPreset } from '@/lib/study/card-styles'
import { NameForm } from '@/ui/sheets/NameForm'
import { BackPill } from '@/ui/sheets/panels/BackPill'
import { PickerHeader } from '@/ui/sheets/PickerHeader'

type Props = {
  title: string
  backTo: string
  /** The style that gets a new name; none when one is saved. */
  renamed?: SavedPreset
  saved: readonly SavedPreset[]
  note?: string
  onBack: () => void
  onSave: (name: string) => void
}

/** Asks for the name of a style. */
export function NameStep({ title, backTo, renamed, saved, note, onBack, onSave }: Props) {
  const [typed, setTyped] = useState(renamed?.name ?? '')
  const input = useRef<TextInput>(null)
  useEffect(() => {
    const frame = requestAnimationFrame(() => input.current?.focus())
    return () => cancelAnimationFrame(frame)
  }, [])

  const check = checkPresetName(typed, saved, renamed?.id)
  const isTaken = !check.ok && check.reason === 'taken'
  return (
    <>
      <PickerHeader title={title} before={<BackPill label={backTo} onPress={onBack} />} />
      <NameForm
        ref={input}
        placeholder="Name"
        accessibilityLabel="Style name"
        maxLength={MAX_PRESET_NAME}
        selectTextOnFocus
        value={typed}
        onChangeText={setTyped}
        note={isTaken ? 'Another style has this name.' : note}
        warn={isTaken}
        action="Save"
        canSubmit={check.ok}
        onSubmit={() => {
          if (!check.ok) return
          Keyboard.dismiss()
          onSave(check.name)
        }}
      />
    </>
  )
}
