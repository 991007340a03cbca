import { Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  isSearch: boolean
  /** The search finds something that the filter leaves out. */
  isHidden: boolean
  ofPhotos: boolean
}

/** Stands in place of an empty list of recent translations. */
export function NothingRecent({ isSearch, isHidden, ofPhotos }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  if (isSearch) return isHidden && <Text style={styles.text}>No matches in Recent</Text>
  if (ofPhotos)
    return <Text style={styles.text}>No scans yet. Tap the camera to scan a photo of Chinese text.</Text>
  return (
    <View style={styles.empty}>
      <Icon name="time-outline" size={36} color={palette.textFaint} />
      <Text style={styles.title}>No translations yet</Text>
      <Text style={styles.text}>Your translation history will appear here</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  empty: { alignItems: 'center', gap: 6, paddingVertical: 48 },
  title: { marginTop: 6, fontSize: 16, fontWeight: '600', color: palette.textSecondary },
  text: { fontSize: 14, textAlign: 'center', color: palette.textMuted },
}))
