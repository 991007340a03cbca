import { Pressable } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  icon: IconName
  label: string
  onPress: () => void
  /** Given for a chip that switches something on and off. */
  checked?: boolean
}

/** A small round button beside a title. */
export function Chip({ icon, label, onPress, checked }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role={checked === undefined ? 'button' : 'switch'}
      aria-label={label}
      aria-checked={checked}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, checked && styles.checked, pressed && styles.pressed]}
    >
      <Icon name={icon} size={17} color={checked ? palette.accentText : palette.textMuted} />
    </Pressable>
  )
}

export const TranslateChip = ({ onPress }: Pick<Props, 'onPress'>) => (
  <Chip icon="language-outline" label="Translate" onPress={onPress} />
)

const useStyles = makeStyles((palette) => ({
  chip: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 17,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  checked: { borderColor: palette.accent, backgroundColor: palette.accentDim },
  pressed: { opacity: 0.6 },
}))
