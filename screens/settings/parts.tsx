import type { ReactNode } from 'react'
import { Pressable, Switch, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'

/** A titled card of settings, with a remark under it. */
export function SettingsGroup({
  title,
  note,
  children,
}: {
  title: string
  note?: string
  children: ReactNode
}) {
  const styles = useStyles()
  return (
    <View>
      <Text accessibilityRole="header" style={styles.groupTitle}>
        {title}
      </Text>
      <View style={styles.card}>{children}</View>
      {note && <Text style={styles.note}>{note}</Text>}
    </View>
  )
}

type ChoiceProps = {
  label: string
  chosen: boolean
  onPress: () => void
  children: (color: string) => ReactNode
}

/** One of a row of equal buttons, of which one is chosen. */
export function ChoiceButton({ label, chosen, onPress, children }: ChoiceProps) {
  const palette = useTheme()
  const styles = useStyles()
  const color = chosen ? palette.accentText : palette.textMuted
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="radio"
      accessibilityLabel={label}
      aria-checked={chosen}
      style={({ pressed }) => [styles.choice, chosen && styles.chosen, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} style={[styles.choiceLabel, { color }]}>
        {label}
      </Text>
      {children(color)}
    </Pressable>
  )
}

type SwitchRowProps = {
  label: string
  description: string
  value: boolean
  onChange: (value: boolean) => void
}

export function SwitchRow({ label, description, value, onChange }: SwitchRowProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => onChange(!value)}
      style={({ pressed }) => [styles.switchRow, pressed && styles.pressed]}
    >
      <Switch
        accessibilityLabel={label}
        value={value}
        onValueChange={onChange}
        trackColor={{ true: palette.accent, false: palette.switchTrackOff }}
        thumbColor={value ? palette.onFill : palette.switchThumbOff}
        {...{ activeThumbColor: palette.onFill }}
      />
      <View style={styles.switchText}>
        <Text style={styles.switchLabel}>{label}</Text>
        <Text style={styles.switchDescription}>{description}</Text>
      </View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  groupTitle: {
    marginBottom: 8,
    marginLeft: 4,
    fontSize: 13,
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    color: palette.textMuted,
  },
  card: {
    padding: 12,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  note: { marginTop: 8, marginLeft: 4, fontSize: 12, color: palette.textMuted },
  choice: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingVertical: 10,
    paddingHorizontal: 6,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: palette.cardBorder,
  },
  chosen: { borderColor: palette.accent, backgroundColor: palette.accentDim },
  choiceLabel: { fontSize: 12, fontWeight: '600' },
  pressed: { opacity: 0.7 },
  switchRow: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  switchText: { flex: 1, gap: 2 },
  switchLabel: { fontSize: 14, fontWeight: '600', color: palette.text },
  switchDescription: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
