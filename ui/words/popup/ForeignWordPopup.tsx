import { useRef } from 'react'
import { Text } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { formatReading } from '@/lib/dictionary/tokens'
import { languageName, type ForeignWord } from '@/lib/word/tap-target'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { useNavigateToWord } from '../navigate-to-word'
import { CornerClose } from './CornerClose'
import { WordCardFooter } from './WordCardFooter'
import { CardHeading } from './CardHeading'

type Props = {
  /** Nothing is shown without one. */
  word: ForeignWord | null
  onClose: () => void
  onNavigate?: (word: SearchResult) => void
}

/** The sheet of a word in another language, with the Mandarin word that is written the same. */
export function ForeignWordPopup({ word, onClose, onNavigate }: Props) {
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const navigateToWord = useNavigateToWord()
  if (!word) return null

  const { text, lang, reading, entry } = word
  const language = languageName(lang)
  const close = () => sheet.current?.close()
  const open = (word: SearchResult) => {
    close()
    ;(onNavigate ?? navigateToWord)(word)
  }
  return (
    <BottomSheetModal ref={sheet} visible onClose={onClose} label={text}>
      <CardHeading text={text} reading={formatReading(lang, reading)} foreign large={!!entry} />
      {language && <ScaledText style={styles.language}>{language}</ScaledText>}
      {entry ? (
        <>
          <ScaledText style={styles.definitions}>{entry.definitions.join('; ')}</ScaledText>
          <WordCardFooter onDetails={() => open(entry)} />
        </>
      ) : (
        <Text style={styles.notMandarin}>Not a Mandarin word</Text>
      )}
      <CornerClose onPress={close} />
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  language: {
    alignSelf: 'flex-start',
    marginTop: 8,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 6,
    fontSize: 12,
    fontWeight: '600',
    color: palette.textSecondary,
    backgroundColor: palette.freqBg,
  },
  definitions: { marginTop: 10, fontSize: 16, lineHeight: 23, color: palette.text },
  notMandarin: { marginTop: 10, fontSize: 14, fontStyle: 'italic', color: palette.textMuted },
}))
