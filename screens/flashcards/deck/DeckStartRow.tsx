import { Text, View } from 'react-native'
import { useSetting } from '@/lib/database/settings'
import { formatRelativeTime } from '@/lib/relative-time'
import { counted } from '@/lib/counted'
import { deckRoundCards } from '@/lib/study/deck-round-size'
import { readDeckStanding, type DeckStanding } from '@/lib/study/deck-results'
import type { Deck } from '@/lib/study/decks'
import { useTheme } from '@/lib/theme/theme'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { TitleTextLink } from '@/ui/SectionTitle'
import { scoreColor } from '../score-color'
import { startPractice } from '../study-navigation'
import { useStudyData } from '../use-study-data'

type Props = { deck: Deck; onOpenSettings: () => void }

/** Where a deck stands, and the button that begins or continues a round of it. */
export function DeckStartRow({ deck: { id, words }, onOpenSettings }: Props) {
  const styles = useStyles()
  const standing = useStudyData(() => readDeckStanding(id))
  const size = useSetting('fc_deck_round')[0]
  const cards = deckRoundCards(size, words.length)
  const pausedLeft = words.length > 0 ? standing.pausedLeft : undefined
  const [title, label] =
    pausedLeft !== undefined
      ? ['Continue', `Continue, ${cardsLeftText(pausedLeft)}`]
      : [
          cards > 0 ? `Start · ${cards.toLocaleString()}` : 'Start',
          `Start a round of ${counted(cards, 'card')}`,
        ]
  return (
    <View style={styles.row}>
      <Text numberOfLines={2} style={styles.state}>
        {words.length > 0 ? <StandingText {...standing} /> : 'No cards yet'}
      </Text>
      <TitleTextLink text="Settings" label="Deck settings" onPress={onOpenSettings} />
      <PrimaryButton
        size="small"
        title={title}
        label={label}
        disabled={words.length === 0}
        onPress={() => startPractice({ kind: 'deck', deckId: id }, { autostart: true })}
      />
    </View>
  )
}

const cardsLeftText = (left: number): string => `${counted(left, 'card')} left in this round`

function StandingText({ pausedLeft, last }: DeckStanding) {
  const palette = useTheme()
  const styles = useStyles()
  if (pausedLeft !== undefined) return <Text style={styles.paused}>{cardsLeftText(pausedLeft)}</Text>
  if (!last) return 'Never practiced'
  return (
    <>
      {formatRelativeTime(last.finishedAt, true)} ·{' '}
      <Text style={{ color: scoreColor(palette, last.score) }}>{last.score}%</Text>
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    ...focusedContent,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 52,
    paddingVertical: 10,
    paddingHorizontal: 12,
  },
  state: { flex: 1, paddingLeft: 4, fontSize: 13, color: palette.textMuted },
  paused: { fontWeight: '500', color: palette.accentText },
}))
