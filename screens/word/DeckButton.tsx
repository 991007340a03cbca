import { Pressable } from 'react-native'
import { useDecks } from '@/lib/study/decks'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = { entryId: string; onPress: () => void }

/** Opens the decks for a word. It is filled when one of them holds the word. */
export function DeckButton({ entryId, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const isSaved = useDecks().getDecksForWord(entryId).length > 0
  return (
    <Pressable
      role="button"
      aria-label={isSaved ? 'Saved in a deck' : 'Add to a deck'}
      onPress={onPress}
      hitSlop={8}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon
        name={isSaved ? 'albums' : 'albums-outline'}
        size={22}
        color={isSaved ? palette.accent : palette.textMuted}
      />
    </Pressable>
  )
}

const useStyles = makeStyles(() => ({
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
}))
