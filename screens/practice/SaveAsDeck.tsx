import { useState } from 'react'
import { devWarn } from '@/lib/dev-log'
import { addWordsToDeck, createDeck } from '@/lib/study/decks'
import { suggestDeckName } from '@/lib/study/practice'
import type { PracticeSource } from '@/lib/study/practice-sources'
import { HeaderButton } from '@/ui/HeaderButton'
import { NameSheet } from '@/ui/sheets/NameSheet'

type Props = { source: PracticeSource; words: string[]; onSaved: () => void }

/** Keeps the words of a round as a deck. */
export function SaveAsDeck({ source, words, onSaved }: Props) {
  const [naming, setNaming] = useState(false)
  const [text, setText] = useState('')
  const name = text.trim()

  const open = () => {
    setText(suggestDeckName(source))
    setNaming(true)
  }
  const save = async () => {
    try {
      const { id } = await createDeck(name)
      await addWordsToDeck(id, words)
    } catch (error) {
      return devWarn('round not saved as a deck', error)
    }
    setNaming(false)
    onSaved()
  }
  return (
    <>
      <HeaderButton icon="bookmark-outline" label="Save as deck" onPress={open} />
      <NameSheet
        visible={naming}
        title="Save as Deck"
        placeholder="Deck name"
        action="Save"
        selectTextOnFocus
        value={text}
        onChangeText={setText}
        canSubmit={name !== ''}
        onSubmit={save}
        onClose={() => setNaming(false)}
      />
    </>
  )
}
