import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useListTraditional } from '@/lib/list-traditional'
import { makeStyles } from '@/ui/make-styles'
import { FrequencyBadge, VulgarBadge } from '@/ui/word-badges'
import { WordLines, type Highlight } from './WordLines'

type Props = {
  word: SearchResult
  onPress: () => void
  highlight?: Highlight
  /** The badge of its level, where the list shows one. */
  level: ReactNode
}

/** A word in a list. */
export function WordRow({ word, onPress, highlight, level }: Props) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <WordLines entry={word} showTraditional={useListTraditional()} highlight={highlight}>
        {word.vulgar && <VulgarBadge />}
        {level}
        <FrequencyBadge word={word} />
      </WordLines>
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
  pressed: { opacity: 0.6 },
}))
