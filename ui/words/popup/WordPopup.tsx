import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react'
import type { TextInput } from 'react-native'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { MapOpenSource } from '@/lib/map/opening'
import type { Phrase } from '@/lib/topics/phrase'
import type { WordSide } from '@/lib/topics/side'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PopupPanels } from '@/ui/sheets/panels/PopupPanels'
import { usePopupPanels } from '@/ui/sheets/panels/use-popup-panels'
import { useOpenMap } from '@/ui/map/use-open-map'
import { useNavigateToWord } from '../navigate-to-word'
import { useDeckPicker } from '../use-deck-picker'
import { CardPanelContent } from './CardPanelContent'
import { CollapsedWord } from './CollapsedWord'
import { filedWord, panelLabel, showsSame, type CardPanel } from './panels'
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
  /** Puts a dish of a scanned menu on the order. */
  onOrder?: () => void
  /** It was opened from the map, which stays usable behind it. */
  fromMap?: boolean
  onCardHeight?: (height: number) => void
  ref?: Ref<BottomSheetHandle>
}

/** The card of a word, in a sheet. What is tapped in it slides over it in panels. */
export const WordPopup = ({ word, ...props }: Props) => word && <WordSheet word={word} {...props} />

function WordSheet({ word, side, onClose, onNavigate, ref, ...props }: Props & { word: SearchResult }) {
  const sheet = useRef<BottomSheetHandle>(null)
  useImperativeHandle(ref, () => ({ close: () => sheet.current?.close() }), [])
  const navigateToWord = useNavigateToWord()
  const openMap = useOpenMap()
  const panels = usePopupPanels<CardPanel>(word.id)
  const [picked, setPicked] = useState<{ id: string; side: WordSide }>()
  const shownSide = picked?.id === word.id ? picked.side : side
  const picker = useDeckPicker(filedWord(panels.shown))
  const naming = panels.open.at(-1)?.kind === 'newDeck'
  const nameField = useNameField(naming, () => picker.setNewDeckName(''))

  const close = () => sheet.current?.close()
  const open = (panel: CardPanel) => panels.push(panel, (other) => showsSame(other, panel))
  const actions = {
    onDeck: (word: SearchResult) => open({ kind: 'deck', word }),
    onWord: (other: SearchResult, side?: WordSide) =>
      other.id === word.id ? panels.popTo(0) : open({ kind: 'word', word: other, side }),
    onPhrase: (phrase: Phrase) => open({ kind: 'phrase', phrase }),
    onDetails(word: SearchResult, side?: WordSide) {
      close()
      ;(onNavigate ?? navigateToWord)(word, side)
    },
    onMap: props.fromMap
      ? undefined
      : (place: string, source: MapOpenSource) => {
          close()
          openMap(place, source)
        },
  }
  const labelFor = (panel: CardPanel | null) => (panel ? panelLabel(panel) : word.simplified)

  return (
    <BottomSheetModal
      ref={sheet}
      visible
      shows={word}
      onClose={onClose}
      onBackPress={panels.back}
      keyboardAvoiding={naming}
      modeless={props.fromMap}
      onCardHeight={props.onCardHeight}
      label={word.simplified}
    >
      <PopupPanels
        panels={panels}
        renderRoot={() => (
          <WordCard
            key={word.id}
            word={word}
            side={shownSide}
            onSide={(side) => setPicked({ id: word.id, side })}
            contextMeaning={props.contextMeaning}
            onClose={close}
            onOrder={props.onOrder}
            {...actions}
          />
        )}
        renderRow={() => <CollapsedWord word={word} side={shownSide} />}
        renderPanel={(panel, { prev, back }) => (
          <CardPanelContent
            panel={panel}
            back={{ label: labelFor(prev), onPress: back }}
            picker={picker}
            nameField={nameField}
            onNewDeck={(word) => open({ kind: 'newDeck', word })}
            {...actions}
          />
        )}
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
