import { useEffect, useState } from 'react'
import { View } from 'react-native'
import type { SearchResult, Word } from '@/lib/dictionary/entry'
import { getCachedRelatedWords } from '@/lib/dictionary/related'
import { whenIdle } from '@/platform/idle'
import { makeStyles } from '@/ui/make-styles'
import { FrequencyBadge, HskBadge } from '@/ui/words/word-badges'
import { WordLines } from '@/ui/words/WordLines'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { SectionCard } from './SectionCard'

const LATEST_MS = 500

type Props = { word: Word; selectWord: PageActions['selectWord'] }

export function RelatedWords({ word, selectWord }: Props) {
  const styles = useStyles()
  const related = useRelatedWords(word)
  if (related.length === 0) return null
  return (
    <Section title="Related Words">
      <View style={styles.list}>
        {related.map((other) => (
          <SectionCard key={other.id} onPress={() => selectWord(other)}>
            <WordLines entry={other} showTraditional={false}>
              {!!other.hsk && <HskBadge level={other.hsk} />}
              <FrequencyBadge word={other} />
            </WordLines>
          </SectionCard>
        ))}
      </View>
    </Section>
  )
}

/** Finding them reads the whole dictionary, so it waits until nothing else is to be done. */
function useRelatedWords(word: Word): SearchResult[] {
  const [related, setRelated] = useState<SearchResult[]>([])
  useEffect(() => whenIdle(() => setRelated(getCachedRelatedWords(word)), LATEST_MS), [word])
  return related
}

const useStyles = makeStyles(() => ({ list: { gap: 8 } }))
