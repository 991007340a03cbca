import { Pressable } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { FittingText } from '@/platform/fitting-text'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = { title: string; disabled: boolean; onPress: () => void }

/** Invites guests, who get less than those with an account. */
export function SignInButton({ title, disabled, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, disabled && styles.disabled, pressed && styles.pressed]}
    >
      <Icon name="log-in-outline" size={18} color={palette.accentText} />
      <FittingText numberOfLines={1} minimumFontScale={0.75} style={styles.title}>
        {title}
      </FittingText>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.tint('accent', 0.4),
    backgroundColor: palette.accentDim,
  },
  title: { flexShrink: 1, fontSize: 14, fontWeight: '600', textAlign: 'center', color: palette.accentText },
  disabled: { opacity: 0.45 },
  pressed: { opacity: 0.7 },
}))
