import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  icon: IconName
  label: string
  accented?: boolean
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A button that floats over the map. */
export function RoundButton({ icon, label, accented, onPress, style }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed]}
    >
      <Icon name={icon} size={20} color={accented ? palette.accent : palette.text} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.12)',
  },
  pressed: { opacity: 0.7 },
}))
