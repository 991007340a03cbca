import type { StyleProp, TextStyle } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

/** What a word means in the text that it was tapped in. */
export function ContextMeaning({ meaning, style }: { meaning: string; style?: StyleProp<TextStyle> }) {
  const styles = useStyles()
  return <ScaledText style={[styles.meaning, style]}>{meaning}</ScaledText>
}

const useStyles = makeStyles((palette) => ({
  meaning: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: palette.text },
}))
