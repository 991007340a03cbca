import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { DeckList, NewDeckButton } from './DeckList'
import { NewDeckForm } from './NewDeckForm'
import { useDeckPicker, type FiledWord } from './use-deck-picker'

type Props = {
  /** The word to file; the picker is there while there is one. */
  word: FiledWord | null | undefined
  onClose: () => void
}

/** Puts a word in the user's decks or takes it out of them. */
export const DeckPicker = ({ word, onClose }: Props) =>
  word && <DeckPickerBody word={word} onClose={onClose} />

function DeckPickerBody({ word, onClose }: { word: FiledWord; onClose: () => void }) {
  const picker = useDeckPicker(word)
  const [naming, setNaming] = useState(false)
  const sheet = useRef<BottomSheetHandle>(null)
  const input = useRef<TextInput>(null)

  const create = async () => {
    if (await picker.create()) setNaming(false)
  }
  const stopNaming = () => {
    setNaming(false)
    picker.setNewDeckName('')
  }
  const title = `Add ${word.simplified} to Deck`
  return (
    <>
      <BottomSheetModal ref={sheet} visible={!naming} onClose={onClose} label={title}>
        <PickerHeader
          title={title}
          after={
            <>
              <NewDeckButton onPress={() => setNaming(true)} />
              <SheetClose inline onPress={() => sheet.current?.close()} />
            </>
          }
        />
        <DeckList picker={picker} />
      </BottomSheetModal>
      <BottomSheetModal
        visible={naming}
        onClose={stopNaming}
        onShown={() => input.current?.focus()}
        keyboardAvoiding
        label="New Deck"
      >
        <PickerHeader title="New Deck" after={<SheetClose inline onPress={stopNaming} />} />
        <NewDeckForm picker={picker} inputRef={input} onCreate={create} />
      </BottomSheetModal>
    </>
  )
}
