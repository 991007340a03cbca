import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  picture: ReactNode
  char: string
  pinyin?: string
  onPress?: () => void
  /** The line below. */
  children: ReactNode
}

/** A character in a card that lists several. */
export function ListRow({ picture, char, pinyin, onPress, children }: Props) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {picture}
      <View style={styles.text}>
        <ScaledText numberOfLines={1} style={styles.char}>
          {char} <ScaledText style={styles.pinyin}>{pinyin}</ScaledText>
        </ScaledText>
        <View style={styles.details}>{children}</View>
      </View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 7 },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
  char: { fontSize: 18, lineHeight: 25, color: palette.text },
  pinyin: { fontSize: 14, color: palette.accentText },
  details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 2 },
}))
