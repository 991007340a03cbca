import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

/** The foot of a card, with the buttons that lead on. */
export function CardActions({ children }: { children: ReactNode }) {
  return <View style={useStyles().bar}>{children}</View>
}

type Props = { title: string; icon?: IconName; primary?: boolean; onPress: () => void }

export function CardAction({ title, icon, primary, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={title}
      onPress={onPress}
      style={({ pressed }) => [styles.button, primary && styles.primary, pressed && styles.pressed]}
    >
      {icon && <Icon name={icon} size={18} color={palette.accentText} />}
      <Text style={[styles.label, primary && styles.primaryLabel]}>{title}</Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  bar: {
    flexDirection: 'row',
    gap: 10,
    marginTop: 14,
    padding: 12,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 46,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.inputBorder,
  },
  primary: {
    flex: 2,
    borderColor: palette.tint('accent', 0.4),
    backgroundColor: palette.tint('accent', 0.2),
  },
  pressed: { opacity: 0.6 },
  label: { fontSize: 16, fontWeight: '600', color: palette.textSecondary },
  primaryLabel: { color: palette.accentText },
}))
