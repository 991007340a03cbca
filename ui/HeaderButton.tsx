import { Pressable, type ColorValue } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from './Icon'
import { makeStyles } from './make-styles'

type Props = { icon: IconName; label: string; color?: ColorValue; onPress: () => void }

/** A button at the right of a page's header. */
export function HeaderButton({ icon, label, color, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon name={icon} size={22} color={color ?? palette.textSecondary} />
    </Pressable>
  )
}

const useStyles = makeStyles(() => ({
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
}))
