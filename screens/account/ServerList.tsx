import type { ReactNode } from 'react'
import { ActivityIndicator, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'

type Props = { isLoaded: boolean; error: string; onRetry: () => void; children: ReactNode }

/** What stands in the list's place until it is there, or when it didn't come. */
export function ServerList({ isLoaded, error, onRetry, children }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  useAnnounced(error)
  if (error) {
    return (
      <View style={styles.middle}>
        <Text style={styles.error}>{error}</Text>
        <Text role="button" onPress={onRetry} style={styles.retry}>
          Retry
        </Text>
      </View>
    )
  }
  if (!isLoaded) return <ActivityIndicator color={palette.accent} style={styles.middle} />
  return children
}

/** A word in a frame, after a name. */
export function Pill({ text, warning = false }: { text: string; warning?: boolean }) {
  const styles = useStyles()
  return <Text style={[styles.pill, warning && styles.warningPill]}>{text}</Text>
}

const useStyles = makeStyles((palette) => ({
  middle: { alignItems: 'center', gap: 12, paddingVertical: 48 },
  error: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: palette.textSecondary },
  retry: { padding: 8, fontSize: 14, fontWeight: '600', color: palette.accentText },
  pill: {
    flexShrink: 0,
    overflow: 'hidden',
    paddingVertical: 1,
    paddingHorizontal: 7,
    borderRadius: 8,
    fontSize: 11,
    lineHeight: 16,
    fontWeight: '600',
    color: palette.accentText,
    backgroundColor: palette.accentDim,
  },
  warningPill: { color: palette.warning, backgroundColor: palette.tint('warning', 0.15) },
}))
