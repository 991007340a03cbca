import { useEffect } from 'react'
import { Text, View } from 'react-native'
import { readReviewPage, type ReviewPageModel } from '@/lib/study/review-page'
import {
  REVIEW_DIFFICULTIES,
  ROUND_SIZES,
  setReviewDifficulty,
  setRoundSize,
  type ReviewDifficulty,
} from '@/lib/study/review-settings'
import { setStartMode } from '@/lib/study/start-mode'
import { useTheme } from '@/lib/theme/theme'
import { Card } from '@/ui/Card'
import { EmptyState } from '@/ui/EmptyState'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle, TitleTextLink } from '@/ui/SectionTitle'
import { RecentHistory } from '../history/StudyHistory'
import { Legend } from '../Legend'
import { openStudyPage, type OpenStudyPage } from '../study-navigation'
import { StudyHomePage } from '../StudyHomePage'
import { OptionRow } from '../OptionRow'
import { RoundSizeRow, StudyOptions } from '../StudyOptions'
import { useStudyData } from '../use-study-data'
import { ReviewFrom } from './ReviewFrom'

type Props = { onBack?: () => void; openPage?: OpenStudyPage }

/** How the words that were answered once are doing, and how they come back. */
export function ReviewHome({ onBack, openPage = openStudyPage }: Props) {
  const styles = useStyles()
  const page = useStudyData(readReviewPage, { isDaily: true })
  useEffect(() => setStartMode('review'), [])

  const hasWords = page.reviewed + page.buckets.retired > 0
  return (
    <StudyHomePage feature="review" isPaused={page.isPaused} canStart={page.canStart} onBack={onBack}>
      {hasWords ? (
        <View>
          <SectionTitle
            title="Your words"
            right={
              <TitleTextLink
                text="View all"
                onPress={() => openPage({ page: 'words', params: { scope: 'all' } })}
              />
            }
          />
          <View style={styles.words}>
            <WordsCard page={page} />
            <ReviewFrom label={page.scopeLabel} />
          </View>
        </View>
      ) : (
        <Card>
          <EmptyState
            icon="refresh"
            title="No words yet"
            text="Every word you answer on a card lands here."
          />
        </Card>
      )}
      <ReviewOptions page={page} />
      <RecentHistory days={page.days} feature="review" openPage={openPage} />
      <Text style={styles.foot}>
        Words come back shortly before you would forget them. A missed word comes back the next day.
      </Text>
    </StudyHomePage>
  )
}

function WordsCard({ page: { dueLine, reviewed, buckets } }: { page: ReviewPageModel }) {
  const palette = useTheme()
  const styles = useStyles()
  const { solid, practicing, weak } = buckets
  const parts: [color: string, count: number, name: string][] = [
    [palette.success, solid, 'solid'],
    [palette.accent, practicing, 'practicing'],
    [palette.danger, weak, 'weak'],
  ]
  return (
    <Card>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.due}>
          {dueLine}
        </Text>
        <Text style={styles.total}>{reviewed.toLocaleString()}</Text>
      </View>
      {reviewed > 0 && (
        <>
          <View style={styles.bar}>
            {parts.map(
              ([color, count, name]) =>
                count > 0 && <View key={name} style={{ flex: count, backgroundColor: color }} />,
            )}
          </View>
          <Legend items={parts.map(([color, count, name]) => [color, `${count} ${name}`])} />
        </>
      )}
    </Card>
  )
}

const DIFFICULTIES: Record<ReviewDifficulty, [label: string, description: string]> = {
  softer: ['Softer', 'Picks words you still mostly remember'],
  balanced: ['Balanced', 'Picks fading words, with a few hard ones'],
  harder: ['Harder', 'Picks words closer to forgotten'],
}

function ReviewOptions({ page: { roundSize, difficulty } }: { page: ReviewPageModel }) {
  const [label, description] = DIFFICULTIES[difficulty]
  const next = (REVIEW_DIFFICULTIES.indexOf(difficulty) + 1) % REVIEW_DIFFICULTIES.length
  return (
    <StudyOptions summary={`${roundSize} per round · ${label.toLowerCase()}`}>
      <RoundSizeRow label="Words per round" size={roundSize} steps={ROUND_SIZES} onChange={setRoundSize} />
      <OptionRow
        label="Difficulty"
        description={description}
        value={label}
        onPress={() => setReviewDifficulty(REVIEW_DIFFICULTIES[next]!)}
      />
    </StudyOptions>
  )
}

const useStyles = makeStyles((palette) => ({
  words: { gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  due: { flex: 1, fontSize: 15, color: palette.text },
  total: { fontSize: 15, fontWeight: '600', fontVariant: ['tabular-nums'], color: palette.text },
  bar: { flexDirection: 'row', gap: 2, height: 6, marginTop: 12, borderRadius: 3, overflow: 'hidden' },
  foot: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
