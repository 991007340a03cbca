import { useRef } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { WordSide } from '@/lib/topics/side'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { useNavigateToWord } from '../navigate-to-word'
import { CornerClose } from './CornerClose'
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

/** The card of a word, in a sheet. */
export function WordPopup({ word, side, onClose, onNavigate, contextMeaning }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  const navigateToWord = useNavigateToWord()
  if (!word) return null
  const close = () => sheet.current?.close()
  const openPage = () => {
    close()
    ;(onNavigate ?? navigateToWord)(word, side)
  }
  return (
    <BottomSheetModal ref={sheet} visible onClose={onClose} label={word.simplified}>
      <WordCard word={word} contextMeaning={contextMeaning} onDetails={openPage} />
      <CornerClose onPress={close} />
    </BottomSheetModal>
  )
}
