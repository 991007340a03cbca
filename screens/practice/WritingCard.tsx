import { useMemo, useState } from 'react'
import { View } from 'react-native'
import type { ActiveSessionState } from '@/lib/active-session'
import { lookupEntry } from '@/lib/dictionary/lookup'
import type { FlashcardValues } from '@/lib/study/flashcard-settings'
import { CardFooter } from './CardFooter'
import { useCardLook } from './card-look'
import { PracticeProgress } from './PracticeProgress'
import { StrokeCard } from './StrokeCard'

type Props = {
  entryId: string
  round: ActiveSessionState
  settings: FlashcardValues
  onAnswer: (correct: boolean) => boolean
}

/** Asks how a word is written. The learner judges the result. */
export function WritingCard({ entryId, round, settings, onAnswer }: Props) {
  const look = useCardLook()
  const word = useMemo(() => lookupEntry(entryId), [entryId])
  const [ready, setReady] = useState(false)
  if (!word) return null
  return (
    <View style={look.card}>
      <StrokeCard
        word={word}
        settings={settings}
        progress={<PracticeProgress round={round} />}
        answers={
          <CardFooter
            ready={ready}
            hint={[...word.simplified].length > 1 ? 'Draw the word' : 'Draw the character'}
            onAnswer={onAnswer}
          />
        }
        onReady={() => setReady(true)}
      />
    </View>
  )
}
