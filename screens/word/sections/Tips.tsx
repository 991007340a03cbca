import { Text, View } from 'react-native'
import type { PopCultureItem, WordTip } from '@/lib/dictionary/entry'
import { tipColor } from '@/lib/word/tip-color'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { TappableText } from '@/ui/words/TappableText'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { SectionCard } from './SectionCard'

type SelectWord = PageActions['selectWord']

export function Tips({ tips, selectWord }: { tips: WordTip[]; selectWord: SelectWord }) {
  const styles = useStyles()
  return (
    <Section title="Tips">
      <View style={styles.list}>
        {tips.map(({ type, content, tokens }, i) => (
          <SectionCard key={i}>
            <View style={[styles.type, { backgroundColor: tipColor(type) }]}>
              <Text style={styles.typeText}>{type === 'common_mistakes' ? 'mistakes' : type}</Text>
            </View>
            <TappableText text={content} tokens={tokens} onNavigate={selectWord} style={styles.content} />
          </SectionCard>
        ))}
      </View>
    </Section>
  )
}

export function PopCulture({ items, selectWord }: { items: PopCultureItem[]; selectWord: SelectWord }) {
  const styles = useStyles()
  return (
    <Section title="In Pop Culture">
      <View style={styles.list}>
        {items.map(({ zh, pinyin, en, what, tokens, whatTokens }, i) => (
          <SectionCard key={i}>
            <View style={styles.quote}>
              <TappableText text={zh} tokens={tokens} chineseLine onNavigate={selectWord} style={styles.zh} />
              <ScaledText style={styles.pinyin}>{pinyin}</ScaledText>
            </View>
            <ScaledText style={styles.content}>{en}</ScaledText>
            <TappableText text={what} tokens={whatTokens} onNavigate={selectWord} style={styles.what} />
          </SectionCard>
        ))}
      </View>
    </Section>
  )
}

const useStyles = makeStyles((palette) => ({
  list: { gap: 8 },
  type: {
    alignSelf: 'flex-start',
    marginBottom: 8,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 5,
  },
  typeText: {
    fontSize: 11,
    fontWeight: '700',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
    color: palette.onFill,
  },
  content: { fontSize: 15, lineHeight: 22, color: palette.textSecondary },
  quote: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  zh: { fontSize: 18, lineHeight: 27, color: palette.text },
  pinyin: { fontSize: 14, color: palette.accentText },
  what: { marginTop: 6, fontSize: 13, lineHeight: 19, fontStyle: 'italic', color: palette.textFaint },
}))
