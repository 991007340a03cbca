import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = { icon: IconName | ReactNode; text: string; label: string; onPress: () => void }

/** Leads from a translation to what belongs to it. */
export function LinkRow({ icon, text, label, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {typeof icon === 'string' ? <Icon name={icon as IconName} size={18} color={palette.accent} /> : icon}
      <ScaledText numberOfLines={1} style={styles.text}>
        {text}
      </ScaledText>
      <Icon name="chevron-forward" size={18} color={palette.textFaint} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  text: { flex: 1, fontSize: 15, color: palette.text },
}))
