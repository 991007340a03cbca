import { ScrollView, Text, View } from 'react-native'
import type { ActiveSessionState } from '@/lib/active-session'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { CardAction, CardActions } from './CardActions'
import { PracticeProgress } from './PracticeProgress'

/** Covers a round while its learner looks at what can be changed about it. */
export function CardStylePage({ round, onContinue }: { round: ActiveSessionState; onContinue: () => void }) {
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
        <CardActions>
          <CardAction title="Continue" icon="play" primary onPress={onContinue} />
        </CardActions>
      </View>
    </ScrollView>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { position: 'absolute', inset: 0, backgroundColor: palette.bg },
  body: { ...focusedContent, padding: 16 },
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
}))
