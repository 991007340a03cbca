import { useMemo } from 'react'
import { View } from 'react-native'
import type { Word } from '@/lib/dictionary/entry'
import { getCachedRelatedWords } from '@/lib/dictionary/related'
import { makeStyles } from '@/ui/make-styles'
import { FrequencyBadge, HskBadge } from '@/ui/words/word-badges'
import { WordLines } from '@/ui/words/WordLines'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { Card } from './Card'

type Props = { word: Word; selectWord: PageActions['selectWord'] }

export function RelatedWords({ word, selectWord }: Props) {
  const styles = useStyles()
  const related = useMemo(() => getCachedRelatedWords(word), [word])
  if (related.length === 0) return null
  return (
    <Section title="Related Words">
      <View style={styles.list}>
        {related.map((other) => (
          <Card key={other.id} onPress={() => selectWord(other)}>
            <WordLines entry={other} showTraditional={false}>
              {!!other.hsk && <HskBadge level={other.hsk} />}
              <FrequencyBadge word={other} />
            </WordLines>
          </Card>
        ))}
      </View>
    </Section>
  )
}

const useStyles = makeStyles(() => ({ list: { gap: 8 } }))
