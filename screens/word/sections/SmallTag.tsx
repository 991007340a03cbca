import { Text, View, type StyleProp, type ViewStyle } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

type Props = { text: string; accent?: boolean; style?: StyleProp<ViewStyle> }

/** Says what a part of a character is, or where it stands. */
export function SmallTag({ text, accent, style }: Props) {
  const styles = useStyles()
  return (
    <View style={[styles.tag, accent && styles.accent, style]}>
      <Text style={[styles.text, accent && styles.accentText]}>{text}</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  tag: { paddingHorizontal: 6, paddingVertical: 2, borderRadius: 5, backgroundColor: palette.freqBg },
  accent: { backgroundColor: palette.accentDim },
  text: { fontSize: 11, fontWeight: '600', textTransform: 'uppercase', color: palette.textMuted },
  accentText: { color: palette.accentText },
}))
