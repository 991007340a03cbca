import { View } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

const LONG = 7

type Props = {
  text: string
  reading?: string
  /** In another language. */
  foreign?: boolean
  large?: boolean
}

/** What a card without an entry of its own is about. It leaves the corner to the way out. */
export function CardHeading({ text, reading, foreign, large }: Props) {
  const styles = useStyles()
  const size = Array.from(text).length >= LONG ? styles.long : large && styles.large
  return (
    <View style={styles.heading}>
      <ScaledText role="heading" aria-level={2} numberOfLines={2} style={[styles.text, size]}>
        {text}
      </ScaledText>
      {!!reading && (
        <ScaledText style={foreign ? styles.foreignReading : styles.pinyin}>{reading}</ScaledText>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: 10,
    paddingRight: 44,
  },
  text: { fontSize: 28, fontWeight: '700', color: palette.text },
  large: { fontSize: 32 },
  long: { fontSize: 21 },
  pinyin: { fontSize: 16, color: palette.accentText },
  foreignReading: { fontSize: 18, fontStyle: 'italic', color: palette.textMuted },
}))
