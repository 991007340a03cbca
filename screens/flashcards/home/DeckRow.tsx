import { Pressable, Text, View } from 'react-native'
import { formatRelativeTime } from '@/lib/relative-time'
import type { DeckSummary } from '@/lib/study/flashcards-home'
import { cardsLeft } from '@/lib/study/start-card'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { scoreColor } from '../score-color'

type Props = DeckSummary & {
  /** Its page stands beside the list. */
  selected: boolean
  onPress: (deckId: string) => void
  onLongPress: (deckId: string) => void
  onPlay: (deckId: string) => void
}

export function DeckRow({ deck, lastStudied, active, selected, onPress, onLongPress, onPlay }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const isEmpty = deck.words.length === 0
  return (
    <View style={[styles.card, selected && styles.selected]}>
      <Pressable
        role="button"
        onPress={() => onPress(deck.id)}
        onLongPress={() => onLongPress(deck.id)}
        style={({ pressed }) => [styles.texts, pressed && styles.pressed]}
      >
        <Text numberOfLines={1} style={styles.name}>
          {deck.name}
          <Text style={styles.count}> ({deck.words.length.toLocaleString()})</Text>
        </Text>
        <Text numberOfLines={1} style={styles.state}>
          <DeckState deck={deck} lastStudied={lastStudied} active={active} />
        </Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${active ? 'Continue' : 'Practice'} ${deck.name}`}
        disabled={isEmpty}
        onPress={() => onPlay(deck.id)}
        style={({ pressed }) => [styles.play, pressed && styles.pressed, isEmpty && styles.off]}
      >
        <Icon name={active ? 'arrow-forward-circle' : 'play-circle'} size={32} color={palette.accent} />
      </Pressable>
    </View>
  )
}

function DeckState({ deck, lastStudied, active }: DeckSummary) {
  const palette = useTheme()
  const styles = useStyles()
  if (deck.words.length === 0) return 'No cards yet'
  if (active) return <Text style={styles.paused}>Paused · {cardsLeft(active)} left</Text>
  if (!lastStudied) return 'Never practiced'
  return (
    <>
      {formatRelativeTime(lastStudied, true)}
      {deck.lastScore !== undefined && (
        <>
          {' · '}
          <Text style={{ color: scoreColor(palette, deck.lastScore) }}>{deck.lastScore}%</Text>
        </>
      )}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  selected: { borderColor: palette.tint('accent', 0.55) },
  texts: { flex: 1, gap: 3, paddingVertical: 12, paddingLeft: 14 },
  pressed: { opacity: 0.6 },
  off: { opacity: 0.3 },
  name: { fontSize: 15, fontWeight: '600', color: palette.text },
  count: { fontWeight: '400', color: palette.textMuted },
  state: { fontSize: 13, color: palette.textMuted },
  paused: { color: palette.accentText },
  play: { padding: 12 },
}))
