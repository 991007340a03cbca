import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import type { Span, TranslationCorrection } from '@/lib/translation/result'
import { markedRuns } from '@/lib/word/marks'
import { useTheme } from '@/lib/theme/theme'
import { Card } from '@/ui/Card'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type CorrectedProps = { text: string; marks?: Span[]; onUse: (text: string) => void }

/** Offers the text without its mistakes. */
export function CorrectedInput({ text, marks = [], onUse }: CorrectedProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={text ? `Did you mean: ${text}. Translates it.` : 'Did you mean'}
      disabled={text === ''}
      onPress={() => onUse(text)}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card style={[styles.card, styles.row]}>
        <View style={styles.fill}>
          <Heading>Did you mean</Heading>
          <ScaledText numberOfLines={3} style={[styles.text, text === '' && styles.unknown]}>
            {text === ''
              ? '…'
              : markedRuns(text, 0, apart(marks)).map(({ text, marked }, i) => (
                  <Text key={i} style={marked && styles.corrected}>
                    {text}
                  </Text>
                ))}
          </ScaledText>
        </View>
        {text !== '' && <Icon name="chevron-forward" size={18} color={palette.accent} />}
      </Card>
    </Pressable>
  )
}

/** Of marks that overlap, the first holds. */
function apart(marks: Span[]): Span[] {
  let end = 0
  return marks.filter(([from, to]) => {
    const isApart = from >= end
    if (isApart) end = to
    return isApart
  })
}

/** Lists the mistakes that an answer of the older format names. */
export function Mistakes({ corrections }: { corrections: TranslationCorrection[] }) {
  const palette = useTheme()
  const styles = useStyles()
  const { s } = useFontScale()
  return (
    <Card style={styles.card}>
      <Heading>Mistakes found</Heading>
      {corrections.map(({ wrong, correct, why }, i) => (
        <View key={i}>
          <View style={styles.correction}>
            <ScaledText style={[styles.text, styles.wrong]}>{wrong}</ScaledText>
            <Icon name="arrow-forward" size={s(12)} color={palette.textMuted} />
            <ScaledText style={[styles.text, styles.corrected]}>{correct}</ScaledText>
          </View>
          {why !== '' && <ScaledText style={styles.why}>{why}</ScaledText>}
        </View>
      ))}
    </Card>
  )
}

function Heading({ children }: { children: ReactNode }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.heading}>
      <Icon name="warning" size={15} color={palette.warning} />
      <Text role="heading" aria-level={2} style={styles.headingText}>
        {children}
      </Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    gap: 8,
    borderColor: palette.tint('warning', 0.3),
    backgroundColor: palette.tint('warning', 0.1),
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fill: { flex: 1, gap: 6 },
  pressed: { opacity: 0.7 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  headingText: { fontSize: 13, fontWeight: '600', color: palette.warning },
  text: { fontSize: 17, lineHeight: 25, color: palette.text },
  unknown: { color: palette.textFaint },
  corrected: { color: palette.successLight },
  correction: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  wrong: { color: palette.dangerPale, textDecorationLine: 'line-through' },
  why: { fontSize: 13, lineHeight: 19, color: palette.textSecondary },
}))
