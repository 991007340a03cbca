import { Pressable, View } from 'react-native'
import type { NumberReading } from '@/lib/numbers/reading'
import { makeStyles } from '@/ui/make-styles'
import { NumberBody } from './NumberBody'

type Props = {
  reading: NumberReading
  /** Only for a number with an entry to open. */
  onPress?: () => void
}

/** A number of the search among its results. */
export function NumberCard({ reading, onPress }: Props) {
  const styles = useStyles()
  const body = <NumberBody reading={reading} />
  if (!onPress) {
    const { digits, han, pinyin, en } = reading
    return (
      <View accessible role="group" aria-label={[digits, han, pinyin, en].join(', ')} style={styles.card}>
        {body}
      </View>
    )
  }
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      {body}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    marginHorizontal: 16,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
}))
