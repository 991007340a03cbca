import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import type { StarterListRow } from '@/lib/study/flashcards-home'
import type { LearnListDef } from '@/lib/study/learn-lists'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { LearnListBadge, listRowName } from '../LearnListBadge'

type Props = { rows: StarterListRow[]; onPick: (list: LearnListDef) => void; onAll: () => void }

/** Lets a new user begin with one tap. */
export function FirstListPicker({ rows, onPick, onAll }: Props) {
  const styles = useStyles()
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text role="heading" aria-level={2} style={styles.title}>
          What do you want to learn?
        </Text>
        <Text style={styles.note}>You can change or add lists any time.</Text>
      </View>
      {rows.map(({ def, words }) => {
        const name = pickerName(def)
        const count = `${words.toLocaleString()} words`
        return (
          <Row key={def.id} label={`${name || def.label}, ${count}`} onPress={() => onPick(def)}>
            <LearnListBadge def={def} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            <Text style={styles.count}>{count}</Text>
          </Row>
        )
      })}
      <Row label="All word lists" onPress={onAll}>
        <Text style={styles.all}>All word lists</Text>
      </Row>
    </View>
  )
}

const pickerName = (list: LearnListDef): string =>
  listRowName(list) || (list.kind === 'freq' ? 'Most common words' : '')

function Row({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {children}
      <Icon name="chevron-forward" size={16} color={palette.textMuted} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  top: { gap: 4, padding: 14 },
  title: { fontSize: 17, fontWeight: '600', color: palette.text },
  note: { fontSize: 13, color: palette.textMuted },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 14,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
  pressed: { opacity: 0.6 },
  name: { flex: 1, fontSize: 14, color: palette.text },
  count: { fontSize: 13, color: palette.textMuted },
  all: { flex: 1, fontSize: 14, fontWeight: '600', color: palette.accentText },
}))
