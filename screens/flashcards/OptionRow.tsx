import { Pressable, Text, View } from 'react-native'
import { markChinese } from '@/platform/mark-chinese'
import { wholeRow } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  label: string
  description: string
  value: string
  onPress: () => void
  onLongPress?: () => void
  /** The value turns the thing off. */
  muted?: boolean
  /** The round decides it. */
  locked?: boolean
  /** It has no effect now. */
  dimmed?: boolean
}

/** A choice that a tap moves on. */
export function OptionRow({ label, description, value, onPress, onLongPress, ...state }: Props) {
  const { muted, locked, dimmed } = state
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={`${label}, ${value}`}
      disabled={locked || dimmed}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [
        styles.row,
        pressed && styles.pressed,
        locked && styles.locked,
        dimmed && styles.dimmed,
      ]}
    >
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.description}>{markChinese(description)}</Text>
      </View>
      <View style={[styles.pill, muted && styles.mutedPill]}>
        <Text style={[styles.value, muted && styles.mutedValue]}>{markChinese(value)}</Text>
      </View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    ...wholeRow,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingVertical: 8,
  },
  pressed: { opacity: 0.6 },
  locked: { opacity: 0.45 },
  dimmed: { opacity: 0.3 },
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
  mutedPill: { borderColor: palette.cardBorder, backgroundColor: palette.card },
  value: {
    fontSize: 13,
    // Chinese characters would make it taller
    lineHeight: 17,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    color: palette.accentText,
  },
  mutedValue: { color: palette.textMuted },
}))
