import { useRef } from 'react'
import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { numberEntry } from '@/lib/numbers/number-entry'
import type { NumberReading } from '@/lib/numbers/reading'
import { useNavigateToWord } from '@/ui/words/navigate-to-word'
import { CornerClose } from '@/ui/words/popup/CornerClose'
import { WordCardFooter } from '@/ui/words/popup/WordCardFooter'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { makeStyles } from '@/ui/make-styles'
import { NumberBody } from './NumberBody'

type Props = { reading: NumberReading | null; onClose: () => void }

/** A number in a picture, in a sheet of its own. */
export function NumberPopup({ reading, onClose }: Props) {
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const navigateToWord = useNavigateToWord()
  if (!reading) return null

  const entry = numberEntry(reading)
  const close = () => sheet.current?.close()
  const open = (entry: SearchResult) => {
    close()
    navigateToWord(entry)
  }
  return (
    <BottomSheetModal visible onClose={onClose} ref={sheet} label={reading.digits}>
      <View style={styles.body}>
        <NumberBody reading={reading} large />
      </View>
      <CornerClose onPress={close} />
      {entry && <WordCardFooter onDetails={() => open(entry)} />}
    </BottomSheetModal>
  )
}

const useStyles = makeStyles(() => ({
  body: { paddingRight: 44 },
}))
