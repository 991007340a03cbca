import { Pressable, Text } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { photoButton } from '@/ui/photos/photo-button'

type Props = {
  /** Where it leads. */
  label: string
  onPress: () => void
  /** It floats over a photo. */
  onPhoto?: boolean
}

/** The way back at the head of a panel. */
export function BackPill({ label, onPress, onPhoto }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={`Back to ${label}`}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, onPhoto && styles.onPhoto, pressed && styles.pressed]}
    >
      <Icon name="chevron-back" size={18} color={palette.accent} />
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    height: 32,
    maxWidth: 180,
    paddingLeft: 6,
    paddingRight: 12,
    borderRadius: 16,
    backgroundColor: `${palette.bg}80`,
  },
  onPhoto: photoButton(palette),
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 14, fontWeight: '600', color: palette.accentText },
}))
