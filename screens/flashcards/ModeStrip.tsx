import { StyleSheet, View } from 'react-native'
import type { LearnMode } from '@/lib/study/follow-rules'

export const MODE_NAMES: Record<LearnMode, string> = { sequence: 'One after another', mixed: 'Mixed' }

const ORDER: Record<LearnMode, (0 | 1)[]> = { sequence: [0, 0, 0, 1, 1, 1], mixed: [0, 1, 0, 1, 0, 1] }

/** Six words of two lists, in the order in which Learn deals them. */
export function ModeStrip({
  mode,
  colors,
  size,
}: {
  mode: LearnMode
  colors: [string, string]
  size: number
}) {
  return (
    <View style={styles.strip}>
      {ORDER[mode].map((list, i) => (
        <View
          key={i}
          style={[
            { width: size, height: size, borderRadius: size / 4, backgroundColor: colors[list] },
            mode === 'sequence' && i === 3 && styles.nextList,
          ]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', gap: 3 },
  nextList: { marginLeft: 6 },
})
