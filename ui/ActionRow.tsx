import type { ReactNode } from 'react'
import { Pressable, Text } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { currentState } from '@/platform/spoken-state'
import { Icon, type IconName } from './Icon'
import { makeStyles } from './make-styles'

type Props = {
  label: string
  icon: IconName | ReactNode
  onPress: () => void
  /** A word or two before the right end. */
  note?: string | null
  noteColor?: string
  /** What stands at the right end, if not an arrow. */
  right?: ReactNode
  /** Opens a page outside the app. */
  isLink?: boolean
  /** Its page is shown beside the menu. */
  selected?: boolean
  danger?: boolean
  disabled?: boolean
  /** Ignores presses, but keeps the focus. */
  busy?: boolean
}

/** A card that leads somewhere or does something. */
export function ActionRow(props: Props) {
  const { label, icon, onPress, note, right, isLink, selected = false, danger = false, busy = false } = props
  const noteColor = props.noteColor && { color: props.noteColor }
  const disabled = !!props.disabled && !busy
  const palette = useTheme()
  const styles = useStyles()
  const iconColor = danger ? palette.danger : palette.accent
  return (
    <Pressable
      role={isLink ? 'link' : 'button'}
      aria-label={note ? `${label}, ${note}` : label}
      aria-busy={busy}
      aria-disabled={disabled || busy}
      {...currentState(selected)}
      disabled={disabled}
      onPress={busy ? undefined : onPress}
      style={({ pressed }) => [
        styles.row,
        selected && styles.selected,
        (disabled || busy) && styles.disabled,
        pressed && !busy && styles.pressed,
      ]}
    >
      {typeof icon === 'string' ? <Icon name={icon as IconName} size={20} color={iconColor} /> : icon}
      <Text style={[styles.label, danger && styles.danger]}>{label}</Text>
      {note != null && <Text style={[styles.note, noteColor]}>{note}</Text>}
      {right === undefined ? (
        <Icon
          name={isLink ? 'open-outline' : 'chevron-forward'}
          size={isLink ? 16 : 18}
          color={palette.textFaint}
        />
      ) : (
        right
      )}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  selected: { borderColor: palette.tint('accent', 0.55) },
  disabled: { opacity: 0.45 },
  pressed: { opacity: 0.7 },
  label: { flex: 1, fontSize: 15, fontWeight: '500', color: palette.text },
  note: { fontSize: 13, color: palette.textMuted },
  danger: { color: palette.danger },
}))
