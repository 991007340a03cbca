import { useEffect, useEffectEvent, useRef, type Ref } from 'react'
import type { TextInput } from 'react-native'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { WordSide } from '@/lib/topics/side'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { BackPill } from '@/ui/sheets/panels/BackPill'
import { PopupPanels } from '@/ui/sheets/panels/PopupPanels'
import { usePopupPanels } from '@/ui/sheets/panels/use-popup-panels'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { DeckList, NewDeckButton } from '../DeckList'
import { useNavigateToWord } from '../navigate-to-word'
import { NewDeckForm } from '../NewDeckForm'
import { useDeckPicker } from '../use-deck-picker'
import { CollapsedWord } from './CollapsedWord'
import { panelLabel, showsSame, type CardPanel } from './panels'
import { UnknownWordCard } from './UnknownWordCard'
import { WordCard } from './WordCard'

type Props = {
  /** Nothing is shown without one. */
  word: SearchResult | null
  /** The side to begin with, for a word that is both an animal and a food. */
  side?: WordSide
  /** It has gone, whatever closed it: the caller drops the word now. */
  onClose: () => void
  /** Opens the page of a word; by default it opens as from anywhere in the app. */
  onNavigate?: (word: SearchResult, side?: WordSide) => void
  /** What the word means where it was tapped. */
  contextMeaning?: string | null
}

/** The card of a word, in a sheet. What is tapped in it slides over it in panels. */
export const WordPopup = ({ word, ...props }: Props) => word && <WordSheet word={word} {...props} />

function WordSheet({ word, side, onClose, onNavigate, contextMeaning }: Props & { word: SearchResult }) {
  const sheet = useRef<BottomSheetHandle>(null)
  const navigateToWord = useNavigateToWord()
  const panels = usePopupPanels<CardPanel>(word.id)
  const filed = panels.shown.find((panel) => panel.kind === 'deck')
  const picker = useDeckPicker(filed?.word)
  const naming = panels.open.at(-1)?.kind === 'newDeck'
  const nameField = useNameField(naming, () => picker.setNewDeckName(''))

  const close = () => sheet.current?.close()
  const open = (panel: CardPanel) => panels.push(panel, (other) => showsSame(other, panel))
  const actions = {
    onDeck: (word: SearchResult) => open({ kind: 'deck', word }),
    onWord: (other: SearchResult, side?: WordSide) =>
      other.id === word.id ? panels.popTo(0) : open({ kind: 'word', word: other, side }),
    onDetails(word: SearchResult, side?: WordSide) {
      close()
      ;(onNavigate ?? navigateToWord)(word, side)
    },
  }
  const labelFor = (panel: CardPanel | null) => (panel ? panelLabel(panel) : word.simplified)

  const renderPanel = (panel: CardPanel, { prev, back }: { prev: CardPanel | null; back: () => void }) => {
    const backPill = <BackPill label={labelFor(prev)} onPress={back} />
    switch (panel.kind) {
      case 'word':
        return (
          <WordCard
            word={panel.word}
            side={panel.side}
            back={{ label: labelFor(prev), onPress: back }}
            {...actions}
          />
        )
      case 'phrase': {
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
      case 'deck':
        return (
          <>
            <PickerHeader
              title="Add to Deck"
              before={backPill}
              after={<NewDeckButton onPress={() => open({ kind: 'newDeck', word: panel.word })} />}
            />
            <DeckList picker={picker} inPanel />
          </>
        )
      case 'newDeck':
        return (
          <>
            <PickerHeader title="New Deck" before={backPill} />
            <NewDeckForm
              picker={picker}
              inputRef={nameField}
              onCreate={async () => {
                if (await picker.create()) back()
              }}
            />
          </>
        )
    }
  }
  return (
    <BottomSheetModal
      ref={sheet}
      visible
      onClose={onClose}
      onBackPress={panels.back}
      keyboardAvoiding={naming}
      label={word.simplified}
    >
      <PopupPanels
        panels={panels}
        renderRoot={() => (
          <WordCard word={word} side={side} contextMeaning={contextMeaning} onClose={close} {...actions} />
        )}
        renderRow={() => <CollapsedWord word={word} />}
        renderPanel={renderPanel}
        labelFor={labelFor}
        scrollsItself={({ kind }) => kind === 'deck'}
      />
    </BottomSheetModal>
  )
}

/** The field for a deck's name has the keyboard as long as its panel is on top. */
function useNameField(onTop: boolean, clear: () => void): Ref<TextInput> {
  const field = useRef<TextInput>(null)
  const leave = useEffectEvent(() => {
    dismissKeyboard()
    clear()
  })
  useEffect(() => {
    if (!onTop) return
    field.current?.focus()
    return () => leave()
  }, [onTop])
  return field
}
