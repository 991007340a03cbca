import { useRef, useState } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { useBackButton } from '@/ui/use-back-button'
import { useNavigateToWord } from '../navigate-to-word'
import { CornerClose } from './CornerClose'
import { UnknownWordCard, type UnknownText } from './UnknownWordCard'
import { WordPopup } from './WordPopup'

type Props = Omit<UnknownText, 'word'> & {
  /** Nothing is shown without one. */
  word: string | null | undefined
  onClose: () => void
  onNavigate?: (word: SearchResult) => void
}

/** The sheet of a text that the dictionary lacks. The card of a word in it takes its place until it is closed. */
export const UnknownWordPopup = ({ word, ...props }: Props) =>
  word ? <UnknownWordSheet key={word} word={word} {...props} /> : null

function UnknownWordSheet({ onClose, onNavigate, ...unknown }: Props & { word: string }) {
  const sheet = useRef<BottomSheetHandle>(null)
  const [picked, setPicked] = useState<SearchResult | null>(null)
  const navigateToWord = useNavigateToWord()
  // The cards are asked first. Between them there is nothing to close, and the page stays
  useBackButton(() => {})
  const open = (word: SearchResult) => {
    onClose()
    ;(onNavigate ?? navigateToWord)(word)
  }
  return (
    <>
      <BottomSheetModal ref={sheet} visible={!picked} onClose={onClose} label={unknown.word}>
        <UnknownWordCard {...unknown} onSelect={setPicked} />
        <CornerClose onPress={() => sheet.current?.close()} />
      </BottomSheetModal>
      <WordPopup word={picked} onClose={() => setPicked(null)} onNavigate={open} />
    </>
  )
}
