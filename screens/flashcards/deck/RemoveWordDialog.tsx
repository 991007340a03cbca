import { useRef } from 'react'
import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { CenteredModal, type CenteredModalHandle } from '@/ui/sheets/CenteredModal'

type Props = { word: SearchResult; onRemove: () => void; onClose: () => void }

export function RemoveWordDialog({ word, onRemove, onClose }: Props) {
  const styles = useStyles()
  const dialog = useRef<CenteredModalHandle>(null)
  const close = () => dialog.current?.close()
  const title = 'Remove from deck?'
  return (
    <CenteredModal ref={dialog} visible label={title} onClose={onClose}>
      <ScaledText role="heading" style={styles.title}>
        {title}
      </ScaledText>
      <ScaledText style={styles.pinyin}>
        <ScaledText style={styles.word}>{word.simplified}</ScaledText>
        {'  '}
        {word.pinyin}
      </ScaledText>
      <ScaledText numberOfLines={2} style={styles.meaning}>
        {word.definitions.join('; ')}
      </ScaledText>
      <View style={styles.buttons}>
        <PrimaryButton title="Cancel" tone="plain" size="small" onPress={close} style={styles.button} />
        <PrimaryButton
          title="Remove"
          tone="danger"
          size="small"
          onPress={() => {
            onRemove()
            close()
          }}
          style={styles.button}
        />
      </View>
    </CenteredModal>
  )
}

const useStyles = makeStyles((palette) => ({
  title: { marginBottom: 10, fontSize: 17, lineHeight: 23, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 15, lineHeight: 30, color: palette.accentText },
  word: { fontSize: 22, fontWeight: '600', color: palette.text },
  meaning: { marginTop: 2, fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 20 },
  button: { flex: 1 },
}))
