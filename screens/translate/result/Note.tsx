import { Text, View } from 'react-native'
import type { TranslationNote } from '@/lib/translation/result'
import { tipColor } from '@/lib/word/tip-color'
import { Card } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { TappableText } from '@/ui/words/TappableText'
import { Arriving } from './Arriving'

/** Types of notes that have the colour of another type of the dictionary's tips. */
const SAME_COLOR: Record<string, string> = { tone: 'register', meaning: 'memory' }

export function Note({ note: { type, text, tokens }, animate }: { note: TranslationNote; animate: boolean }) {
  const styles = useStyles()
  const isSummary = type === 'summary'
  const color = { backgroundColor: tipColor(SAME_COLOR[type] ?? type) }
  return (
    <Arriving animate={animate}>
      <Card>
        <View style={[styles.badge, isSummary ? styles.summary : color]}>
          <Text style={[styles.type, isSummary && styles.summaryType]}>{type}</Text>
        </View>
        <TappableText text={text} tokens={tokens} style={styles.text} />
      </Card>
    </Arriving>
  )
}

const useStyles = makeStyles((palette) => ({
  badge: {
    alignSelf: 'flex-start',
    marginBottom: 8,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 5,
  },
  summary: { backgroundColor: palette.accentDim },
  type: {
    fontSize: 11,
    fontWeight: '700',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
    color: palette.onFill,
  },
  summaryType: { color: palette.accentText },
  text: { fontSize: 15, lineHeight: 22, color: palette.textSecondary },
}))
