import { Text } from 'react-native'
import type { StudyFeature } from '@/lib/study/practice-sources'
import type { AppEvent } from '@/lib/events'
import { getSessionDays, HISTORY_DAYS } from '@/lib/study/study-days'
import { makeStyles } from '@/ui/make-styles'
import { ScrollPage } from '@/ui/ScrollPage'
import type { OpenStudyPage } from '../study-navigation'
import { useStudyData } from '../use-study-data'
import { StudyHistory } from './StudyHistory'

type Props = { feature: StudyFeature; onBack?: () => void; openPage?: OpenStudyPage }

const NOTHING_YET: Record<StudyFeature, string> = {
  learn:
    'Nothing here yet. Every round of new words you finish is kept, so you can come back and go over any of it again.',
  review:
    'Nothing here yet. Every round you finish is kept, with its words and the ones you missed, so you can come back and practice any of it again.',
}

const FINISHED_ROUNDS: AppEvent[] = ['srs-changed', 'data-cleared']

/** All days of a history. */
export function StudyHistoryPage({ feature, onBack, openPage }: Props) {
  const styles = useStyles()
  const days = useStudyData(() => getSessionDays(feature), { events: FINISHED_ROUNDS })
  return (
    <ScrollPage title={feature === 'learn' ? 'Learn history' : 'Review history'} onBack={onBack}>
      {days.length === 0 ? (
        <Text style={styles.empty}>{NOTHING_YET[feature]}</Text>
      ) : (
        <>
          <StudyHistory days={days} feature={feature} separate openFirst openPage={openPage} />
          <Text style={styles.caption}>
            {`The last ${HISTORY_DAYS} days you practiced. Days off don't count, so a break never pushes anything out.`}
          </Text>
        </>
      )}
    </ScrollPage>
  )
}

const useStyles = makeStyles((palette) => ({
  empty: { fontSize: 14, lineHeight: 20, color: palette.textMuted },
  caption: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
