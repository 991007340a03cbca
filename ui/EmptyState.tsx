import { Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from './Icon'
import { makeStyles } from './make-styles'

/** Stands where a page has nothing to show yet, and says how that changes. */
export function EmptyState({ icon, title, text }: { icon: IconName; title: string; text: string }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.empty}>
      <Icon name={icon} size={40} color={palette.textFaint} />
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  empty: { alignItems: 'center', gap: 10, paddingVertical: 32, paddingHorizontal: 16 },
  title: { fontSize: 17, fontWeight: '600', color: palette.text },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: palette.textSecondary },
}))
