import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, Text } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { GoogleLogo } from './GoogleLogo'

type Props = {
  provider: 'Google' | 'Apple'
  /** Ignores presses, but keeps the focus. */
  busy: boolean
  /** A spinner takes the logo's place meanwhile. */
  spins?: boolean
  disabled: boolean
  onPress: () => void
}

export function ProviderButton({ provider, busy, spins = false, disabled, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const logos: Record<Props['provider'], ReactNode> = {
    Google: <GoogleLogo size={18} />,
    Apple: <Icon name="logo-apple" size={20} color={palette.text} />,
  }
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={disabled && !busy}
      onPress={busy ? undefined : onPress}
      style={({ pressed }) => [
        styles.button,
        (busy || disabled) && styles.resting,
        pressed && !busy && styles.pressed,
      ]}
    >
      {busy && spins ? <ActivityIndicator size="small" color={palette.accent} /> : logos[provider]}
      <Text style={styles.label}>Continue with {provider}</Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 24,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: palette.inputBorder,
    backgroundColor: palette.card,
  },
  label: { fontSize: 15, fontWeight: '600', color: palette.text },
  resting: { opacity: 0.5 },
  pressed: { opacity: 0.7 },
}))
