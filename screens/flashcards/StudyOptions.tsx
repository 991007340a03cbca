import { useState, type ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { CardRows } from '@/ui/Card'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { OptionRow } from './OptionRow'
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
}))
