import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, Text } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { GoogleLogo } from './GoogleLogo'

type Props = { provider: 'Google' | 'Apple'; busy?: boolean; disabled: boolean; onPress: () => void }

export function ProviderButton({ provider, busy = false, disabled, onPress }: Props) {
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
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, disabled && styles.disabled, pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator size="small" color={palette.accent} /> : logos[provider]}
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
  disabled: { opacity: 0.5 },
  pressed: { opacity: 0.7 },
}))
