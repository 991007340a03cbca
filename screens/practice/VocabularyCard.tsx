import { useEffect, useMemo, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { Inert } from '@/platform/inert'
import { moveFocus } from '@/platform/focus'
import type { ActiveSessionState } from '@/lib/active-session'
import { answerLabel, cardSpec, cardVisibility, frontLabel, isChineseFirst } from '@/lib/study/card-content'
import type { DeckExamples } from '@/lib/study/deck-content'
import type { FlashcardValues } from '@/lib/study/flashcard-settings'
import { spoken } from '@/ui/spoken'
import { useAnnounced } from '@/ui/use-announced'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import { CardFooter } from './CardFooter'
import { FittedCard } from './FittedCard'
import { PracticeProgress } from './PracticeProgress'
import { SwipeCard } from './SwipeCard'

type Props = {
  entryId: string
  round: ActiveSessionState
  settings: FlashcardValues
  published?: DeckExamples
  /** False for the next card, which waits beneath. */
  onTop: boolean
  pull: SharedValue<number>
  onReveal: () => void
  onAnswer: (correct: boolean) => boolean
}

/** Asks what a word means, or how it is said in Chinese. */
export function VocabularyCard({ entryId, round, settings, published, onTop, pull, ...props }: Props) {
  const { onReveal, onAnswer } = props
  const { exampleIdx } = round
  const spec = useMemo(
    () => cardSpec(entryId, exampleIdx, settings, published),
    [entryId, exampleIdx, settings, published],
  )
  const [popup, setPopup] = useState(false)
  const revealed = onTop && round.revealed
  const chineseFirst = isChineseFirst(entryId, round, settings.direction)
  const shows = cardVisibility(chineseFirst, revealed, settings)
  useAnnounced(revealed && spec && answerLabel(spec, chineseFirst))
  if (!spec) return null

  return (
    <>
      <SwipeCard armed={revealed} onTop={onTop} pull={pull} onAnswer={onAnswer}>
        <PracticeProgress round={round} aria-hidden={!onTop} />
        <Inert on={!revealed} style={styles.content}>
          <FittedCard spec={spec} shows={shows} onHanziPress={() => setPopup(true)} />
          <CardFooter ready={revealed} hint="Tap to reveal" onAnswer={onAnswer} />
        </Inert>
        {onTop && !revealed && <Front label={frontLabel(spec, shows)} onPress={onReveal} />}
      </SwipeCard>
      {popup && <WordPopup word={spec.word} onClose={() => setPopup(false)} />}
    </>
  )
}

/** Until the answer shows, the whole card is one button. */
function Front({ label, onPress }: { label: string; onPress: () => void }) {
  const button = useRef<View>(null)
  useEffect(() => moveFocus(button.current), [])
  return (
    <Pressable
      ref={button}
      role="button"
      {...spoken(label)}
      aria-label={label}
      accessibilityHint="Shows the answer"
      onPress={onPress}
      style={styles.front}
    />
  )
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  // the card cuts off what lies outside
  front: { ...StyleSheet.absoluteFill, outlineOffset: -4, borderRadius: 20 },
})
