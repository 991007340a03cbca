import { useCallback, useMemo } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { SENTENCE_SORT_MENU, useBrowseSort } from '@/lib/browse/sort'
import { sortSentences, type HskSentence } from '@/lib/hsk/sentences'
import { localDay } from '@/lib/local-day'
import { useTheme } from '@/lib/theme/theme'
import { BlankPage } from '@/ui/BlankPage'
import { makeStyles } from '@/ui/make-styles'
import { SortControl } from '@/ui/SortControl'
import { ExampleCard } from '@/ui/words/examples/ExampleCard'
import { ExampleSwitches, useExampleSwitches } from '@/ui/words/examples/ExampleSwitches'
import { LevelBadge } from '@/ui/words/ListBadge'
import { pushWord } from '@/ui/words/navigate-to-word'
import { ListBand } from '../ListBand'
import { levelPage, ListNavBar } from '../ListNavBar'
import { RailedList } from '../RailedList'
import { useFirstRows } from '../use-first-rows'
import { useHskSentences } from './use-hsk-sentences'
import { useNumbers } from './use-numbers'

export function HskSentencesScreen() {
  const numbers = useNumbers('level')
  return numbers ? <HskSentences key={numbers.level} {...numbers} /> : <BlankPage />
}

/** Sentences that a learner of the level can read from the first word to the last. */
function HskSentences({ level }: { level: number }) {
  const palette = useTheme()
  const styles = useStyles()
  const switches = useExampleSwitches()
  const { showPinyin, showTranslation } = switches
  const [sort, setSort] = useBrowseSort(SENTENCE_SORT_MENU, 'mix', 'hsk_sentences_sort')
  const { sentences, wordCount } = useHskSentences(level)
  const rows = useMemo(
    () => sortSentences(sentences ?? [], sort, localDay(new Date()), level),
    [sentences, sort, level],
  )
  const [first, more] = useFirstRows(rows)

  const renderSentence = useCallback(
    (sentence: HskSentence) => (
      <View key={keyOf(sentence)} style={styles.sentence}>
        <ExampleCard
          example={sentence.example}
          showPinyin={showPinyin}
          showTranslation={showTranslation}
          onNavigate={pushWord}
          hideLevel
        />
      </View>
    ),
    [styles, showPinyin, showTranslation],
  )
  return (
    <View style={styles.page}>
      <ListNavBar above={[levelPage(level)]} title="Sentences" />
      <RailedList
        band={
          <ListBand
            badge={<LevelBadge level={level} />}
            name="句子"
            pinyin="jùzi"
            count={sentences ? `${sentences.length.toLocaleString()} sentences` : 'Sentences'}
            line={wordCount === undefined ? undefined : `from ${wordCount.toLocaleString()} words`}
            onNavigate={pushWord}
          />
        }
        rail={<SortControl menu={SENTENCE_SORT_MENU} sort={sort} onSelect={setSort} />}
        railEnd={<ExampleSwitches {...switches} />}
        listKey={sort}
        rows={first}
        keyOf={keyOf}
        renderRow={renderSentence}
        rowHeight={120}
        footer={sentences ? undefined : <ActivityIndicator color={palette.accent} style={styles.loading} />}
        onEndReached={more}
      />
    </View>
  )
}

const keyOf = ({ example }: HskSentence) => example.zh

const useStyles = makeStyles(() => ({
  page: { flex: 1 },
  sentence: { paddingBottom: 10, paddingHorizontal: 16 },
  loading: { marginTop: 24 },
}))
