import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { Inert } from '@/platform/inert'
import type { ActiveSessionState } from '@/lib/active-session'
import { cardSpec } from '@/lib/study/card-content'
import { useFlashcardSettings } from '@/lib/study/flashcard-settings'
import { rulesOf, type PracticeRound } from '@/lib/study/practice'
import type { PracticeSource } from '@/lib/study/practice-sources'
import type { SessionResult } from '@/lib/study/round'
import type { PracticeMode } from '@/lib/study/practice-modes'
import { useTheme } from '@/lib/theme/theme'
import { HeaderButton } from '@/ui/HeaderButton'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { useBackButton } from '@/ui/use-back-button'
import { CardAudio } from './CardAudio'
import { CardStylePage } from './CardStylePage'
import { ROUND_CARDS } from './RoundCards'
import { useDeckExamples } from './use-deck-examples'
import { useRound } from './use-round'

type Props = {
  source: PracticeSource
  round: PracticeRound
  onPause: (round: ActiveSessionState) => void
  onFinish: (mode: PracticeMode, result: SessionResult) => void
  onLeave: () => void
  onRestart: () => void
  onEnd: () => void
}

/** A round being played: its card on top, the next one beneath, and a page over both for its options. */
export function RoundPage({ source, round: played, onPause, onFinish, onLeave, onRestart, onEnd }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const settings = useFlashcardSettings()
  const rules = rulesOf(source, played, settings)
  const { round, face, reveal, answer } = useRound(played.start, rules, {
    onPause,
    onFinish: (result) => onFinish(rules.mode, result),
  })
  const current = round.pile[0]!
  const { exampleIdx } = round
  const published = useDeckExamples(source)
  const spec = useMemo(
    () => cardSpec(current, exampleIdx, settings, published),
    [current, exampleIdx, settings, published],
  )

  const [styling, setStyling] = useState(false)
  const goOn = () => setStyling(false)
  useBackButton(goOn, styling)

  const pull = useSharedValue(0)
  const Cards = ROUND_CARDS[rules.mode]
  return (
    <View style={styles.page}>
      <PageHeader title={played.title} onBack={styling ? goOn : onLeave}>
        {styling ? (
          <>
            <HeaderButton icon="refresh" label="Restart round" onPress={onRestart} />
            <HeaderButton
              icon="stop-circle-outline"
              label="End round"
              color={palette.danger}
              onPress={onEnd}
            />
          </>
        ) : (
          <>
            {spec && <CardAudio spec={spec} mode={rules.mode} exampleMode={settings.exampleMode} />}
            <HeaderButton icon="options-outline" label="Card style" onPress={() => setStyling(true)} />
          </>
        )}
      </PageHeader>
      <View style={styles.page}>
        <Inert on={styling} style={styles.cards}>
          <Cards
            round={round}
            face={face}
            spec={spec}
            settings={settings}
            published={published}
            pull={pull}
            onReveal={reveal}
            onAnswer={answer}
          />
        </Inert>
        {styling && <CardStylePage source={source} round={round} settings={settings} onContinue={goOn} />}
      </View>
    </View>
  )
}

const useStyles = makeStyles(() => ({
  page: { flex: 1 },
  cards: { ...focusedContent, flex: 1 },
}))
