import { View } from 'react-native'
import { devWarn } from '@/lib/dev-log'
import { followLearnList } from '@/lib/study/following'
import { isListSource, metaOf } from '@/lib/study/practice'
import { buildSourceKey, fromRouteParams, type PracticeSource } from '@/lib/study/practice-sources'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { useParams } from '@/ui/use-params'
import { RoundPage } from './RoundPage'
import { RoundResults } from './RoundResults'
import { SaveAsDeck } from './SaveAsDeck'
import { useLeave, useLeaveEmpty } from './use-leave'
import { usePractice } from './use-practice'

/** Plays rounds of the words that its address names. */
export function PracticeScreen() {
  const source = fromRouteParams(useParams())
  return source ? <Practice key={buildSourceKey(source)} source={source} /> : <NoSource />
}

function NoSource() {
  const { leave } = useLeave()
  useLeaveEmpty(true, () => {
    devWarn('practice: route params describe no practisable source; leaving')
    leave()
  })
  return null
}

function Practice({ source }: { source: PracticeSource }) {
  const styles = useStyles()
  const { leave, leaveToHome } = useLeave()
  const { round, outcome, ...practice } = usePractice(source, leave)
  const follow = (listId: string) => {
    try {
      followLearnList(listId)
    } catch (error) {
      return devWarn(`practice: follow ${listId} failed`, error)
    }
    leaveToHome()
  }
  if (round && !outcome)
    return (
      <RoundPage
        key={round.start.startedAt}
        source={source}
        round={round}
        onPause={practice.pause}
        onFinish={practice.finish}
        onLeave={leave}
        onRestart={practice.restart}
        onEnd={practice.end}
      />
    )
  return (
    <View style={styles.page}>
      <PageHeader title={round?.title ?? metaOf(source).label} onBack={leave}>
        {outcome && source.kind !== 'deck' && (
          <SaveAsDeck source={source} words={outcome.result.practicedWords} onSaved={leave} />
        )}
      </PageHeader>
      {outcome && (
        <RoundResults
          outcome={outcome}
          fromList={isListSource(source)}
          onAnotherRound={practice.playNew}
          onDrill={practice.drill}
          onDone={leave}
          onFollow={follow}
        />
      )}
    </View>
  )
}

const useStyles = makeStyles(() => ({ page: { flex: 1 } }))
