import { View } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

/** What the colours of a chart stand for. */
export function Legend({ items }: { items: [color: string, label: string][] }) {
  const styles = useStyles()
  return (
    <View style={styles.legend}>
      {items.map(([color, label]) => (
        <View key={label} style={styles.item}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <ScaledText style={styles.label}>{label}</ScaledText>
        </View>
      ))}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4, marginTop: 8 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 2 },
  label: { fontSize: 12, color: palette.textMuted },
}))
