import { Pressable, Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { markChinese } from '@/platform/mark-chinese'
import { makeStyles } from '@/ui/make-styles'
import { ThemedSwitch } from '@/ui/ThemedSwitch'

type Props = {
  label: string
  description: string
  value: boolean
  onChange: (value: boolean) => void
  /** It has no effect now. */
  dimmed?: boolean
}

export function OptionSwitch({ label, description, value, onChange, dimmed = false }: Props) {
  const styles = useStyles()
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={dimmed}
      onPress={() => onChange(!value)}
      style={[styles.row, dimmed && styles.dimmed]}
    >
      <Animated.View style={[styles.texts, { opacity: value && !dimmed ? 1 : 0.5 }]}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.description}>{markChinese(description)}</Text>
      </Animated.View>
      <ThemedSwitch accessibilityLabel={label} disabled={dimmed} value={value} onValueChange={onChange} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, paddingVertical: 8 },
  dimmed: { opacity: 0.3 },
  texts: { flex: 1, gap: 2, transitionProperty: 'opacity', transitionDuration: 200 },
  label: { fontSize: 14, color: palette.text },
  description: { fontSize: 12, color: palette.textMuted },
}))
