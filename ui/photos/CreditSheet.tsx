import { useRef } from 'react'
import { View } from 'react-native'
import type { LibraryPhoto } from '@/lib/topics/library'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { openPage } from '@/ui/open-page'

const ARCHIVE = 'commons.wikimedia.org'

/** Who made a photo, and how it may be used. */
export function CreditSheet({ photo, onClose }: { photo: LibraryPhoto | null; onClose: () => void }) {
  const styles = useStyles()
  const { s } = useFontScale()
  const sheet = useRef<BottomSheetHandle>(null)
  if (!photo) return null
  const { title, author, licence, licenceUrl, source, changes = '' } = photo
  const rows = [
    { label: 'Photo', value: title },
    { label: 'By', value: author },
    { label: 'Licence', value: licence, link: licenceUrl },
    {
      label: 'Source',
      value: source && (source.includes(ARCHIVE) ? 'Wikimedia Commons' : 'Source'),
      link: source,
    },
    { label: 'Changes', value: changes },
  ]
  return (
    <BottomSheetModal ref={sheet} visible onClose={onClose} label="Photo credit">
      <PickerHeader
        title="Photo credit"
        after={<SheetClose inline onPress={() => sheet.current?.close()} />}
      />
      {rows
        .filter(({ value }) => value)
        .map(({ label, value, link }) => (
          <View key={label} style={styles.row}>
            <ScaledText style={[styles.label, { width: s(72) }]}>{label}</ScaledText>
            <ScaledText
              role={link ? 'link' : undefined}
              onPress={link ? () => openPage(link) : undefined}
              style={[styles.value, { minWidth: s(150) }, !!link && styles.link]}
            >
              {value}
            </ScaledText>
          </View>
        ))}
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  // a name that is one long word has a line of its own on a narrow phone with large text
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, paddingVertical: 6 },
  label: { fontSize: 15, lineHeight: 21, color: palette.textMuted },
  value: { flex: 1, fontSize: 15, lineHeight: 21, color: palette.text },
  link: { color: palette.accentText },
}))
