import { View } from 'react-native'
import type { NumberReading } from '@/lib/numbers/reading'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

/** How a number is said and used. */
export function NumberBody({ reading, large = false }: { reading: NumberReading; large?: boolean }) {
  const styles = useStyles()
  return (
    <View style={styles.body}>
      <View style={styles.row}>
        <View style={styles.spoken}>
          <ScaledText style={[styles.han, large && styles.largeHan]}>{reading.han}</ScaledText>
          <ScaledText style={[styles.pinyin, large && styles.largePinyin]}>{reading.pinyin}</ScaledText>
        </View>
        <View style={[styles.badge, large && styles.largeBadge]}>
          <ScaledText style={styles.digits} numberOfLines={1}>
            {reading.digits}
          </ScaledText>
        </View>
      </View>
      <ScaledText style={[styles.english, large && styles.largeEnglish]}>{reading.en}</ScaledText>
      {reading.note && <ScaledText style={styles.note}>{reading.note}</ScaledText>}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  body: { gap: 2 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  // the pinyin moves to the next line as a whole, and breaks where it is longer than that
  spoken: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 6 },
  han: { fontSize: 22, lineHeight: 29, fontWeight: '700', color: palette.text },
  largeHan: { fontSize: 32, lineHeight: 42 },
  pinyin: { fontSize: 15, lineHeight: 21, color: palette.accentText },
  largePinyin: { fontSize: 18, lineHeight: 25 },
  badge: {
    maxWidth: '45%',
    marginTop: 5,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: palette.typeBadge,
  },
  largeBadge: { marginTop: 11 },
  digits: { fontSize: 12, fontWeight: '700', color: palette.onFill },
  english: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
  largeEnglish: { fontSize: 16, lineHeight: 23 },
  note: { marginTop: 2, fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
