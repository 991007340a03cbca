import { useRef } from 'react'
import { Pressable, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { numberEntry } from '@/lib/numbers/number-entry'
import type { NumberReading } from '@/lib/numbers/reading'
import { useTheme } from '@/lib/theme/theme'
import { useNavigateToWord } from '@/ui/words/navigate-to-word'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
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
      <SheetClose onPress={close} style={styles.close} />
      {entry && <DetailsButton onPress={() => open(entry)} />}
    </BottomSheetModal>
  )
}

function DetailsButton({ onPress }: { onPress: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.details, pressed && styles.pressed]}
    >
      <ScaledText style={styles.detailsText}>View Details</ScaledText>
      <Icon name="chevron-forward" size={16} color={palette.accentText} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  body: { paddingRight: 44 },
  close: { position: 'absolute', top: 16, right: 16 },
  details: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginTop: 16,
    paddingVertical: 11,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.accent,
  },
  pressed: { opacity: 0.7 },
  detailsText: { fontSize: 14, fontWeight: '700', color: palette.accentText },
}))
