import { View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

/** What people with an allergy have to know of a food; nothing without a text. */
export function AllergenLine({ text, popup = false }: { text: string | null; popup?: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  if (!text) return null
  return (
    <View style={styles.row}>
      <Icon name="alert-circle-outline" size={15} color={palette.warning} style={styles.icon} />
      <ScaledText style={[styles.text, popup && styles.popup]}>{text}</ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', gap: 6, marginTop: 8 },
  icon: { marginTop: 3 },
  text: { flex: 1, fontSize: 15, lineHeight: 21, color: palette.warning },
  popup: { fontSize: 14 },
}))
