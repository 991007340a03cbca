import { useEffect, useState, type ComponentType } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import type { ActiveSessionState } from '@/lib/active-session'
import { isChineseFirst, type CardSpec } from '@/lib/study/card-content'
import type { DeckExamples } from '@/lib/study/deck-content'
import type { FlashcardValues } from '@/lib/study/flashcard-settings'
import type { PracticeMode } from '@/lib/study/practice-modes'
import { afterTwoFrames } from '@/ui/after-two-frames'
import { useAutoPlay } from './use-auto-play'
import { VocabularyCard } from './VocabularyCard'
import { WritingCard } from './WritingCard'

type Props = {
  round: ActiveSessionState
  /** Counts the cards that were shown. */
  face: number
  spec: CardSpec | null
  settings: FlashcardValues
  published?: DeckExamples
  pull: SharedValue<number>
  onReveal: () => void
  onAnswer: (correct: boolean) => boolean
}

/** What is seen of a round's pile. */
export const ROUND_CARDS: Record<PracticeMode, ComponentType<Props>> = {
  vocabulary: VocabularyCards,
  strokes: ({ face, ...card }) => <WritingCard key={face} entryId={card.round.pile[0]!} {...card} />,
}

/** The card on top and the next one beneath. */
function VocabularyCards({ face, spec, ...card }: Props) {
  const { round, settings } = card
  const [current, next] = round.pile as [string, ...string[]]
  const isSeen = useIsSeen(face)
  useAutoPlay(
    spec,
    { chineseFirst: isChineseFirst(current, round, settings.direction), revealed: round.revealed },
    settings,
  )
  return (
    <>
      {next && isSeen && <VocabularyCard key={face + 1} entryId={next} onTop={false} {...card} />}
      <VocabularyCard key={face} entryId={current} onTop {...card} />
    </>
  )
}

/** Whether the card has been drawn: the next one can be made ready then, without keeping this one waiting. */
function useIsSeen(face: number): boolean {
  const [seen, setSeen] = useState(-1)
  useEffect(() => afterTwoFrames(() => setSeen(face)), [face])
  return seen === face
}
