import { ActivityIndicator, Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  icon: IconName
  label: string
  onPress: () => void
  /** Muted unless given. */
  color?: string
  style?: StyleProp<ViewStyle>
  /** Sits in a row of text without making it taller. */
  inline?: boolean
  hitSlop?: number
  disabled?: boolean
  busy?: boolean
}

export function SheetIconButton({ icon, label, onPress, style, inline, hitSlop = 8, ...props }: Props) {
  const { color, disabled, busy } = props
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled && !busy}
      onPress={busy ? undefined : onPress}
      hitSlop={hitSlop}
      style={({ pressed }) => [
        styles.circle,
        inline && styles.inline,
        pressed && styles.pressed,
        disabled && !busy && styles.disabled,
        style,
      ]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={palette.textMuted} />
      ) : (
        <Icon name={icon} size={20} color={color ?? palette.textMuted} />
      )}
    </Pressable>
  )
}

export function SheetClose(props: Pick<Props, 'onPress' | 'style' | 'inline' | 'hitSlop'>) {
  return <SheetIconButton icon="close" label="Close" {...props} />
}

const useStyles = makeStyles((palette) => ({
  circle: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: `${palette.bg}80`,
  },
  inline: { marginVertical: -6 },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
}))
