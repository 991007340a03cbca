import type { SearchResult } from '@/lib/dictionary/entry'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog'

type Props = { word: SearchResult; onRemove: () => void; onClose: () => void }

export function RemoveWordDialog({ word, onRemove, onClose }: Props) {
  const styles = useStyles()
  return (
    <ConfirmDialog
      title="Remove from deck?"
      action="Remove"
      onClose={(confirmed) => {
        if (confirmed) onRemove()
        onClose()
      }}
    >
      <ScaledText style={styles.pinyin}>
        <ScaledText style={styles.word}>{word.simplified}</ScaledText>
        {'  '}
        {word.pinyin}
      </ScaledText>
      <ScaledText numberOfLines={2} style={styles.meaning}>
        {word.definitions.join('; ')}
      </ScaledText>
    </ConfirmDialog>
  )
}

const useStyles = makeStyles((palette) => ({
  pinyin: { fontSize: 15, lineHeight: 30, color: palette.accentText },
  word: { fontSize: 22, fontWeight: '600', color: palette.text },
  meaning: { marginTop: 2, fontSize: 14, lineHeight: 20, color: palette.textSecondary },
}))
