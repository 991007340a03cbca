import { useEffect } from 'react'
import { Text, View, type ScrollView } from 'react-native'
import { useAnimatedRef } from 'react-native-reanimated'
import { readLearnPage, type LearnPageModel } from '@/lib/study/learn-page'
import { LEARN_ORDERS, LEARN_ROUND_SIZES, setLearnOrder, setLearnRoundSize } from '@/lib/study/learn-rounds'
import { setStartMode } from '@/lib/study/start-mode'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle, TitleTextLink } from '@/ui/SectionTitle'
import { RecentHistory } from '../history/StudyHistory'
import { openStudyPage, type OpenStudyPage } from '../study-navigation'
import { StudyHomePage } from '../StudyHomePage'
import { OptionRow } from '../OptionRow'
import { RoundSizeRow, StudyOptions } from '../StudyOptions'
import { useStudyData } from '../use-study-data'
import { LearnFollowing } from './LearnFollowing'
import { LearnLibrary } from './LearnLibrary'

type Props = { onBack?: () => void; openPage?: OpenStudyPage }

/** Where new words come from, and how many at a time. */
export function LearnHome({ onBack, openPage = openStudyPage }: Props) {
  const styles = useStyles()
  const page = useStudyData(readLearnPage, { isDaily: true })
  const scrollRef = useAnimatedRef<ScrollView>()
  useEffect(() => setStartMode('learn'), [])

  const { followed, library, mode, isPaused, canStart } = page
  const history = <RecentHistory days={page.days} feature="learn" openPage={openPage} />
  return (
    <StudyHomePage
      feature="learn"
      isPaused={isPaused}
      canStart={canStart}
      onBack={onBack}
      scrollRef={scrollRef}
    >
      {followed.length > 0 ? (
        <>
          <View>
            <SectionTitle
              title="Learning"
              right={<TitleTextLink icon="add" text="Add list" onPress={() => openPage({ page: 'lists' })} />}
            />
            <LearnFollowing rows={followed} mode={mode} scrollRef={scrollRef} openPage={openPage} />
          </View>
          <LearnOptions page={page} />
          {history}
          <Text style={styles.foot}>
            A word counts as learned once you answer it on any card. Review brings it back.
          </Text>
        </>
      ) : (
        <>
          <View>
            <Text style={styles.invitation}>Pick what you want to learn.</Text>
            <Text style={styles.note}>You can change or add lists any time.</Text>
          </View>
          <LearnLibrary lists={library} openPage={openPage} />
          {history}
        </>
      )}
    </StudyHomePage>
  )
}

function LearnOptions({ page: { roundSize, order } }: { page: LearnPageModel }) {
  const isCommonFirst = order === 'frequency'
  return (
    <StudyOptions summary={`${roundSize} per round · ${isCommonFirst ? 'common first' : 'any order'}`}>
      <RoundSizeRow
        label="New words per round"
        size={roundSize}
        steps={LEARN_ROUND_SIZES}
        onChange={setLearnRoundSize}
      />
      <OptionRow
        label="Word order"
        description={isCommonFirst ? 'The most common words come first' : 'Words come in any order'}
        value={isCommonFirst ? 'Common' : 'Random'}
        onPress={() => setLearnOrder(LEARN_ORDERS.find((other) => other !== order)!)}
      />
    </StudyOptions>
  )
}

const useStyles = makeStyles((palette) => ({
  invitation: { fontSize: 16, fontWeight: '600', color: palette.text },
  note: { marginTop: 4, fontSize: 13, color: palette.textMuted },
  foot: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
