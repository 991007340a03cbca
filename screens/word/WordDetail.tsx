import { useEffect, type ReactNode } from 'react'
import { ScrollView, Text, View } from 'react-native'
import type { SearchResult, Word } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { lookupAllReadingsLight } from '@/lib/dictionary/lookup'
import { recordWordView } from '@/lib/word/word-history'
import { ScaledText } from '@/ui/font-scale'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { AudioButton } from '@/ui/words/AudioButton'
import { ExampleCard } from '@/ui/words/examples/ExampleCard'
import { ExampleSwitches, useExampleSwitches } from '@/ui/words/examples/ExampleSwitches'
import { TappableText } from '@/ui/words/TappableText'
import { FrequencyBadge, HskBadge, VulgarBadge } from '@/ui/words/word-badges'

type Props = {
  word: Word
  /** "pane" beside a list, "screen" on a screen of its own. */
  mode: 'screen' | 'pane'
  onSelectWord: (word: SearchResult) => void
  onBack: () => void
  onBackLongPress: () => void
}

/** What the dictionary knows of one word. */
export function WordDetail({ word, mode, onSelectWord, onBack, onBackLongPress }: Props) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const switches = useExampleSwitches()
  const { id, simplified, traditional, definitions, examples = [], tips = [] } = word

  useEffect(() => {
    // The page comes first; a word that is left again at once wasn't looked at
    const timer = setTimeout(() => recordWordView(id, { simplified, deferBroadcast: mode === 'screen' }))
    return () => clearTimeout(timer)
  }, [id, simplified, mode])

  return (
    <View style={styles.page}>
      <PageHeader title={simplified} onBack={onBack} onBackLongPress={onBackLongPress} />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: 24 + inset }]}>
        <View style={styles.headword}>
          <ScaledText selectable style={styles.characters}>
            {simplified}
            {traditional !== simplified && (
              <ScaledText style={styles.traditional}>
                {'  '}
                {traditional}
              </ScaledText>
            )}
          </ScaledText>
          <AudioButton type="word" text={id} size={28} />
        </View>
        <Readings word={word} onSelect={onSelectWord} />
        <Badges word={word} />

        <Section title="Meanings">
          {definitions.map((definition, i) => (
            <View key={i} style={styles.meaning}>
              {definitions.length > 1 && <ScaledText style={styles.number}>{i + 1}</ScaledText>}
              <ScaledText selectable style={styles.definition}>
                {definition}
              </ScaledText>
            </View>
          ))}
        </Section>
        {examples.length > 0 && (
          <Section title="Examples">
            <ExampleSwitches {...switches} />
            {examples.map((example) => (
              <ExampleCard key={example.zh} example={example} onNavigate={onSelectWord} {...switches} />
            ))}
          </Section>
        )}
        {tips.length > 0 && (
          <Section title="Tips">
            {tips.map((tip) => (
              <TappableText
                key={tip.content}
                text={tip.content}
                tokens={tip.tokens}
                onNavigate={onSelectWord}
                style={styles.tip}
              />
            ))}
          </Section>
        )}
      </ScrollView>
    </View>
  )
}

/** The pinyin, and the other ways to read the same characters. */
function Readings({ word, onSelect }: { word: Word; onSelect: (reading: SearchResult) => void }) {
  const styles = useStyles()
  const others = lookupAllReadingsLight(word.simplified).filter(({ id }) => id !== word.id)
  return (
    <ScaledText style={styles.pinyin}>
      {keepPinyinTogether(word.pinyin)}
      {others.map((reading) => (
        <ScaledText key={reading.id} style={styles.separator}>
          {'  /  '}
          <ScaledText role="link" onPress={() => onSelect(reading)} style={styles.otherReading}>
            {keepPinyinTogether(reading.pinyin)}
          </ScaledText>
        </ScaledText>
      ))}
    </ScaledText>
  )
}

function Badges({ word }: { word: Word }) {
  const styles = useStyles()
  return (
    <View style={styles.badges}>
      {word.type && <ScaledText style={styles.type}>{word.type.replaceAll('_', ' ')}</ScaledText>}
      {word.hsk && <HskBadge level={word.hsk} />}
      <FrequencyBadge word={word} />
      {word.vulgar && <VulgarBadge />}
    </View>
  )
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  const styles = useStyles()
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.sectionTitle}>
        {title}
      </Text>
      {children}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  content: { ...focusedContent, paddingTop: 12 },
  headword: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  characters: { flexShrink: 1, fontSize: 48, fontWeight: '600', color: palette.text },
  traditional: { fontSize: 32, fontWeight: '400', color: palette.textMuted },
  pinyin: { paddingHorizontal: 16, fontSize: 20, lineHeight: 30, color: palette.accentText },
  separator: { color: palette.textFaint },
  otherReading: {
    color: palette.textSecondary,
    textDecorationLine: 'underline',
    textDecorationStyle: 'dotted',
  },
  badges: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 6,
    marginTop: 12,
    paddingHorizontal: 16,
  },
  type: { marginRight: 2, fontSize: 14, color: palette.textMuted },
  section: {
    gap: 12,
    marginTop: 20,
    marginHorizontal: 16,
    paddingTop: 16,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
  sectionTitle: {
    fontSize: 12,
    fontWeight: '600',
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    color: palette.textMuted,
  },
  meaning: { flexDirection: 'row', gap: 10 },
  number: { minWidth: 14, fontSize: 16, lineHeight: 23, color: palette.textMuted },
  definition: { flex: 1, fontSize: 16, lineHeight: 23, color: palette.text },
  example: { gap: 2 },
  spoken: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  sentence: { flex: 1, fontSize: 18, lineHeight: 27, color: palette.text },
  sentencePinyin: { fontSize: 14, lineHeight: 20, color: palette.accentText },
  translation: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
  tip: { fontSize: 15, lineHeight: 22, color: palette.textSecondary },
}))
