import { useState, type ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { CardRows } from '@/ui/Card'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { RoundSizeInputModal } from './RoundSizeInputModal'

/** How rounds are made, in one line that opens to change it. */
export function StudyOptions({ summary, children }: { summary: string; children: ReactNode }) {
  const palette = useTheme()
  const styles = useStyles()
  const [open, setOpen] = useState(false)
  return (
    <View>
      <SectionTitle title="Options" />
      <CardRows>
        <Pressable
          role="button"
          aria-expanded={open}
          onPress={() => setOpen(!open)}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Text numberOfLines={1} style={styles.summary}>
            {summary}
          </Text>
          <Icon name={open ? 'chevron-up' : 'chevron-down'} size={16} color={palette.textMuted} />
        </Pressable>
        {open ? children : []}
      </CardRows>
    </View>
  )
}

type OptionProps = {
  label: string
  description: string
  value: string
  onPress: () => void
  onLongPress?: () => void
}

/** A choice that a tap moves on. */
export function OptionRow({ label, description, value, onPress, onLongPress }: OptionProps) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={`${label}, ${value}`}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.description}>{description}</Text>
      </View>
      <View style={styles.pill}>
        <Text style={styles.pillText}>{value}</Text>
      </View>
    </Pressable>
  )
}

type RoundSizeProps = {
  label: string
  size: number
  /** What taps step through. */
  steps: readonly number[]
  onChange: (size: number) => void
}

export function RoundSizeRow({ label, size, steps, onChange }: RoundSizeProps) {
  const [typing, setTyping] = useState(false)
  return (
    <>
      <OptionRow
        label={label}
        description="Hold to type any number"
        value={String(size)}
        onPress={() => onChange(steps.find((step) => step > size) ?? steps[0]!)}
        onLongPress={() => setTyping(true)}
      />
      <RoundSizeInputModal
        visible={typing}
        title={label}
        current={size}
        onClose={() => setTyping(false)}
        onSet={onChange}
      />
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingVertical: 8,
  },
  pressed: { opacity: 0.6 },
  summary: { flex: 1, fontSize: 14, color: palette.text },
  texts: { flex: 1, gap: 2 },
  label: { fontSize: 14, color: palette.text },
  description: { fontSize: 12, color: palette.textMuted },
  pill: {
    alignItems: 'center',
    minWidth: 44,
    paddingVertical: 5,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.tint('accent', 0.4),
    backgroundColor: palette.accentDim,
  },
  pillText: { fontSize: 13, fontWeight: '600', fontVariant: ['tabular-nums'], color: palette.accentText },
}))
