import { View } from 'react-native'
import type { MeasureWordInfo, Word } from '@/lib/dictionary/entry'
import { hskSecondLevel } from '@/lib/hsk/data'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { TappableText } from '@/ui/words/TappableText'
import { HskBadge } from '@/ui/words/word-badges'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { SectionCard } from './SectionCard'

export function Meanings({ word }: { word: Word }) {
  const styles = useStyles()
  const secondLevel = hskSecondLevel(word.id)
  return (
    <Section title="Meanings">
      <View style={styles.meanings}>
        {word.definitions.map((definition, i) => (
          <View key={i} style={styles.meaning}>
            <ScaledText style={styles.number}>{i + 1}</ScaledText>
            <View style={styles.line}>
              <ScaledText selectable style={styles.definition}>
                {definition}
              </ScaledText>
              {secondLevel?.defs?.includes(definition) && <HskBadge level={secondLevel.level} />}
            </View>
          </View>
        ))}
      </View>
    </Section>
  )
}

type MeasureWordProps = { measureWord: MeasureWordInfo; selectWord: PageActions['selectWord'] }

export function MeasureWord({ measureWord, selectWord }: MeasureWordProps) {
  const styles = useStyles()
  const { zh, pinyin, example = zh, exampleTokens } = measureWord
  return (
    <Section title="Measure Word">
      <SectionCard style={styles.measureWord}>
        <TappableText
          text={example}
          tokens={exampleTokens}
          chineseLine
          onNavigate={selectWord}
          style={styles.phrase}
        />
        <ScaledText style={styles.pinyin}>{pinyin}</ScaledText>
      </SectionCard>
    </Section>
  )
}

const useStyles = makeStyles((palette) => ({
  meanings: { gap: 6 },
  meaning: { flexDirection: 'row', gap: 10 },
  number: { minWidth: 14, fontSize: 16, lineHeight: 23, color: palette.accentText },
  line: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  definition: { fontSize: 16, lineHeight: 23, color: palette.text },
  measureWord: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 10 },
  phrase: { fontSize: 20, color: palette.text },
  pinyin: { fontSize: 13, color: palette.accentText },
}))
