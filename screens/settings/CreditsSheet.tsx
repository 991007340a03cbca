import { useEffect, useRef, useState } from 'react'
import { Linking, Pressable, Text, useWindowDimensions, View } from 'react-native'
import { readAssetTextOnce } from '@/lib/database/asset-text'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { makeStyles } from '@/ui/make-styles'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'
import { CREDITS } from './credits'

const TITLE = 'Credits & Licenses'

export function CreditsSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const sheet = useRef<BottomSheetHandle>(null)
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label={TITLE}>
      <PickerHeader title={TITLE} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <Credits />
    </BottomSheetModal>
  )
}

function Credits() {
  const styles = useStyles()
  const { height } = useWindowDimensions()
  const strokeLicence = useStrokeLicence()
  return (
    <SheetScroll maxHeight={Math.round(0.7 * height)}>
      {CREDITS.map(({ what, source, licence, url }) => (
        <Pressable
          key={what}
          disabled={!url}
          accessibilityRole={url ? 'link' : undefined}
          onPress={() => url && Linking.openURL(url)}
          style={({ pressed }) => [styles.credit, pressed && styles.pressed]}
        >
          <Text style={styles.what}>{what}</Text>
          <Text style={[styles.source, url && styles.link]}>{source}</Text>
          {licence && <Text style={styles.licence}>{licence}</Text>}
        </Pressable>
      ))}
      {strokeLicence && (
        <View style={styles.credit}>
          <Text style={styles.what}>Arphic Public License</Text>
          <Text style={styles.licence}>{strokeLicence}</Text>
        </View>
      )}
    </SheetScroll>
  )
}

/** This licence asks that its text comes along with the drawings. */
function useStrokeLicence(): string | undefined {
  const [text, setText] = useState<string>()
  useEffect(() => {
    readAssetTextOnce(require('@/assets/data/strokes/ARPHICPL.TXT'), 'stroke licence').then(setText, () => {})
  }, [])
  return text
}

const useStyles = makeStyles((palette) => ({
  credit: { gap: 3, paddingVertical: 10 },
  pressed: { opacity: 0.7 },
  what: { fontSize: 14, fontWeight: '600', color: palette.text },
  source: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  link: { color: palette.accentText },
  licence: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
