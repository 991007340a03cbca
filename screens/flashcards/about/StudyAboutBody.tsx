import { View } from 'react-native'
import type { StudyFeature } from '@/lib/study/practice-sources'
import { ScaledText } from '@/ui/font-scale'
import { useAboutSheetStyles } from '@/ui/sheets/about-sheet-styles'
import { STUDY_ABOUT } from './content'
import { ModeDiagram, RoundDiagram, TimingDiagram } from './diagrams'

const DIAGRAMS = { modes: ModeDiagram, timing: TimingDiagram, round: RoundDiagram }

/** How Learn or Review works. */
export function StudyAboutBody({ feature }: { feature: StudyFeature }) {
  const styles = useAboutSheetStyles()
  const { lede, topics } = STUDY_ABOUT[feature]
  return (
    <>
      <ScaledText style={styles.lede}>{lede}</ScaledText>
      {topics.map(({ title, body, diagram }) => {
        const Diagram = diagram && DIAGRAMS[diagram]
        return (
          <View key={title} style={styles.topic}>
            <ScaledText role="heading" aria-level={2} style={styles.topicTitle}>
              {title}
            </ScaledText>
            <ScaledText style={styles.body}>{body}</ScaledText>
            {Diagram && (
              <View style={styles.diagram}>
                <Diagram />
              </View>
            )}
          </View>
        )
      })}
    </>
  )
}
