import type { Ref } from 'react'
import type { TextInput } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { BackPill } from '@/ui/sheets/panels/BackPill'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { DeckList, NewDeckButton } from '../DeckList'
import { NewDeckForm } from '../NewDeckForm'
import type { DeckPickerState } from '../use-deck-picker'
import type { CardPanel } from './panels'
import { UnknownWordCard } from './UnknownWordCard'
import { WordCard, type WordCardActions } from './WordCard'

type Props = WordCardActions & {
  panel: CardPanel
  back: { label: string; onPress: () => void }
  picker: DeckPickerState
  nameField: Ref<TextInput>
  onNewDeck: (word: SearchResult) => void
}

/** A panel over the card of a word: another word, a phrase, the decks, or the form for a new one. */
export function CardPanelContent({ panel, back, picker, nameField, onNewDeck, ...actions }: Props) {
  if (panel.kind === 'word') return <WordCard word={panel.word} side={panel.side} back={back} {...actions} />

  const backPill = <BackPill {...back} />
  if (panel.kind === 'phrase') {
    const { text, pinyin, meaning, parts } = panel.phrase
    return (
      <>
        {backPill}
        <UnknownWordCard
          word={text}
          pinyin={pinyin}
          contextMeaning={meaning}
          parts={parts}
          onSelect={actions.onWord}
        />
      </>
    )
  }
  if (panel.kind === 'deck')
    return (
      <>
        <PickerHeader
          title="Add to Deck"
          before={backPill}
          after={<NewDeckButton onPress={() => onNewDeck(panel.word)} />}
        />
        <DeckList picker={picker} inPanel />
      </>
    )
  const create = async () => {
    if (await picker.create()) back.onPress()
  }
  return (
    <>
      <PickerHeader title="New Deck" before={backPill} />
      <NewDeckForm picker={picker} inputRef={nameField} onCreate={create} />
    </>
  )
}
