import { useState } from 'react'
import { nextDeckRoundSize } from '@/lib/study/deck-round-size'
import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import { QUICK_ROUND_SIZE } from '@/lib/study/practice-sources'
import { OptionRow } from '../OptionRow'
import { RoundSizeInputModal } from '../RoundSizeInputModal'
import { PillRow, type Choice } from './PillRow'

const ORDERS: Choice<FlashcardSettings['order']>[] = [
  ['inorder', 'In order', 'Deck order'],
  ['shuffled', 'Shuffled', 'Random order'],
  ['weak', 'Weak 1st', 'Weakest words first'],
]

const MISSED_MODES: Choice<FlashcardSettings['missedMode']>[] = [
  ['onepass', 'One pass', 'Misses do not return'],
  ['soon', 'Soon', 'Back a few cards later'],
  ['spaced', 'Spaced', 'Gap scales with the pile'],
  ['endround', 'End round', 'After the whole deck'],
]

/** How a round goes. Those of Review always go the same way. */
export const roundRows = (s: FlashcardSettings, isReview = false) => [
  <PillRow
    key="order"
    label="Card order"
    value={isReview ? 'shuffled' : s.order}
    choices={ORDERS}
    onChange={s.setOrder}
    locked={isReview}
  />,
  <PillRow
    key="missed"
    label="Missed cards"
    value={isReview ? 'spaced' : s.missedMode}
    choices={MISSED_MODES}
    off="onepass"
    onChange={s.setMissedMode}
    locked={isReview}
  />,
  <DeckRoundRow key="size" size={s.deckRound} onChange={s.setDeckRound} />,
]

type DeckRoundProps = {
  size: FlashcardSettings['deckRound']
  onChange: FlashcardSettings['setDeckRound']
}

function DeckRoundRow({ size, onChange }: DeckRoundProps) {
  const [typing, setTyping] = useState(false)
  const label = 'Cards per deck round'
  return (
    <>
      <OptionRow
        label={label}
        description="Tap to cycle · Hold to type any number"
        value={size === 'all' ? 'All' : String(size)}
        onPress={() => onChange(nextDeckRoundSize(size))}
        onLongPress={() => setTyping(true)}
      />
      <RoundSizeInputModal
        visible={typing}
        title={label}
        current={size === 'all' ? QUICK_ROUND_SIZE : size}
        onClose={() => setTyping(false)}
        onSet={onChange}
      />
    </>
  )
}
