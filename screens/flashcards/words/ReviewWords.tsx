import { useState } from 'react'
import { Text, View } from 'react-native'
import { learnListDef } from '@/lib/study/learn-lists'
import { readWordsView, type WordsParams } from '@/lib/study/words-view'
import { useTheme } from '@/lib/theme/theme'
import { HeaderButton } from '@/ui/HeaderButton'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { HskBadge } from '@/ui/words/word-badges'
import { WordRow } from '@/ui/words/WordRow'
import { startPractice } from '../study-navigation'
import { ListIntro } from './ListIntro'
import { WordCards } from './WordCards'
import { YourWords } from './YourWords'

type Props = { params: WordsParams; onBack?: () => void }

/** The words behind a study page. */
export const ReviewWords = ({ params, onBack }: Props) =>
  params.scope === 'all' ? <YourWords onBack={onBack} /> : <Words params={params} onBack={onBack} />

function Words({ params, onBack }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const [{ title, entryIds, source }] = useState(() => readWordsView(params))
  const [items] = useState(() => entryIds.map((entryId) => ({ entryId })))
  const list = typeof params.list === 'string' ? learnListDef(params.list) : null
  return (
    <View style={styles.page}>
      <PageHeader
        title={
          <>
            {title}
            {!list && <Text style={styles.count}> ({items.length.toLocaleString()})</Text>}
          </>
        }
        onBack={onBack}
      >
        {source && (
          <HeaderButton
            icon="play-circle"
            label="Practice these words"
            color={palette.accent}
            onPress={() => startPractice(source, { autostart: true })}
          />
        )}
      </PageHeader>
      <WordCards
        items={items}
        header={list ? <ListIntro list={list} onBack={onBack} /> : undefined}
        empty="No words here"
        renderWord={(word, actions) => (
          <WordRow card word={word} level={word.hsk && <HskBadge level={word.hsk} />} {...actions} />
        )}
      />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  count: { fontWeight: '400', color: palette.textMuted },
}))
