import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

/** From a card to the page of its word. */
export function DetailsButton({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, style]}
    >
      <ScaledText style={styles.text}>View Details</ScaledText>
      <Icon name="chevron-forward" size={16} color={palette.accentText} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginTop: 16,
    paddingVertical: 11,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.accent,
  },
  pressed: { opacity: 0.7 },
  text: { fontSize: 14, fontWeight: '700', color: palette.accentText },
}))
