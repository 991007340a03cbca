import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { markChinese } from '@/platform/mark-chinese'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'
import { ThemedSwitch } from '@/ui/ThemedSwitch'
import { useRowLabelFit } from './row-label-fit'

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
      {note && <Text style={styles.note}>{markChinese(note)}</Text>}
    </View>
  )
}

type ValueRowProps = { label: string; value: ReactNode; isTotal?: boolean }

/** What something amounts to. Belongs into a `CardRows`. */
export function ValueRow({ label, value, isTotal }: ValueRowProps) {
  const styles = useStyles()
  return (
    <View style={styles.valueRow}>
      <Text style={[styles.valueLabel, isTotal && styles.totalLabel]}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  )
}

type GroupActionProps = {
  title: string
  label?: string
  busyTitle?: string
  isBusy?: boolean
  onPress: () => void
}

/** At the right of a section's title. While it is busy, it ignores presses but keeps the focus. */
export function GroupAction({ title, label, busyTitle, isBusy = false, onPress }: GroupActionProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label ?? title}
      aria-busy={isBusy}
      aria-disabled={isBusy}
      hitSlop={12}
      onPress={isBusy ? undefined : onPress}
      style={({ pressed }) => [styles.groupAction, pressed && !isBusy && styles.pressed]}
    >
      {isBusy && <ActivityIndicator size="small" color={palette.danger} />}
      {(!isBusy || busyTitle) && <Text style={styles.groupActionText}>{isBusy ? busyTitle : title}</Text>}
    </Pressable>
  )
}

type ChoiceRowProps<Choice> = {
  choices: readonly Choice[]
  isChosen: (choice: Choice) => boolean
  onChoose: (choice: Choice) => void
  children: (choice: Choice, color: string) => ReactNode
}

/** A row of equal buttons, of which one is chosen. What stands under the labels is drawn in their colour. */
export function ChoiceRow<Choice extends { label: string; spokenLabel?: string }>({
  choices,
  isChosen,
  onChoose,
  children,
}: ChoiceRowProps<Choice>) {
  const palette = useTheme()
  const styles = useStyles()
  const { fontSize, measureButton, hiddenLabels } = useRowLabelFit(choices.map(({ label }) => label))
  return (
    <View style={styles.choices} accessibilityRole="radiogroup">
      {choices.map((choice, i) => {
        const chosen = isChosen(choice)
        const color = chosen ? palette.accentText : palette.textMuted
        return (
          <Pressable
            key={choice.label}
            onLayout={i === 0 ? measureButton : undefined}
            onPress={() => onChoose(choice)}
            accessibilityRole="radio"
            accessibilityLabel={choice.spokenLabel ?? choice.label}
            aria-checked={chosen}
            style={({ pressed }) => [styles.choice, chosen && styles.chosen, pressed && styles.pressed]}
          >
            <Text numberOfLines={1} style={[styles.choiceLabel, { color, fontSize }]}>
              {choice.label}
            </Text>
            {children(choice, color)}
          </Pressable>
        )
      })}
      {hiddenLabels}
    </View>
  )
}

type SwitchRowProps = {
  label: string
  description: string
  value: boolean
  onChange: (value: boolean) => void
}

export function SwitchRow({ label, description, value, onChange }: SwitchRowProps) {
  const styles = useStyles()
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => onChange(!value)}
      style={({ pressed }) => [styles.switchRow, pressed && styles.pressed]}
    >
      <ThemedSwitch accessibilityLabel={label} value={value} onValueChange={onChange} />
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
  valueRow: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, paddingVertical: 12 },
  valueLabel: { flexShrink: 1, fontSize: 14, color: palette.textSecondary },
  totalLabel: { fontWeight: '600', color: palette.text },
  value: {
    flexShrink: 0,
    maxWidth: '75%',
    fontSize: 14,
    fontWeight: '600',
    textAlign: 'right',
    color: palette.text,
  },
  groupAction: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  groupActionText: { fontSize: 13, lineHeight: 17, fontWeight: '600', color: palette.danger },
  choices: { flexDirection: 'row', gap: 8 },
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
  choiceLabel: { fontWeight: '600' },
  pressed: { opacity: 0.7 },
  switchRow: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  switchText: { flex: 1, gap: 2 },
  switchLabel: { fontSize: 14, fontWeight: '600', color: palette.text },
  switchDescription: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
