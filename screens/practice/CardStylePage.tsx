import { ScrollView, Text, View } from 'react-native'
import type { ActiveSessionState } from '@/lib/active-session'
import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import type { PracticeSource } from '@/lib/study/practice-sources'
import { PracticeSetup } from '@/screens/flashcards/card-style/PracticeSetup'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { CardAction, CardActions } from './CardActions'
import { PracticeProgress } from './PracticeProgress'

type Props = {
  source: PracticeSource
  round: ActiveSessionState
  settings: FlashcardSettings
  onContinue: () => void
}

/** Covers a round while its learner changes how its cards look. */
export function CardStylePage({ source, round, settings, onContinue }: Props) {
  const styles = useStyles()
  const { doneCount, totalCards } = round
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.body, { paddingBottom: 16 + useTabBarInset() }]}
    >
      <View style={styles.card}>
        <Text style={styles.title}>
          Card {Math.min(doneCount + 1, totalCards)} of {totalCards}
        </Text>
        <PracticeProgress round={round} style={styles.progress} />
        <Text style={styles.hint}>Changes apply to this card right away</Text>
        <CardActions>
          <CardAction title="Continue" icon="play" primary onPress={onContinue} />
        </CardActions>
      </View>
      <PracticeSetup
        settings={settings}
        reviewContext={source.kind === 'review'}
        vocabOnly={source.kind === 'learn'}
      />
    </ScrollView>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { position: 'absolute', inset: 0, backgroundColor: palette.bg },
  body: { ...focusedContent, gap: 22, padding: 16 },
  card: {
    paddingTop: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  title: { paddingHorizontal: 14, fontSize: 15, fontWeight: '600', color: palette.text },
  progress: { height: 36, paddingHorizontal: 14, marginBottom: 6 },
  hint: { paddingHorizontal: 14, fontSize: 13, color: palette.textMuted },
}))
