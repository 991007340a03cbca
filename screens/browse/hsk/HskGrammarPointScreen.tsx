import { useMemo } from 'react'
import { ScrollView, View } from 'react-native'
import { hskGrammar } from '@/lib/hsk/data'
import type { HskGrammarItem } from '@/lib/hsk/data-files'
import { explanation, grammarExamples } from '@/lib/hsk/grammar'
import { useTheme } from '@/lib/theme/theme'
import { BlankPage } from '@/ui/BlankPage'
import { Card } from '@/ui/Card'
import { Icon } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { ExampleCards } from '@/ui/words/examples/ExampleCards'
import { ExampleSwitches, useExampleSwitches } from '@/ui/words/examples/ExampleSwitches'
import { pushWord } from '@/ui/words/navigate-to-word'
import { TappableText } from '@/ui/words/TappableText'
import { levelPage, ListNavBar } from '../ListNavBar'
import { useNumbers } from './use-numbers'

export function HskGrammarPointScreen() {
  const { level = 0, point = -1 } = useNumbers('level', 'point') ?? {}
  const item = hskGrammar(level)[point]
  return item ? <HskGrammarPoint level={level} item={item} /> : <BlankPage />
}

/** A grammar point: its pattern, when it is used, and examples. */
function HskGrammarPoint({ level, item }: { level: number; item: HskGrammarItem }) {
  const palette = useTheme()
  const styles = useStyles()
  const inset = useTabBarInset()
  const switches = useExampleSwitches()
  const { showPinyin, showTranslation } = switches
  const examples = useMemo(() => grammarExamples(item), [item])
  const text = { onNavigate: pushWord, keepWords: true }
  return (
    <View style={styles.page}>
      <ListNavBar above={[levelPage(level), { title: 'Grammar', address: `/hsk-grammar?level=${level}` }]} />
      <ScrollView contentContainerStyle={{ paddingBottom: 20 + inset }}>
        <View style={styles.band}>
          <View role="heading" aria-level={1} style={styles.title}>
            <TappableText text={item.title} style={styles.titleText} {...text} />
          </View>
        </View>
        <View style={styles.section}>
          <SectionTitle title="Pattern" />
          <Card>
            <TappableText text={item.pattern} style={styles.pattern} {...text} />
          </Card>
          <View style={styles.note}>
            <Icon name="bulb-outline" size={18} color={palette.accentText} />
            <View style={styles.noteText}>
              <TappableText text={explanation(item)} style={styles.explanation} {...text} />
            </View>
          </View>
        </View>
        {examples.length > 0 && (
          <View style={styles.section}>
            <SectionTitle title="Examples" right={<ExampleSwitches {...switches} />} />
            <ExampleCards
              examples={examples}
              showPinyin={showPinyin}
              showTranslation={showTranslation}
              onNavigate={pushWord}
              hideLevel
            />
          </View>
        )}
      </ScrollView>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  band: { borderBottomWidth: 1, borderBottomColor: palette.divider, backgroundColor: palette.railBg },
  title: { ...focusedContent, paddingVertical: 14, paddingHorizontal: 16 },
  titleText: { fontSize: 20, lineHeight: 28, fontWeight: '700', color: palette.text },
  section: { ...focusedContent, paddingTop: 22, paddingHorizontal: 16 },
  pattern: { fontSize: 18, lineHeight: 27, fontWeight: '600', color: palette.text },
  note: {
    flexDirection: 'row',
    gap: 10,
    marginTop: 10,
    padding: 14,
    borderRadius: 14,
    backgroundColor: palette.accentDim,
  },
  noteText: { flex: 1 },
  explanation: { fontSize: 15, lineHeight: 22, color: palette.text },
}))
