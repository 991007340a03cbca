import { ActivityIndicator, Pressable, View } from 'react-native'
import { palettes } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'
import type { PhotoState } from '@/lib/topics/photo-state'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  status: PhotoState['status']
  /** The picture alone, for small boxes. */
  compact?: boolean
  /** In the viewer, which is black in both themes. */
  onDark?: boolean
  onRetry?: () => void
}

/** Fills the place of a photo that can't be shown yet. */
export function PhotoPending({ status, compact = false, onDark = false, onRetry }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const color = onDark ? palettes.dark.textSecondary : palette.textFaint
  if (status === 'ready') return null
  if (status === 'loading')
    return (
      <View style={[styles.fill, styles.through]}>
        <ActivityIndicator aria-label="Photo loading" size="small" color={color} />
      </View>
    )
  const retry = status === 'failed' ? onRetry : undefined
  const text =
    status === 'offline'
      ? "Photo loads when you're online"
      : `Photo didn't load${retry ? '. Tap to try again' : ''}`
  const content = (
    <>
      <Icon
        name={status === 'offline' ? 'cloud-offline-outline' : 'image-outline'}
        size={compact ? 18 : 28}
        color={color}
      />
      {!compact && (
        <ScaledText style={[styles.text, { color: onDark ? color : palette.textMuted }]}>{text}</ScaledText>
      )}
    </>
  )
  if (!retry)
    return (
      <View accessible aria-label={text} style={[styles.fill, styles.through]}>
        {content}
      </View>
    )
  return (
    <Pressable role="button" aria-label={text} onPress={retry} style={styles.fill}>
      {content}
    </Pressable>
  )
}

const useStyles = makeStyles(() => ({
  fill: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', gap: 8 },
  through: { pointerEvents: 'none' },
  text: { paddingHorizontal: 24, fontSize: 14, lineHeight: 20, textAlign: 'center' },
}))
