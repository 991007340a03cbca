import type { ComponentType } from 'react'
import { Text, View } from 'react-native'
import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import type { PracticeMode } from '@/lib/study/practice-modes'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { CardStylePreview } from './CardStylePreview'
import { PracticeModeTabs } from './PracticeModeTabs'
import { StrokeOptions } from './StrokeOptions'
import { VocabularyOptions } from './VocabularyOptions'

type Props = {
  settings: FlashcardSettings
  /** For a round of Review, which has an order of its own. */
  reviewContext?: boolean
  /** For a round of Learn. */
  vocabOnly?: boolean
}

const OPTIONS: Record<PracticeMode, ComponentType<{ s: FlashcardSettings; isReview?: boolean }>> = {
  vocabulary: VocabularyOptions,
  strokes: StrokeOptions,
}

/** Everything that can be chosen about cards and rounds, and how a card looks with it. */
export function PracticeSetup({ settings, reviewContext, vocabOnly }: Props) {
  const styles = useStyles()
  const isLocked = !!(reviewContext || vocabOnly)
  const mode = isLocked ? 'vocabulary' : settings.fcMode
  const Options = OPTIONS[mode]
  return (
    <View style={styles.panel}>
      <CardStylePreview settings={settings} mode={mode} />
      <View>
        <SectionTitle title="Mode" />
        <PracticeModeTabs mode={mode} locked={isLocked} onChange={settings.setFcMode} />
      </View>
      <Options s={settings} isReview={reviewContext} />
      <Text style={styles.note}>One style for Learn, Review and every deck.</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  panel: { gap: 22 },
  note: { fontSize: 13, textAlign: 'center', color: palette.textMuted },
}))
