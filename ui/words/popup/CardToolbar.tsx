import { View } from 'react-native'
import { canPlayWord } from '@/lib/audio/engine'
import { useAudioPrefsVersion } from '@/lib/audio/preferences'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useDecks } from '@/lib/study/decks'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'
import { photoButton } from '@/ui/photos/photo-button'
import { SheetClose, SheetIconButton } from '@/ui/sheets/SheetIconButton'
import { AudioButton } from '../AudioButton'

type Props = {
  word: SearchResult
  onDeck: () => void
  onClose?: () => void
  /** It floats over the card's photos. */
  onPhoto?: boolean
}

/** The buttons in the corner of a word's card. */
export function CardToolbar({ word, onDeck, onClose, onPhoto = false }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const saved = useDecks().getDecksForWord(word.id).length > 0
  useAudioPrefsVersion()
  return (
    <View style={[styles.toolbar, onPhoto && styles.overPhoto]}>
      <View style={[styles.audio, onPhoto && styles.onPhoto]}>
        <View style={!canPlayWord(word) && styles.silent}>
          <AudioButton type="word" text={word.id} size={20} />
        </View>
      </View>
      <SheetIconButton
        icon={saved ? 'albums' : 'albums-outline'}
        label={saved ? 'Saved in a deck' : 'Add to a deck'}
        color={saved ? palette.accent : undefined}
        hitSlop={4}
        onPress={onDeck}
        style={onPhoto && styles.onPhoto}
      />
      {onClose && <SheetClose hitSlop={4} onPress={onClose} style={onPhoto && styles.onPhoto} />}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  toolbar: { position: 'absolute', top: 0, right: 0, zIndex: 1, flexDirection: 'row', gap: 8 },
  overPhoto: { top: 8, right: 8 },
  onPhoto: photoButton(palette),
  audio: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: `${palette.bg}80`,
  },
  silent: { opacity: 0.3 },
}))
