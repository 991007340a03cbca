import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useListTraditional } from '@/lib/dictionary/list-traditional'
import { makeStyles } from '@/ui/make-styles'
import { FrequencyBadge, VulgarBadge } from './word-badges'
import { WordLines, type Highlight } from './WordLines'

type Props = {
  word: SearchResult
  onPress: () => void
  onLongPress?: () => void
  highlight?: Highlight
  /** The badge of its level, where the list shows one. */
  level: ReactNode
  /** Gives it a card of its own. */
  card?: boolean
  /** Rings its card. */
  highlighted?: boolean
  /** At the end of its badges. */
  mark?: ReactNode
  /** Its part of a card that it shares with the rows around it. */
  cardPart?: StyleProp<ViewStyle>
  /** Each of its definitions belongs to another reading. */
  byReading?: boolean
  hideTopic?: boolean
  /** Below the word. */
  children?: ReactNode
}

/** A word in a list. */
export function WordRow({ word, onPress, onLongPress, level, mark, children, ...props }: Props) {
  const { card, cardPart, highlighted, ...lines } = props
  const styles = useStyles()
  const [showTraditional] = useListTraditional()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [
        cardPart ?? (card ? styles.card : styles.row),
        highlighted && styles.highlighted,
        pressed && styles.pressed,
      ]}
    >
      <WordLines entry={word} showTraditional={showTraditional} {...lines}>
        {word.vulgar && <VulgarBadge />}
        {level}
        <FrequencyBadge word={word} />
        {mark}
      </WordLines>
      {children}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    marginHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: palette.divider,
  },
  card: {
    marginHorizontal: 12,
    marginBottom: 8,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  highlighted: { borderColor: palette.tint('accent', 0.55) },
  pressed: { opacity: 0.6 },
}))
