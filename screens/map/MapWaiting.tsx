import { Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

/** Stands where there is no map, and says why. */
export function MapWaiting({ title, reason }: { title: string; reason?: string }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View role="alert" style={styles.middle}>
      <Icon name="map-outline" size={36} color={palette.textMuted} />
      <Text style={styles.title}>{title}</Text>
      {reason && <Text style={styles.reason}>{reason}</Text>}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32 },
  title: { fontSize: 16, textAlign: 'center', color: palette.text },
  reason: { fontSize: 12, lineHeight: 17, textAlign: 'center', color: palette.textSecondary },
}))
