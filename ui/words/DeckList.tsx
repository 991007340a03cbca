import { Pressable, ScrollView, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import type { DeckPickerState } from './use-deck-picker'

type Props = {
  picker: DeckPickerState
  /** It stands in a panel that scrolls itself. */
  inPanel?: boolean
}

/** The user's decks, each with a box that says whether it holds the word. */
export function DeckList({ picker: { word, decks, toggle }, inPanel = false }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  if (decks.length === 0)
    return (
      <View style={styles.empty}>
        <Icon name="albums-outline" size={32} color={palette.textFaint} />
        <ScaledText style={styles.emptyTitle}>No decks yet</ScaledText>
        <ScaledText style={styles.emptyHint}>Create one to start saving words</ScaledText>
      </View>
    )
  return (
    <ScrollView
      style={styles.list}
      showsVerticalScrollIndicator={false}
      bounces={!inPanel}
      nestedScrollEnabled={inPanel}
      keyboardShouldPersistTaps="handled"
    >
      {decks.map(({ id, name, words }) => {
        const inDeck = !!word && words.includes(word.id)
        return (
          <Pressable
            key={id}
            role="checkbox"
            aria-checked={inDeck}
            onPress={() => toggle(id, inDeck)}
            style={({ pressed }) => [styles.deck, pressed && styles.pressed]}
          >
            <Icon
              name={inDeck ? 'checkbox' : 'square-outline'}
              size={22}
              color={inDeck ? palette.accent : palette.textMuted}
            />
            <ScaledText numberOfLines={1} style={styles.name}>
              {name}
            </ScaledText>
            <ScaledText style={styles.count}>{words.length}</ScaledText>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

/** Leads to the new-deck form. */
export function NewDeckButton({ onPress }: { onPress: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label="New deck"
      onPress={onPress}
      hitSlop={8}
      style={({ pressed }) => [styles.create, pressed && styles.pressed]}
    >
      <Icon name="add" size={18} color={palette.accentText} />
      <ScaledText style={styles.createText}>New</ScaledText>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  list: { flexGrow: 0, maxHeight: 300 },
  deck: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, paddingVertical: 10 },
  pressed: { opacity: 0.6 },
  name: { flex: 1, fontSize: 15, color: palette.text },
  count: { fontSize: 13, color: palette.textMuted },
  empty: { alignItems: 'center', gap: 6, paddingVertical: 28 },
  emptyTitle: { fontSize: 15, fontWeight: '500', color: palette.textSecondary },
  emptyHint: { fontSize: 13, textAlign: 'center', color: palette.textMuted },
  create: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  createText: { fontSize: 15, fontWeight: '600', color: palette.accentText },
}))
